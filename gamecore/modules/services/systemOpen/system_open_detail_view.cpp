/*
 * Builds a notice window from one row of the notice table. The constructor creates the widgets
 * empty, then updateView() fills them from SystemOpenModel and runs again at each change of level.
 * With an id in the parameter that row is shown and the button may follow a link; without one, the
 * next locked system is shown with what it still lacks. Closing goes through the window event.
 */
#include "gamecore/modules/services/systemOpen/system_open_detail_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/travel.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/util/strings.h"

namespace {

// A grade carries no count, so its line stays empty. With 3 missing, a day reads 还差3天 and a level
// 再升3级, each followed by the same ending.
Markup missingLine(const LockedSystem& locked) {
  if (locked.kind == LockedSystem::GRADE) return {};
  const bool days = locked.kind == LockedSystem::DAY;
  return markup("{}{}即可体验", days ? "还差" : "再升",
                HtmlUtil::font(fmt::format("{}{}", locked.missing, days ? "天" : "级"), "#ffdf5f", 18));
}

}  // namespace

SystemOpenDetailView::SystemOpenDetailView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed) {
  // Without data the defaults stand: no id, and so the next locked system.
  if (const auto* param = how.get<SystemOpenDetail>()) param_ = *param;
  setContentSize(ui::addChild(*this, ui::newSpr("#systemOpen/1.png"), anchored(0, 0))->getContentSize());
  form_.add("closeBtn", ui::newSmallCloseButton())->onClick([this] { onCloseClickedHandler(); });
  titleImg_ = form_.add("titleImg", ui::newSpr());
  iconImg_ = form_.add("iconImg", ui::newSpr());
  desImg_ = form_.add("desImg", ui::newSpr());
  const ui::HtmlOptions words{
      .width = 310, .size = 18, .color = ui::color::white, .lineGap = 4, .align = Align::center};
  description_ = form_.add("wordsLib", ui::newHtmlLabel({}, words), anchored(0.5f, 1));
  missing_ = form_.centred("wordsLib2", ui::newHtmlLabel({}, words));
  button_ = form_.add("contiueBtn", ui::newYellowButton(param_.btnStr.empty() ? "继续游戏" : param_.btnStr));
  button_->onClick([this] { onOpenSystem(); });
  updateView();
  listen(EventType::ROLE_LEVEL_CHANGED, [this] { updateView(); });
}

bool SystemOpenDetailView::onTouchBegan(const Touch& touch) {
  if (containsWorldPoint(touch.location)) return true;
  // A touch beside the window closes it, and the false below leaves the rest of that touch
  // unclaimed.
  onCloseClickedHandler();
  return false;
}

void SystemOpenDetailView::onCloseClickedHandler() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW, {.tag = OpenClose::close});
}

void SystemOpenDetailView::updateView() {
  const SystemOpenModel& model = SystemOpenModel::getInstance();
  const auto system = param_.id ? model.getDataByID(*param_.id) : model.getDataByAll();
  // When nothing is found, for example because the last locked system has just opened, the
  // previous contents stay.
  if (!system) return;
  const LevelNotice3Row& row = *system->row;
  const auto names = split(row.show_words, "|");
  const Ref<Sprite> pictures[] = {titleImg_, desImg_, iconImg_};
  // The names are matched by position: title, description, icon. With two names the icon is left
  // as it is, and names after the third are ignored.
  for (std::size_t i = 0; i < std::min(names.size(), std::size(pictures)); ++i)
    pictures[i]->setImage(fmt::format("#systemOpen/{}.png", names[i]));
  description_->setString(Markup::of(std::string(row.decs)));
  // This return leaves link_ empty, so for a locked system the button only closes.
  if (!param_.id) return missing_->setString(missingLine(*system));
  GameUtil::addRedEffToBtn(*button_);
  if (row.operate == "-1") return;
  link_ = row.operate;
  // A caption given by the caller takes precedence over this one.
  if (param_.btnStr.empty()) button_->setString("马上激活");
}

void SystemOpenDetailView::onOpenSystem() {
  if (!link_.empty()) GameUtil::onHandleOperate(link_, true);
  onCloseClickedHandler();
}
