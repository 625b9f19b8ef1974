/*
 * Builds the two panels of a running fight from the server's enter message, then redraws the time
 * left and the average damage once a second. The constructor lays out both panels before it calls
 * tick itself, because tick writes into labels that they create. A win arrives through
 * afterFinish, which replaces the clock and the give-up button with a countdown and the ways out.
 * The giveUpBtn_ field also marks a run as still open.
 */
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_fb_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/modules/missions/sanjieTower/tower_rewards.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/ui/ui.h"

namespace {

// At least 1, because addDamagePanel divides by it and an empty table yields a row whose time is
// 0.
int layerSeconds() { return std::max(SanjieTowerModel::rules().time, 1); }

/// A time of the server's, kept within the next hour.
std::int64_t soon(std::int64_t time) {
  // A time already past becomes the present, and a distant one ends 3599 seconds ahead, which is
  // 59:59.
  return std::clamp(time, GameGlobal.serverTime, GameGlobal.serverTime + 3599);
}

Markup metOrNot(const Markup& text, bool met) {
  return HtmlUtil::font(text, met ? ui::color::green : ui::color::red, 18);
}

void quitTower() { ProtoManager::send(m_sanjie_tower_quit_tos{}); }

}  // namespace

// row_ is a reference, not a copy: it points at the config row, or at the first layer's when the
// table lacks this layer.
SanjieTowerFbView::SanjieTowerFbView(const m_sanjie_tower_enter_toc& layer)
    : Node(LayerManager::uiLayer->getContentSize()),
      row_(SanjieTowerModel::rowOf(layer.layer)),
      bossId_(layer.boss_id),
      endTime_(soon(layer.end_time)),
      ticker_(every(1, [this] { tick(); })) {
  addSidePanel();
  addDamagePanel();
  // Fills the time label at once instead of leaving it empty for the first second.
  tick();
}

void SanjieTowerFbView::addSidePanel() {
  side_ = ui::showSidePanel(
      make<ui::SidePanel>(ui::SidePanelOptions{.title = row_.map_name, .size = {280, 290}}));
  ui::closeWith(*this, side_);
  const auto line = [this](const Markup& text, std::string_view key) {
    return form_.in(side_->layer()).left(key, ui::newHtmlLabel(text, {.size = 18}));
  };
  line(HtmlUtil::font("完成条件：", ui::color::orange4, 18), "goalTitle");
  goal_ = line("", "goal");
  line(HtmlUtil::font("奖励预览：", ui::color::orange4, 18), "rewardTitle");
  // The row is laid out at a step of 96 and then shrunk as a whole, so the pieces stand 96 × 0.6 =
  // 57.6 apart.
  form_.in(side_->layer()).left("rewards", newRewardRow(towerRewardsOf(row_), {.step = 96}))->setScale(0.6f);
  line("通关最低总攻击：" + metOrNot(row_.min_attack, GameUtil::getMyMaxAttack() >= row_.min_attack),
       "attack");
  time_ = line("", "time");
  showGoal(false);

  const auto giveUp = form_.in(side_->layer()).add("middleBtn", ui::newBlueButtonSmall("退 出"));
  giveUp->onClick([this] {
    ui::confirm(
        *giveUpBtn_, "退出副本将无法领取奖励<br/>是否放弃?"_markup,
        [] { Instances::leaveUnasked(quitTower); }, "SanjieTowerFbview");
  });
  giveUpBtn_ = giveUp;
}

void SanjieTowerFbView::addDamagePanel() {
  const MonsterVoRow* boss = gameconfig::monsterVO[bossId_];
  // Rounded up, so that holding this rate for the full time is enough: 1000 hp in 300 seconds
  // gives 1299 / 300 = 4, where 3 would deal only 900. It is 0 for a boss without a row.
  const std::int64_t needed = boss ? (boss->hp + layerSeconds() - 1) / layerSeconds() : 0;
  const auto panel = ui::addChildEx(*this, ui::newSpr("ui/21.png"), {0.5f, 1}, {0, -220});
  damage_ = ui::addChildEx(panel, ui::newHtmlLabel("当前秒伤：0"), {0, 0.5f}, {20, 0}, anchored(0, 0.5f));
  ui::addChildEx(panel, ui::newLabel(fmt::format("过关秒伤：{}", needed)), {0.5f, 0.5f}, {10, 0},
                 anchored(0, 0.5f));
}

void SanjieTowerFbView::showGoal(bool reached) {
  const std::string_view name = GameUtil::getMonsterName(bossId_);
  goal_->setString(fmt::format("击杀{}", name.empty() ? "BOSS" : name) +
                   metOrNot(reached ? "(1/1)" : "(0/1)", reached));
}

void SanjieTowerFbView::tick() {
  // The elapsed time is derived from the time left: with 300 seconds for a layer and 120 left, 180
  // have passed.
  const std::int64_t left = endTime_ - GameGlobal.serverTime, passed = layerSeconds() - left;
  if (left < 0) return stopTimer(ticker_);
  time_->setString("剩余时间：" + metOrNot(GameUtil::getFormatTimes2(left), false));
  // During the first second the divisor would be 0 or negative, so the damage label is left as it
  // is.
  if (passed < 1) return;
  for (const Monster& monster : ElementsManager::getAll<Monster>()) {
    if (monster.getTypeId() != bossId_) continue;
    // An average over the whole run, not over the last second: 9000 hp lost after 45 seconds shows
    // 200. The first monster of the boss's type decides; with none on the map the last figure
    // stays.
    const double dealt = monster.mdata.max_hp - monster.mdata.hp;
    return damage_->setString("当前秒伤：" + Markup(std::floor(dealt / static_cast<double>(passed))));
  }
}

void SanjieTowerFbView::afterFinish(std::int64_t leaveTime) {
  if (!giveUpBtn_) return;
  Instances::endRun();
  // The ticker must stop before time_ is removed, since tick writes to that label.
  stopTimer(ticker_);
  ui::removeSelf(time_);
  ui::removeSelf(giveUpBtn_);
  showGoal(true);
  addLeaveCountdown(soon(leaveTime));

  // The top layer has no next one, so its single exit button takes the middle place that the
  // give-up button has left.
  const bool isTop = row_.layer == SanjieTowerModel::layerCount();
  auto shining =
      form_.in(side_->layer()).add(isTop ? "middleBtn" : "leftBtn", ui::newBlueButtonSmall("退 出"));
  shining->onClick(quitTower);
  if (!isTop) {
    shining = form_.in(side_->layer()).add("rightBtn", ui::newBlueButtonSmall("进入下一层", {.size = 16}));
    // The number is captured by value when the button is made: after layer 4 it asks for 5.
    shining->onClick([next = row_.layer + 1] {
      Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
      ProtoManager::send(m_sanjie_tower_enter_tos{.is_create = 1, .layer = next});
    });
  }
  // shining is by now the button for the next layer if there is one, otherwise the exit.
  AnimationManager::showEffect("btn", "btn_short", *shining, ui::pointIn(*shining, {0.5f, 0.5f}));
}

void SanjieTowerFbView::addLeaveCountdown(std::int64_t leaveTime) {
  const auto words = ui::addChildEx(*this, ui::newSpr("#common/countdown_end.png"), {0.5f, 1}, {-15, -265});
  const auto digits = ui::addChildEx(words, ui::newLabelAtlas("", "number/endnum.png", {18, 23}), {1, 0.5f},
                                     {-6, 0}, anchored(0, 0.5f));
  ui::startCountDown(*digits, 0, leaveTime, {.show = [](int seconds) { return Text(seconds); }},
                     [digits](const Text& text) { digits->setString(text.string()); });
}
