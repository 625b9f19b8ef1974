/*
 * Stores what the server tells about the carnival and brings it into the form the pages rely on:
 * tiers sorted, offers of known items only, counts within their limits. Each setter signals after
 * its change, tabsChanged for the tabs and changed for the content of one activity.
 */
#include "gamecore/modules/welfare/carnival/carnival_model.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/proto/icon_ids.h"

bool CarnivalModel::isInState() {
  return MainUIModel::getInstance().isIconOn(ActIconConstant::CARNIVAL_ICON);
}

void CarnivalModel::setOpenActList(const std::vector<p_wonderful_activity_info>& list) {
  act_list.clear();
  // Closed activities are left out, so a missing entry is what marks an activity as not open.
  for (const auto& activity : list)
    if (activity.is_open) act_list[activity.type] = activity;
  tabsChanged.emit();
}

// The pointer leads into act_list and must not be kept: the next setOpenActList() clears the map.
const p_wonderful_activity_info* CarnivalModel::getOpenActInfoByType(int type) const {
  const auto at = act_list.find(type);
  return at == act_list.end() ? nullptr : &at->second;
}

void CarnivalModel::setDoubleRechargeInfo(const std::vector<p_wonderful_double_info>& list) {
  double_recharge_info.clear();
  // Still doubled as long as the uses differ from the allowance: num 3 with use_num 2 gives true,
  // with use_num 3 false.
  for (const auto& amount : list) double_recharge_info[amount.pay] = amount.num != amount.use_num;
  changed.emit(doubleRecharge);
}

void CarnivalModel::setLadder(Type type, Ladder ladder) {
  // Lowest threshold first; tiers with equal thresholds keep the server's order.
  std::ranges::stable_sort(ladder.tiers, {}, &Tier::needed);
  ladders[type] = std::move(ladder);
  changed.emit(type);
}

void CarnivalModel::markClaimed(Type type, int id) {
  for (Tier& tier : ladders[type].tiers)
    if (tier.id == id) tier.state = 2;
  changed.emit(type);
}

void CarnivalModel::setLimitBuyInfo(std::vector<p_wonderful_sell> offers) {
  // The shop page looks up the item of each offer with at() and no check, so unknown items must be
  // dropped here.
  if (std::erase_if(offers, [](const auto& offer) { return !gameconfig::itemVO[offer.type_id]; }))
    Log::warn("carnival", "offers of unknown items are left out");
  // The total is raised to at least 0 first, as it is the upper bound of the clamp. A total of 5
  // with 7 bought becomes 5 bought, so remaining() gives 0 and not -2.
  for (auto& offer : offers)
    offer.buy_num = std::clamp(offer.buy_num, 0, offer.total_num = std::max(0, offer.total_num));
  limit_buy_info = std::move(offers);
  changed.emit(limitBuy);
}

void CarnivalModel::updateLimitBuyInfo(int typeId, int bought) {
  // Adds no more than what is left: with 4 of 5 bought, a reply of 3 adds 1.
  for (auto& offer : limit_buy_info)
    if (offer.type_id == typeId) offer.buy_num += std::clamp(bought, 0, remaining(offer));
  changed.emit(limitBuy);
}

int CarnivalModel::remaining(const p_wonderful_sell& offer) { return offer.total_num - offer.buy_num; }

void CarnivalModel::updateNInfo(const std::vector<std::int32_t>& types) {
  N_info = {types.begin(), types.end()};
  tabsChanged.emit();
}
