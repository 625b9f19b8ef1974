/*
 * Shows the bosses of the secret realms in the hall's tabs, on a page for equipment sets and in a
 * panel on the boss's map. Tabs and page build on RealmBossPage and share checkMapRules(), which
 * comes before any look at the entry cost. In a tab, enter() goes on to check the entries left and
 * the present map, may advise a team, and hands over to travelTo(), which asks again if the boss
 * is dead. The page teleports as soon as the cost is met. The panel listens to the model's
 * bossesChanged to notice the kill.
 */
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_views.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/personal_boss_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

RealmBossPage::RealmBossPage(int type) : BossListPage(type), type_(type) {}

// Shows the tip of the first rule that fails and returns false. Level and grade are checked only
// if the map has a row; the opening day is checked in any case.
bool RealmBossPage::checkMapRules(const YewaiBossVo2Row& row) {
  const auto* map = gameconfig::mapServerVO[row.mapId];
  if (!MiJingModel::isOpenDaysEnough(row))
    ui::showTip(fmt::format("开服第{}天可进入！", row.opendays));
  else if (map && myRole.level < map->enter_min_level)
    ui::showTip(fmt::format("等级不足{}", map->enter_min_level));
  else if (map && myRole.grade < map->enter_min_grade)
    ui::showTip(fmt::format("转生等级不足{}转", map->enter_min_grade));
  else
    return true;
  return false;
}

// --- The hall's tabs ---

namespace {

// One tab of the hall. The type chooses the realm in the model, the cover and the title of the
// purchase window.
class MiJingBossView : public RealmBossPage {
 public:
  explicit MiJingBossView(int type) : RealmBossPage(type) {
    coverUntilOpen(type == 4 ? "mijingboss" : type == 5 ? "shenzhuangboss" : "leitingboss");
    // Called here and not in a base constructor, where the overrides below would not yet take
    // effect.
    updateView();
  }

 private:
  Entry entryAt(int index) override {
    const YewaiBossVo2Row& row = rowAt(index);
    // Before its opening day a boss shows that day in red instead of its respawn time.
    return {.name = GameUtil::getMonsterName(row.boss_id),
            .status = MiJingModel::isOpenDaysEnough(row)
                          ? BossWidgets::newRespawnLabel(stateAt(index).born_time, "可击败")
                          : ui::newLabel(fmt::format("开服第{}天", row.opendays), {.color = ui::color::red})};
  }

  Boss bossAt(int index) const override {
    const YewaiBossVo2Row& row = rowAt(index);
    return {row.boss_id, row.Scale, row.commend_attack, BossWidgets::refreshText(row.boss_id, true),
            row.rewardsId[myRole.category]};
  }

  void addDetails(const ui::Form& form, int index) override {
    const YewaiBossVo2Row& row = rowAt(index);
    // The entries left come from the server, the daily number after the slash from the table.
    const int left = model_.getCanEnterTime(type_);
    addMapLines(form, row.mapId, true);
    form.left("entries", ui::newValueLine("今日剩余次数:", fmt::format("{}/{}", left, row.day_times),
                                          ui::greenOrRed(left > 0)));
    form.left("buyLink", BossWidgets::newLink("购买次数", [this, &row] { offerEntries(row); }));
    addFightButton(form, [this, &row] { enter(row); });
  }

  // Offers more entries for the realm. The column buy_times holds three numbers: the most
  // purchases a day, the money type and the price. With 3, 1 and 50 and one purchase made, the
  // player may buy 2 more at 50 each in money type 1.
  void offerEntries(const YewaiBossVo2Row& row) const {
    auto terms = gameconfig::numbers(row.buy_times);
    // Pads a short or empty column with zeros, so the three reads stay in range. A missing limit
    // is then 0 and ends in the tip below.
    terms.resize(3);
    const int left = static_cast<int>(terms[0]) - model_.getBuyTime(type_);
    if (left <= 0) return ui::showTip("今日已购买最大次数", {.color = ui::color::red});
    const CountedOffer offer = {.price = static_cast<int>(terms[2]),
                                .moneyType = static_cast<int>(terms[1]),
                                .limitNum = left,
                                .iconPath = "#mainui/mainui_boss.png",
                                .title = fmt::format("{}BOSS挑战次数", type_ == 4   ? "秘境"
                                                                       : type_ == 5 ? "神装"
                                                                                    : "雷霆"),
                                .buyhandler = [type = type_](int num) {
                                  // The type was copied into the handler, which thus does not
                                  // depend on this page still being there.
                                  ProtoManager::send(m_new_boss_buy_tos{type, num});
                                }};
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW2, {.data = offer});
  }

  // Each check ends the attempt with its own tip, so the order decides which one the player sees:
  // map rules, cost, entries, then the present map.
  void enter(const YewaiBossVo2Row& row) {
    if (!checkMapRules(row)) return;
    if (const auto cost = Instances::EntryCost::ofMap(row.mapId); !cost.isMet())
      return ui::showTip(fmt::format("{}不足", GameUtil::getItemName(cost.item)));
    if (model_.getCanEnterTime(type_) <= 0) return ui::showTip("今日剩余次数已用完");
    if (row.mapId == GameGlobal.map.mapId) return ui::showTip("已在目标地图");

    // A silenced dialog would press its last button, which leads to the teams and not to the boss.
    constexpr const char* advice = "leitingenterma";
    const auto go = [this, &row] { travelTo(row); };
    // A player who is in a team or has silenced the advice goes straight on to travelTo().
    if (!SocialModel::getInstance().getTeamMemberList().empty() || ui::getDontShowAgain(advice)) return go();
    const auto findTeam = [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW); };
    ui::createAlertView(*this, {.desc = "地图比较危险，建议组队一起挑战,<br/>叫上好友一起来吧！"_markup,
                                .btns = {{"单人进入", go}, {"组队进入", findTeam}},
                                .dontShowAgain = advice,
                                .size = {400, 240}});
  }

  /// The entry is spent on a dead boss, too.
  void travelTo(const YewaiBossVo2Row& row) {
    const auto go = [&row] { BossWidgets::teleportTo(row.mapId); };
    const auto& bosses = model_.getBossListByType(type_);
    const auto boss = std::ranges::find(bosses, row.boss_id, &p_yewai_boss2::typeid_);
    // A boss that the store does not know counts as present. With a born_time of 1000 and a server
    // time of 940 the wait is 60 and the player is asked; once the time has passed, the wait is 0
    // or less and the teleport follows directly.
    const std::int64_t wait = boss == bosses.end() ? 0 : boss->born_time - GameGlobal.serverTime;
    if (wait <= 0) return go();
    ui::confirm(*this,
                Markup(row.boss_name) + "已被击杀，" +
                    HtmlUtil::font(GameUtil::getFormatTimes2(wait), ui::color::red, 20) +
                    "后刷新。<br/>进入会消耗一次挑战次数，是否前往？"_markup,
                go);
  }
};

}  // namespace

Own<Node> newMiJingBossView(int type) { return make<MiJingBossView>(type); }

// --- The equipment sets ---

ShenZhuangBossView::ShenZhuangBossView(const OpenClose& how) : RealmBossPage(how.index == 7 ? 6 : 5) {
  // Index 7 has chosen type 6 above, and every other index type 5.
  updateView();
}

// Decides both the mark in the list and the effect on the button, so the two agree. The boss must
// be alive, its opening day reached and its map open to the player.
bool ShenZhuangBossView::canFight(int index) const {
  const YewaiBossVo2Row& row = rowAt(index);
  return stateAt(index).state == 1 && MiJingModel::isOpenDaysEnough(row) &&
         PersonalBossModel::isOpen(row.mapId);
}

BossListPage::Entry ShenZhuangBossView::entryAt(int index) {
  return {GameUtil::getMonsterName(rowAt(index).boss_id), canFight(index)};
}

BossListPage::Boss ShenZhuangBossView::bossAt(int index) const {
  const YewaiBossVo2Row& row = rowAt(index);
  // The model is drawn at scale 1 here, while the tabs take the scale from the row.
  return {row.boss_id, 1, row.commend_attack, BossWidgets::refreshText(row.boss_id, false),
          row.rewardsId[myRole.category]};
}

void ShenZhuangBossView::addDetails(const ui::Form& form, int index) {
  const YewaiBossVo2Row& row = rowAt(index);
  addMapLines(form, row.mapId);
  const auto button = addFightButton(form, [this, &row] { enter(row); });
  // The effect is only a hint. The button works without it, and enter() makes its own checks.
  if (canFight(index)) GameUtil::addLingQuEffToBtn(*button);
}

// Unlike the tabs, this neither counts entries nor asks about a dead boss. If the cost is not met,
// the player gets a tip and a window with ways to obtain the item.
void ShenZhuangBossView::enter(const YewaiBossVo2Row& row) {
  if (!checkMapRules(row)) return;
  const auto cost = Instances::EntryCost::ofMap(row.mapId);
  if (cost.isMet()) return BossWidgets::teleportTo(row.mapId);
  ui::showNewGetWayView2(*this, {.itemId = cost.item, .callBack = BossWidgets::closeHall});
  ui::showTip(fmt::format("{}不足", GameUtil::getItemName(cost.item)));
}

// --- On the map ---

namespace {

// False also for a boss that the store does not hold, for example before the first list has
// arrived.
bool isAlive(const YewaiBossVo2Row& boss) {
  return std::ranges::any_of(
      MiJingModel::getInstance().getBossListByType(boss.type),
      [&boss](const auto& state) { return state.typeid_ == boss.boss_id && state.state == 1; });
}

// Shows the goal and some of the drops while the player is on the boss's map, and marks the goal
// as reached once the boss is killed.
class MiJingBossFbInforView : public BossBaseView {
 public:
  explicit MiJingBossFbInforView(const YewaiBossVo2Row& boss)
      : BossBaseView({.title = boss.boss_name,
                      .size = {250, 270},
                      .exit = [] { BossWidgets::teleportTo(MapId::tradeCity); },
                      .exitText = "退出"}) {
    const ui::Form form{*layer(), "MoYuBossFbInforView"};
    auto drops = BossWidgets::dropsOf(boss.rewardsId[myRole.category]);
    // The minimum matters: resizing to 3 outright would pad a shorter list with empty entries.
    drops.resize(std::min<std::size_t>(drops.size(), 3));
    form.left("goalCaption", ui::newLabel("完成条件：", {.size = 18, .color = ui::color::orange2}));
    const auto goal = form.left("goal", ui::newValueLine("击杀", "怪物0/1", ui::color::red));
    form.left("rewardCaption", ui::newLabel("掉落预览：", {.size = 18, .color = ui::color::orange2}));
    form.left("drops", newSmallRewardRow(drops));
    form.centred("line", ui::new9Spr("#common/splitline.png", {230, 4}));

    // A boss that was dead before is still to come.
    keep(MiJingModel::getInstance().bossesChanged.listen([goal, &boss, wasAlive = isAlive(boss)]() mutable {
      // Remembers a living boss between signals, which is why the lambda is mutable. Dead on
      // arrival, the boss leaves the goal open; its return sets the flag, and only the next death
      // completes the goal.
      if (isAlive(boss)) wasAlive = true;
      if (!wasAlive || isAlive(boss)) return;
      goal->setString("怪物1/1(已击杀)");
      goal->setPartColor(ui::color::green, 2);
      // Reached only through a kill seen from this panel, not through a boss found dead.
      Instances::endRun();
    }));
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) { loss.usedTry = true; });
  }
};

}  // namespace

void showMiJingBossFbInforView(const YewaiBossVo2Row& boss) {
  // The panel's listener keeps referring to the row, so the caller must pass one that outlives the
  // panel, such as a row of the config table.
  BossController::setBossViewElement(make<MiJingBossFbInforView>(boss));
}
