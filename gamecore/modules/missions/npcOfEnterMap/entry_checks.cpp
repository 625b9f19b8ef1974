/*
 * Turns a press on an entrance into a red tip, a VIP alert, a question about the price or the
 * entry request itself. enterMapIfAllowed first lets mayEnter refuse, then compares the VIP level
 * the map needs with the player's, and either offers a price or goes on to confirmAndEnter. Paying
 * leads to confirmAndEnter too, so the request leaves from one place. Map id 0 stands for a player
 * who is not high enough; mayBuyTicket makes use of that to get the refusal shown by mayEnter.
 */
#include "gamecore/modules/missions/npcOfEnterMap/entry_checks.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/map_enter_ext.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/tipsvipfunc.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/ui.h"

namespace {

/// False.
bool refuseEntry(const Text& why) {
  ui::showTip(HtmlUtil::font(why, ui::color::red, 18));
  return false;
}

/// The floors of the dark hall may cost gold, which the player confirms first.
void confirmAndEnter(Node& window, int mapId) {
  constexpr int boundGold = 4;
  const auto go = [mapId] { EnterMapController::requestEntry(mapId); };
  const MapServerVoRow* map = gameconfig::mapServerVO[mapId];
  const auto cost = gameconfig::numbers(map ? map->enter_cost_money : "");
  // The size is tested before cost[0] and cost[1] are read, so a cell with fewer than two numbers
  // goes straight to the request. With {4, 500}, map 800001 asks about 500 first, while a map
  // outside these two enters without a question.
  if ((mapId == 800001 || mapId == 800002) && cost.size() >= 2 && cost[0] == boundGold)
    ui::createBoundGoldTip(window, cost[1], go);
  else
    go();
}

void offerPriceOrVip(Node& window, const MapEnterExtRow& rule) {
  const auto cost = gameconfig::numbers(rule.vip_cost_money);
  const std::int64_t price = cost.size() >= 2 ? cost[1] : 0;
  const MapServerVoRow* map = gameconfig::mapServerVO[rule.map_id];
  const std::string pay = fmt::format("花费{}元宝", price), vip = fmt::format("VIP{}", rule.need_vip);
  const auto green = [](const Text& text) { return HtmlUtil::font(text, ui::color::green, 20); };
  // Runs when the button is pressed, after this function has returned: price and map id are
  // therefore copied, while the window is held by reference and has to outlive the alert.
  const auto payAndEnter = [&window, price, mapId = rule.map_id] {
    // The gold is compared but not deducted here, and the request carries just the map id.
    if (myRole.gold >= price) return confirmAndEnter(window, mapId);
    ui::createVipAlertView();
  };
  ui::createAlertView(
      window,
      {.desc = Markup("进入") + (map ? map->map_name : "") + "将" + HtmlUtil::font(pay, ui::color::red, 20) +
               "<br/>"_markup + "开通" + green(vip) + "，即可" + green("永久免费") + "进入!",
       .btns = {{pay, payAndEnter},
                {"开通" + vip, [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); }}},
       .size = {360, 226}});
}

/// False after telling why not. A price is no reason.
bool mayEnter(int mapId) {
  if (mapId == 0) return refuseEntry("等级不足，无法进入");
  const MapEnterExtRow* rule = gameconfig::mapEnterExt[mapId];
  // This return skips the checks below, so neither tipsvipfunc nor the attack applies to a map
  // with a VIP price.
  if (rule && rule->need_vip > 0) return true;  // others pay

  const TipsvipfuncRow* vipOnly = gameconfig::tipsvipfunc[mapId];
  if (vipOnly && myRole.super_vip_level < vipOnly->vip_level) {
    ui::createVipFuncAlertView(ui::VipFunction::map, mapId);
    return false;
  }
  if (!rule) return true;
  // combat_power has two meanings, split by the server's age. With open_days 3, a positive value
  // is the least attack from the first day above 3, and a negative one keeps the map shut up to
  // and including day 3.
  const bool pastOpeningDays = GameUtil::getFewDaysAfterOpenServer2() > rule->open_days;
  if (pastOpeningDays && rule->combat_power > myRole.max_attack)
    return refuseEntry(fmt::format("攻击不足{}，无法进入", rule->combat_power));
  if (!pastOpeningDays && rule->combat_power < 0)
    return refuseEntry(fmt::format("开服{}天内无法进入", rule->open_days));
  return true;
}

}  // namespace

// Level and grade must both suffice. A map without a row sets no limit.
bool isHighEnough(int mapId) {
  const MapServerVoRow* map = gameconfig::mapServerVO[mapId];
  return !map || (myRole.level >= map->enter_min_level && myRole.grade >= map->enter_min_grade);
}

bool mayBuyTicket(int mapId) { return mayEnter(isHighEnough(mapId) ? mapId : 0); }

void enterMapIfAllowed(Node& window, int mapId) {
  if (!mayEnter(mapId)) return;
  const MapEnterExtRow* rule = gameconfig::mapEnterExt[mapId];
  if (rule && rule->need_vip > myRole.super_vip_level)
    offerPriceOrVip(window, *rule);
  else
    confirmAndEnter(window, mapId);
}
