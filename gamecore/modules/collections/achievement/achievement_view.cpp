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
  const ItemVoRow& item = *GoodsModel(step ? step->medal_id : 0).itemConfig;
  return {AttributeLine::range("物攻", item.min_attack, item.max_attack),
          AttributeLine::range("魔攻", item.min_magic, item.max_magic),
          AttributeLine::range("道攻", item.min_daoshu, item.max_daoshu)};
}

Own<Node> newAchievementIcon(const Achievement& entry) {
  auto frame = ui::newSpr("#common/goodsBj2.png");
  const std::string own = fmt::format("#achievement/event_{}.png", entry.row->eventType);
  ui::addChildEx(*frame, ui::newSpr(engine::pictureExists(own) ? own : "#achievement/chengjiu.png"),
                 {0.5f, 0.5f});
  return frame;
}

Own<ui::HtmlLabel> newAchievementLine(const Achievement& entry) {
  const Color color = entry.reward_status == Achievement::running ? ui::color::red : ui::color::green;
  return ui::newHtmlLabel(
      HtmlUtil::font(entry.row->eventName, ui::color::green, 18) +
      HtmlUtil::font(fmt::format("   ({}/{})", entry.cur_progress, entry.target()), color, 18));
}

}  // namespace

AchievementView::AchievementView(const OpenClose& how) : BasePanel({.title = "成 就"}) {
  constexpr int rules = 58;
  ui::addChildAuto(layout_, *this, make<BaseSquarePanel>(), "leftPage");
  ui::addChildAuto(layout_, *this, make<BaseSquarePanel>(), "rightPage");
  medal_ = addChild(ui::newNode());
  progress_ = addChild(ui::newNode());
  ui::addChildAuto(layout_, *this, ui::newWenHaoButton(), "helpBtn")->onClick([] {
    ui::showRuleDesc(rules);
  });
  exchangeBtn_ = ui::addChildAuto(layout_, *this, ui::newRed2Button("激  活"), "exchangeBtn", At().z(1));
  exchangeBtn_->onClick([this] { exchange(); });
  const auto fill = [this](Node& cell, int index) {
    const Achievement& entry = entries_[index - 1];
    ui::addBackground(cell, "#common/bg4.png", 2);
    ui::addChildAuto(layout_, cell, newAchievementIcon(entry), "rowIcon");
    ui::addChildAuto(layout_, cell, newAchievementLine(entry), "rowText", fromLeft);
    if (entry.reward_status != Achievement::running)
      ui::addChildAuto(layout_, cell, ui::newSpr("#common/statu_yes.png"), "rowTick");
  };
  list_ = ui::addChildAuto(
      layout_, *this, ui::newSimpleTableview({.view = {540, 540}, .cell = {540, 108}, .fill = fill}), "list");
  ZhanliPanel::addView(*this, ZhanliPanel::achievement);

  showMedal();
  showProgress();
  if (how.isGuide) ui::newGuideTip(*exchangeBtn_, {.type = GuideSide::left});
  listen(EventType::ACHIEVEMENT_INFO_CHANGED, [this] { showProgress(); });
  listen(EventType::MEDAL_LEVEL_CHANGED, [this, guided = how.isGuide] {
    showMedal();
    showProgress();
    if (guided && exchanged_) ui::newGuideTip(*getCloseBtn(), {.type = GuideSide::left});
  });
  ProtoManager::send(m_achievement_info_tos{});
}

void AchievementView::showMedal() {
  const AchievementModel& model = AchievementModel::getInstance();
  const AchieveMedalRow *now = model.getCurAchieveMedalVO(), *next = model.getNextAchieveMedalVO();
  medal_->removeAllChildren();
  if (const AchieveMedalRow* shown = now ? now : next)
    ui::addChildAuto(layout_, medal_,
                     newGoodsItem(shown->medal_id, 1, {.clickEnable = true, .isShowNum = true}), "medal");
  ui::addChildAuto(layout_, medal_,
                   now ? newItemLabel(now->medal_id, now->name, 22)
                       : ui::newLabel("未激活", {.size = 22, .color = ui::color::red}),
                   "name", centred);
  ui::addChildAuto(layout_, medal_, make<UIStar>(UIStar::Options{.currStar = model.getMedalStar()}), "stars");

  std::vector<AttributeLine> gains = medalAttributes(next);
  if (model.isMaxLevelMaxStar())
    for (AttributeLine& line : gains) line.num = "已达到最高级";
  const Size box = {250, 144};
  ui::addChildAuto(layout_, medal_,
                   newAttributeBox({"当前属性", box, medalAttributes(now), ui::color::white, "："}), "now");
  ui::addChildAuto(layout_, medal_, newAttributeBox({"下阶属性", box, gains, ui::color::green, "："}),
                   "next");
  exchangeBtn_->setString(now ? "兑  换" : "激  活");
}

void AchievementView::showProgress() {
  const AchievementModel& model = AchievementModel::getInstance();
  entries_ = model.getAchievements();
  list_->flushView(entries_.size());
  progress_->removeAllChildren();
  ui::addChildAuto(layout_, progress_, ui::newValueBar(model.countCompleted(), list_->count()), "progress");
  const Color color = model.isClassifyComplete() ? ui::color::green : ui::color::red;
  ui::addChildAuto(layout_, progress_, ui::newLabel("完成右侧成就任务", {.size = 18, .color = color}), "need",
                   centred);
  GameUtil::setRedEffOnBtn(*exchangeBtn_, model.canRaiseMedal());
}

void AchievementView::exchange() {
  if (!AchievementModel::getInstance().isClassifyComplete())
    return ui::showTip("条件未达成", {.color = ui::color::red});
  exchanged_ = true;
  ProtoManager::send(m_achievement_medal_upgrade_tos{});
}

AchievementCardsView::AchievementCardsView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {900, 450}, .title = "成就奖励"}),
      entries_(AchievementModel::getInstance().getAchievements()) {
  ui::addDimming(*this);
  cards_ = ui::addChildAuto(
      layout_, *this,
      ui::newGridview({.count = entries_.size(),
                       .perLine = 2,
                       .view = {860, 372},
                       .item = {430, 124},
                       .fill = [this](Node& card, int i) { fillCard(card, entries_[i - 1]); }}),
      "cards");
  cards_->setSelectItemHandler([this](int) { showMedalTip(); });
  listen(EventType::ACHIEVEMENT_INFO_CHANGED, [this] {
    entries_ = AchievementModel::getInstance().getAchievements();
    cards_->flushView(entries_.size());
  });
  ProtoManager::send(m_achievement_info_tos{});
}

void AchievementCardsView::fillCard(Node& card, const Achievement& entry) {
  constexpr ui::ClaimButton::State states[] = {ui::ClaimButton::notYet, ui::ClaimButton::ready,
                                               ui::ClaimButton::taken};
  ui::addBackground(card, "#common/bg4.png", 3);
  ui::addChildAuto(layout_, card, newAchievementIcon(entry), "icon");
  ui::addChildAuto(layout_, card, newAchievementLine(entry), "text", fromLeft);
  ui::addChildAuto(layout_, card, ui::newClaimButton(states[entry.reward_status]), "claimBtn")
      ->onClick([row = entry.row] {
        ProtoManager::send(m_achievement_fetch_tos{row->classifyID, row->eventID});
      });
}

/// The medal that the cards lead to.
void AchievementCardsView::showMedalTip() {
  const AchieveMedalRow* step = AchievementModel::getInstance().getNextAchieveMedalVO();
  if (!step) return;
  auto tip = make<ui::BasePanel>(ui::PanelOptions{.style = ui::PanelStyle::small, .size = {340, 310}});
  ui::addChildAuto(layout_, *tip, newGoodsItem(step->medal_id), "tipMedal");
  ui::addChildAuto(layout_, *tip, newItemLabel(step->medal_id, step->name), "tipName", fromLeft);
  ui::addChildAuto(layout_, *tip,
                   newAttributeBox({"下阶属性", {290, 144}, medalAttributes(step), ui::color::green, "："}),
                   "tipAttributes");
  showPopup(*this, std::move(tip));
}
