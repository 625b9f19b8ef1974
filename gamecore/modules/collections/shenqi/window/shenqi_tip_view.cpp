/*
 * Celebrates an activated artifact over the whole screen and builds the artifact button for the
 * main screen. The celebration closes on a touch; its removal then starts a follow-up that travels
 * to what the artifact opened or uses the reward book. The button shows the artifact being worked
 * on, with a caption for its state.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_tips.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"

namespace {

// An id without a row in the second table gets the common picture. Otherwise `category_limit`
// decides: with 1, a player of class 3 gets `design[3]`; with another value everyone gets
// `design[1]`.
std::string descriptionPicture(int shenqiId) {
  const ShenqiVo2Row* row = gameconfig::shenqiVO2[shenqiId];
  return fmt::format("#shenqi/{}.png",
                     row ? row->design[row->category_limit == 1 ? myRole.category : 1] : "jihuo1");
}

void followActivation(std::string_view guide, int rewardBook) {
  // The follow-up runs late, so a login may have come in between. An id of 0 says that nothing was
  // activated since that login, and the guide is dropped.
  const bool anotherRole = ShenQiModel::getInstance().getCurrJiHuoShenQiID() == 0;
  if (guide.empty() || anotherRole) return;
  // These two values are no destinations: they ask to use the reward book instead. Any other text
  // is handed on as an operation.
  if (guide != "-1" && guide != "-2") return GameUtil::onHandleOperate(guide, true);
  BagModel& bag = BagModel::getInstance();
  if (bag.hasBagGoodsNumByTypeid(rewardBook))
    Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS, bag.getBagGoodsByTypeid(rewardBook).front());
}

class ShenQiTipView : public ui::BaseLayer, public ui::Celebration {
 public:
  explicit ShenQiTipView(const ShownArtifact& artifact) : BaseLayer(ui::Touches::swallowed, {400, 560}) {
    using AnimationManager::showEffect;
    const ui::Form form(*this, "ShenQiTipView");
    // Comes first, so that the picture shows the screen without the parts of this view.
    ui::screenShotCreateBlurredSpr(*this);
    ui::closeOnEscape(*this);
    showEffect("jihuodi", "jihuodi", *this, form["figure"]);
    form.add("base", ui::newSpr("#shenqi/bg2.png"));
    showEffect("jihuomingzi", "jihuomingzi", *this, form["base"] + Vec2{0, 15});
    form.add("name", ui::newSpr(artifact.namePicture()));
    addHoveringFigure(*this, artifact.figure, form["figure"], artifact.scale, {.first = 15, .second = -15});
    showEffect("shenqijihuo", "shenqijihuo", *this, form["figure"], {.loop = false});
    showEffect("jihuochenggong", "jihuochenggong", *this, form["title"]);
    form.add("title", ui::newSpr("#shenqi/tip_title.png"));
    form.add("description", ui::newSpr(descriptionPicture(artifact.id)));

    // A frame later, since the window stack may be in the middle of closing everything.
    ui::whenRemoved(*this,
                    [guide = artifact.guide, book = ShenQiModel::getInstance().getRewardSkillBookID()] {
                      // Guide and book were copied when the view was built, so the reward must be
                      // parsed before `showShenQiTip` is called. The timer takes copies of its
                      // own, since the view is gone when it fires.
                      TimerManager::addTimeOut([=] { followActivation(guide, book); }, 0);
                    });
  }

  // Claims the touch, without which `onTouchEnded` would not come.
  bool onTouchBegan(const Touch&) override { return true; }
  void onTouchEnded(const Touch&) override { PanelManager::popView(refTo<StackView>(*this)); }
};

Own<Node> newIconCaption(const Text& text, Color color) {
  auto label = ui::newLabel(text, {.size = 18, .color = color});
  // Measured before the label is moved into the box.
  const auto [width, height] = label->getContentSize();
  auto box = ui::newLayer({width + 4, height}, {0, 0, 0, 190});
  box->setAnchorUsed(true);
  ui::addChildEx(*box, std::move(label), {0.5f, 0.5f}, {0, -1}, Collections::centred);
  return box;
}

}  // namespace

void showShenQiTip(const ShownArtifact& artifact) {
  std::array sheets = {ui::addPlist("allPlist/shenqi.plist"), ui::addPlist("allPlist/shenqiShow.plist")};
  // Nothing is shown unless both sheets are loaded. The view keeps them, as its pictures come from
  // there.
  if (sheets[0] && sheets[1]) PanelManager::pushView(make<ShenQiTipView>(artifact))->keep(std::move(sheets));
}

MainScreen::ArtifactIcon getShenQiNoticeIcon() {
  // Adds the bool: 1 while the second generation is closed, 2 once it is open.
  const int generation = 1 + ShenQi2Model::isOpen();
  const ShownArtifact artifact = ShownArtifact::at(generation, ShownArtifact::shownIndex(generation));
  auto button = ui::newCustomButton({"#mainui/icon_shenqi_bg.png"});
  addHoveringFigure(*button, artifact.figure, ui::pointIn(*button, {0.5f, 0.5f}), 0.22,
                    {.first = -6, .second = 9, .fadeIn = 0.2f});
  button->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW); });

  Own<Node> caption;
  // The first match wins, so a locked artifact shows its level and nothing else. An active one
  // gets no caption, and the returned one is then null.
  if (artifact.isLocked())
    caption = newIconCaption(fmt::format("{}级开启", artifact.open_level), ui::color::red);
  else if (artifact.canBeActivated())
    caption = newIconCaption("可激活", ui::color::green);
  else if (!artifact.isActive())
    caption = newIconCaption("进行中", ui::color::red);
  return {std::move(button), std::move(caption)};
}
