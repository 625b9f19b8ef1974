/*
 * Shows the medal with the achievements its next step needs, and a second window with the same
 * achievements as cards. Both windows draw at once from the model, then ask the server for fresh
 * data; the controller stores the reply and its events make them redraw. They keep a copy of the
 * list in entries_, which the cell callbacks read, so it must be replaced before a list is
 * flushed. Buttons only send requests, and the display changes when the answer arrives.
 */
#include "gamecore/modules/collections/achievement/achievement_view.h"

#include "engine/picture.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/star_row.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/zhanli_panel.h"
#include "gamecore/proto/provisional/collections.h"
#include "gamecore/ui/value_bar.h"

using namespace Collections;

namespace {

/// All zero without a medal.
std::vector<AttributeLine> medalAttributes(const AchieveMedalRow* step) {
  // Without a step, item id 0 is looked up, and its configuration is read like that of a real
  // medal.
  const ItemVoRow& item = *GoodsModel(step ? step->medal_id : 0).itemConfig;
  return {AttributeLine::range("物攻", item.min_attack, item.max_attack),
          AttributeLine::range("魔攻", item.min_magic, item.max_magic),
          AttributeLine::range("道攻", item.min_daoshu, item.max_daoshu)};
}

Own<Node> newAchievementIcon(const Achievement& entry) {
  auto frame = ui::newSpr("#common/goodsBj2.png");
  const std::string own = fmt::format("#achievement/event_{}.png", entry.row->eventType);
  // Not every event type needs a picture of its own; those without one share the common icon.
  ui::addChildEx(*frame, ui::newSpr(engine::pictureExists(own) ? own : "#achievement/chengjiu.png"),
                 {0.5f, 0.5f});
  return frame;
}

Own<ui::HtmlLabel> newAchievementLine(const Achievement& entry) {
  // Red marks what is still running; met and completed are both green.
  const Color color = entry.reward_status == Achievement::running ? ui::color::red : ui::color::green;
  return ui::newHtmlLabel(
      HtmlUtil::font(entry.row->eventName, ui::color::green, 18) +
      HtmlUtil::font(fmt::format("   ({}/{})", entry.cur_progress, entry.target()), color, 18));
}

}  // namespace

// Sets up the fixed parts once and leaves the changing ones to showMedal and showProgress. The
// button and the list must exist before those two run, since they set the caption, the red mark
// and the number of cells.
AchievementView::AchievementView(const OpenClose& how) : BasePanel({.title = "成 就"}) {
  constexpr int rules = 58;
  form_.add("leftPage", make<BaseSquarePanel>());
  form_.add("rightPage", make<BaseSquarePanel>());
  // Two empty holders: each show method clears its own and fills it again, leaving the rest of the
  // window alone.
  medal_ = addChild(ui::newNode());
  progress_ = addChild(ui::newNode());
  form_.add("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(rules); });
  exchangeBtn_ = form_.add("exchangeBtn", ui::newRed2Button("激  活"), At().z(1));
  exchangeBtn_->onClick([this] { exchange(); });
  // Cells count from 1 and entries_ from 0, so cell 1 shows entries_[0].
  const auto fill = [this](Node& cell, int index) {
    const Achievement& entry = entries_[index - 1];
    ui::addBackground(cell, "#common/bg4.png", 2);
    form_.in(cell).add("rowIcon", newAchievementIcon(entry));
    form_.in(cell).add("rowText", newAchievementLine(entry), fromLeft);
    if (entry.reward_status != Achievement::running)
      form_.in(cell).add("rowTick", ui::newSpr("#common/statu_yes.png"));
  };
  list_ = form_.add("list", ui::newSimpleTableview({.view = {540, 540}, .cell = {540, 108}, .fill = fill}));
  ZhanliPanel::addView(*this, ZhanliPanel::achievement);

  showMedal();
  showProgress();
  if (how.isGuide) ui::newGuideTip(*exchangeBtn_, {.type = GuideSide::left});
  listen(EventType::ACHIEVEMENT_INFO_CHANGED, [this] { showProgress(); });
  // A new medal changes the next step too, so both halves are drawn again.
  listen(EventType::MEDAL_LEVEL_CHANGED, [this, guided = how.isGuide] {
    showMedal();
    showProgress();
    // The reply to the request below also raises this event. Without exchanged_, a guided player
    // would be pointed to the close button before having used the exchange button.
    if (guided && exchanged_) ui::newGuideTip(*getCloseBtn(), {.type = GuideSide::left});
  });
  ProtoManager::send(m_achievement_info_tos{});
}

void AchievementView::showMedal() {
  const AchievementModel& model = AchievementModel::getInstance();
  const AchieveMedalRow *now = model.getCurAchieveMedalVO(), *next = model.getNextAchieveMedalVO();
  medal_->removeAllChildren();
  // Before the first medal, the one to be won is pictured, while the name below reads as not
  // activated.
  if (const AchieveMedalRow* shown = now ? now : next)
    form_.in(medal_).add("medal", newGoodsItem(shown->medal_id, 1, {.clickEnable = true, .isShowNum = true}));
  form_.in(medal_).add("name",
                       now ? newItemLabel(now->medal_id, now->name, 22)
                           : ui::newLabel("未激活", {.size = 22, .color = ui::color::red}),
                       centred);
  form_.in(medal_).add("stars", make<UIStar>(UIStar::Options{.currStar = model.getMedalStar()}));

  std::vector<AttributeLine> gains = medalAttributes(next);
  // At the top the next step is the current one, so its numbers would pass for a gain; a text
  // takes their place.
  if (model.isMaxLevelMaxStar())
    for (AttributeLine& line : gains) line.num = "已达到最高级";
  const Size box = {250, 144};
  form_.in(medal_).add("now",
                       newAttributeBox({"当前属性", box, medalAttributes(now), ui::color::white, "："}));
  form_.in(medal_).add("next", newAttributeBox({"下阶属性", box, gains, ui::color::green, "："}));
  // The first medal is activated, later ones are exchanged, and the caption follows.
  exchangeBtn_->setString(now ? "兑  换" : "激  活");
}

void AchievementView::showProgress() {
  const AchievementModel& model = AchievementModel::getInstance();
  entries_ = model.getAchievements();
  // Comes after entries_ is replaced, because the cells read it, and before the bar, which takes
  // its total from the list's count.
  list_->flushView(entries_.size());
  progress_->removeAllChildren();
  form_.in(progress_).add("progress", ui::newValueBar(model.countCompleted(), list_->count()));
  const Color color = model.isClassifyComplete() ? ui::color::green : ui::color::red;
  form_.in(progress_).add("need", ui::newLabel("完成右侧成就任务", {.size = 18, .color = color}), centred);
  // Differs from the colour above at the top of the ladder: the group may be complete, yet no
  // medal is left to raise.
  GameUtil::setRedEffOnBtn(*exchangeBtn_, model.canRaiseMedal());
}

void AchievementView::exchange() {
  // An early click is answered here without a request to the server.
  if (!AchievementModel::getInstance().isClassifyComplete())
    return ui::showTip("条件未达成", {.color = ui::color::red});
  // Noted before the request, so the event that follows the answer finds it set.
  exchanged_ = true;
  ProtoManager::send(m_achievement_medal_upgrade_tos{});
}

// The entries are copied from the model before the body runs, because the grid needs their number
// when it is made.
AchievementCardsView::AchievementCardsView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {900, 450}, .title = "成就奖励"}),
      entries_(AchievementModel::getInstance().getAchievements()) {
  ui::addDimming(*this);
  cards_ = form_.add(
      "cards", ui::newGridview({.count = entries_.size(),
                                .perLine = 2,
                                .view = {860, 372},
                                .item = {430, 124},
                                .fill = [this](Node& card, int i) { fillCard(card, entries_[i - 1]); }}));
  // The index is ignored: every card leads to the same medal.
  cards_->setSelectItemHandler([this](int) { showMedalTip(); });
  listen(EventType::ACHIEVEMENT_INFO_CHANGED, [this] {
    // The new list may be of another length, so the grid is given the count again.
    entries_ = AchievementModel::getInstance().getAchievements();
    cards_->flushView(entries_.size());
  });
  ProtoManager::send(m_achievement_info_tos{});
}

void AchievementCardsView::fillCard(Node& card, const Achievement& entry) {
  // Indexed by reward_status, so the order must match Achievement::Status: running, met,
  // completed.
  constexpr ui::ClaimButton::State states[] = {ui::ClaimButton::notYet, ui::ClaimButton::ready,
                                               ui::ClaimButton::taken};
  ui::addBackground(card, "#common/bg4.png", 3);
  form_.in(card).add("icon", newAchievementIcon(entry));
  form_.in(card).add("text", newAchievementLine(entry), fromLeft);
  // Captures the table row and not the entry, because a refresh replaces entries_ and would leave
  // a reference to it dangling.
  form_.in(card).add("claimBtn", ui::newClaimButton(states[entry.reward_status]))->onClick([row = entry.row] {
    ProtoManager::send(m_achievement_fetch_tos{row->classifyID, row->eventID});
  });
}

/// The medal that the cards lead to.
void AchievementCardsView::showMedalTip() {
  const AchieveMedalRow* step = AchievementModel::getInstance().getNextAchieveMedalVO();
  // There may be no row for a next step, and then no tip opens.
  if (!step) return;
  auto tip = make<ui::BasePanel>(ui::PanelOptions{.style = ui::PanelStyle::small, .size = {340, 310}});
  // The tip is filled while this function still owns it; showPopup takes it over at the end.
  form_.in(*tip).add("tipMedal", newGoodsItem(step->medal_id));
  form_.in(*tip).add("tipName", newItemLabel(step->medal_id, step->name), fromLeft);
  form_.in(*tip).add(
      "tipAttributes",
      newAttributeBox({"下阶属性", {290, 144}, medalAttributes(step), ui::color::green, "："}));
  showPopup(*this, std::move(tip));
}
