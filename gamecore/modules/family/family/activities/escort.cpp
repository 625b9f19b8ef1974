// The prisoner escort: the panel while the cart travels, and the reward at its end.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/config/tables/family_yabiao.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"

namespace {

constexpr float escortTick = 0.2f;
// The border is used on both sides: at exactly 4 cells the player counts as near, yet the
// automatic mode still walks closer. It rests from 3 cells on.
constexpr int besideCart = 4;  // cells

const FamilyYabiaoRow& escortSettings() {
  return gameconfig::family_yabiao.at(FamilyActivity::escortActivityId);
}

// Looks only among the monsters that the scene holds now, and skips carts of other families. An
// empty result means that the cart is not in sight, not that the escort is over.
std::optional<MapCell> findFamilyCart() {
  for (const Monster& monster : ElementsManager::getAll<Monster>())
    if (monster.is(Monster::familyCart) && monster.mdata.family_id == myRole.family_id)
      return monster.gridPosition();
  return {};
}

int cellsToCart(MapCell cart) { return getGridDistance(ElementsManager::getMyPlayer().lastCell, cart); }

/// Instances and duels have a panel and a fight of their own.
bool isOnOpenMap() { return !GameUtil::isInFuben() && !GameUtil::isInGuaJiOrPKMap(); }

// Does nothing while the player or the node above the head is absent, as the tick can come before
// either exists.
void showEscortMark(bool on) {
  const MyPlayer* me = ElementsManager::justGetMyPlayer();
  if (!me || !me->headCharacterNode) return;
  on ? me->headCharacterNode->addYaBiaoEff() : me->headCharacterNode->removeYaBiaoEff();
}

// The window at the end of an escort. Success offers a single or a paid double reward, failure one
// smaller button; each way out leads to claim(), which closes the window.
class FamilyYaBiaoRewardView : public FamilyUi::Dialog, public LastingView {
 public:
  explicit FamilyYaBiaoRewardView(bool success)
      : Dialog("FamilyYaBiaoRewardView", success ? "押送成功" : "押送失败", {380, 270}), success_(success) {
    const FamilyYabiaoRow& row = escortSettings();
    // Columns ending in 1 hold the reward of a success, those ending in 2 that of a failure. Of
    // the items only the first is named.
    form_.richLine("coins", "绑金：" + FamilyUi::green(success ? row.jinbi1 : row.jinbi2, 20), 20);
    if (const auto items = GameUtil::parseReward(success ? row.item1 : row.item2); !items.empty())
      form_.richLine("item",
                     Markup(GameUtil::getItemName(items[0].item)) + "：" +
                         FamilyUi::green(fmt::format("x{}", items[0].num), 20),
                     20);
    if (success) {
      form_.button("singleBtn", ui::newBlueButton("单倍领取"), [this] { claim(false); });
      GameUtil::addLingQuEffToBtn(
          *form_.button("doubleBtn", ui::newYellowButton("双倍领取"), [this] { askForDouble(); }));
      form_.label("price",
                  myRole.super_vip_level >= row.vip ? fmt::format("{}元宝", row.yuanbao2)
                                                    : fmt::format("VIP{}可领取", row.vip),
                  {.size = 18, .color = ui::color::red});
    } else {
      form_.button("okBtn", ui::newBlueButton("确 定"), [this] { claim(false); });
    }
    every(1, [this] {
      constexpr int patience = 15;
      // The test is >= and not ==, so a claim that could not be made at second 15 is tried again
      // each second. A player who is back in the game only at second 40 gets the single reward
      // then.
      if (++seconds_ >= patience && GameGlobal.alreadyEnterGame) claim(false);
    });
  }

  // Closing counts as taking the single reward. After a success that gives up the double one, so
  // the player is asked first; after a failure there is nothing to choose.
  void onCloseClickedHandler() override {
    if (!success_) return claim(false);
    ui::confirm(
        *this, "是否领取单倍奖励！", [this] { claim(false); }, "familyYaBiaoReward");
  }

 private:
  // The VIP level is checked before the gold, so a player who lacks both hears of the level first.
  // Only the confirmed question at the end claims the double reward.
  void askForDouble() {
    const FamilyYabiaoRow& row = escortSettings();
    if (myRole.super_vip_level < row.vip) {
      constexpr int escortPrivilege = 6;
      ui::showTip(fmt::format("VIP{}才可双倍领取", row.vip));
      ui::createVipFuncAlertView(ui::VipFunction::doubleReward, escortPrivilege);
    } else if (myRole.gold < row.yuanbao2) {
      ui::createVipAlertView();
    } else {
      ui::confirm(*this, "是否消耗" + FamilyUi::green(row.yuanbao2) + "元宝领取双倍奖励？",
                  [this] { claim(true); });
    }
  }

  void claim(bool isDouble) {
    // The window stays open when the request function returns false, which leaves the buttons and
    // the timer free to try again.
    if (FamilyController::m_family_escort_prisoner_reward_tos(isDouble)) removeFromParent();
  }

  bool success_;
  int seconds_ = 0;
};

}  // namespace

FamilyYaSongView::FamilyYaSongView() : MapPanel("FamilyYaSongView", "帮会押镖", {270, 230}) {
  const FamilyYabiaoRow& row = escortSettings();
  replaceTracker(*this);
  form_.line("healthCaption", "镖车生命：", {.size = 16});
  health_ = form_.add("health", ui::newValueBar({.size = {156, 20}, .fontSize = 14}));
  form_.line("rewardCaption", "奖励预览：", {.size = 16});
  form_.picture("coins", "#common/bsilver.png");
  form_.label("coinAmount", GameUtil::expToOther(row.jinbi1), {.size = 16, .color = ui::color::white});
  form_.add("items", newSmallRewardRow(goodsOf(GameUtil::parseReward(row.item1))));
  form_.line("timeCaption", "剩余时间：", {.size = 16});
  time_ = form_.line("time", "00:00", {.size = 16, .color = ui::color::red});
  form_.add("giveUp",
            make<ui::LblBtnLineView>(
                "放弃押送", [this] { onGiveup(); }, ui::LineButtonOptions{18, ui::color::red}),
            anchored(0.5f, 0.5f));
  const ui::ButtonOptions small = {.size = 16, .box = {110, 36}};
  // `row` is a reference into the settings table, so the captured reference stays good after the
  // constructor has returned.
  form_.button("teleportBtn", ui::newBlueButtonSmall("传送到镖车", small), [this, &row] {
    if (isNearCart()) return ui::showTip("你已经在镖车旁边");
    ui::confirm(*this, fmt::format("是否花费{}元宝传送到镖车附近", row.yuanbao),
                FamilyController::m_family_escort_prisoner_transfer_tos, "familyYasong_transfer",
                row.yuanbao);
  });
  // Following the cart and fighting exclude each other: this button ends the fight, and a fight
  // that starts switches the following off in the listener below.
  autoBtn_ = form_.button("autoBtn", ui::newRedSmallButton("自动押送", small), [this] {
    BattleModule::leaveFight();
    setAuto(true);
  });

  listen(EventType::YASONG_CANCEL_AUTO, [this] { setAuto(false); });
  // Of the two automatic modes the one counts that was chosen last. In an instance the fight begins by
  // itself.
  listen(EventType::NOTIFY_AUTO_FIGHT, [this](bool fights) {
    // A hidden panel keeps its mode, so a fight inside an instance does not end the escort, and
    // the following goes on when the player is back on an open map.
    if (fights && isVisible()) setAuto(false);
  });
  // Elsewhere the place belongs to the missions again.
  const auto followMap = [this] {
    // Panel and missions share one place, so exactly one of them is told to be visible.
    setVisible(isOnOpenMap());
    Dispatcher::dispatchEvent(EventType::SHOW_MISSION_VISIBLE, !isVisible());
  };
  listen(EventType::MAP_ENTER, [this, followMap] {
    // 2 / 0.2 gives 10 ticks of rest. It is rounded because 0.2f is not exact, and a plain cast
    // would cut a quotient just below 10 down to 9.
    pausedTicks_ = static_cast<int>(std::lround(2 / escortTick));
    followMap();
  });
  // The answer to askForCart. It is dropped while the panel is hidden, or it would send the player
  // walking out of an instance. Without a way the mode goes off, since the next ticks would
  // otherwise ask for the same place again.
  listen(EventType::YASONG_MONSTER_POS, [this](const m_family_escort_prisoner_pos_toc& place) {
    if (!isVisible()) return;
    const bool noWay = SkillModule::mapMove({.mapId = place.map_id, .to = {place.tx, place.ty}});
    if (noWay) setAuto(false);
  });
  // Called once by hand, because a panel built inside an instance gets no MAP_ENTER for the map it
  // is already on.
  followMap();
  every(escortTick, [this] { tick(); });
}

void FamilyYaSongView::updateBiaoCheHp(const m_family_escort_prisoner_info2_toc& cart) {
  constexpr int cartType = 50000006;
  const MonsterVoRow* row = gameconfig::monsterVO[cartType];
  // Without a table row the present health serves as the maximum too, and the bar shows full.
  health_->setValue(cart.hp, static_cast<double>(row ? row->hp : cart.hp));
  endTime_ = cart.end_time;
}

void FamilyYaSongView::onExit() {
  MapPanel::onExit();
  // The mark hangs on the player, not on this panel, and would stay there after the escort.
  showEscortMark(false);
}

bool FamilyYaSongView::isNearCart() {
  const std::optional<MapCell> cart = findFamilyCart();
  return cart && cellsToCart(*cart) <= besideCart;
}

// Without time left nothing moves, neither the clock nor the following nor the mark. The rest
// after a map change holds back only the following; the mark is still kept up to date.
void FamilyYaSongView::tick() {
  const std::int64_t left = endTime_ - GameGlobal.serverTime;
  if (left <= 0) return;
  time_->setString(GameUtil::getFormatTimes6(left));
  if (pausedTicks_ > 0)
    --pausedTicks_;
  else
    handleAuto();
  showEscortMark(isNearCart());
}

void FamilyYaSongView::setAuto(bool on) {
  auto_ = on;
  on ? GameUtil::addLingQuEffToBtn(*autoBtn_) : GameUtil::removeLingQuEffToBtn(*autoBtn_);
  // Asks at once, so the first walk does not have to wait for a tick or for the rest after a map
  // change.
  if (on && !findFamilyCart()) askForCart();
}

// With the cart in sight the player walks straight to its present cell, renewed at each tick as
// the cart moves. Out of sight, the server's answer starts the walk instead.
void FamilyYaSongView::handleAuto() {
  if (!auto_ || !isVisible()) return;
  const std::optional<MapCell> cart = findFamilyCart();
  if (!cart) return askForCart();
  if (cellsToCart(*cart) >= besideCart) SkillModule::mapMove({.mapId = GameGlobal.map.mapId, .to = *cart});
}

// The tick may come here five times a second; a new request goes out only when none is still
// waiting for its answer.
void FamilyYaSongView::askForCart() {
  if (ProtoManager::unanswered::asked(m_family_escort_prisoner_pos_tos::messageKey) == 0)
    FamilyController::m_family_escort_prisoner_pos_tos();
}

void FamilyYaSongView::onGiveup() {
  if (!model_.isLeaderOrDeputy()) return ui::showTip("会长或者副会长才可以放弃押送");
  ui::confirm(*this, "是否放弃押送帮会镖车!", FamilyController::m_family_escort_prisoner_cancel_tos,
              "familyYasong_cancel");
}

// Status 3 alone counts as success; any other value opens the window of a failed escort.
Own<StackView> newFamilyYaBiaoRewardView(const m_family_escort_prisoner_notify_toc& end) {
  constexpr int arrived = 3;
  return make<FamilyYaBiaoRewardView>(end.status == arrived);
}
