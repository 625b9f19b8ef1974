/*
 * Looks up the escort's prisoner, rewards and prices in the configuration tables. Nothing is
 * cached, so each call reads the tables again.
 */
#include "gamecore/modules/activities/yasong/yasong_model.h"

#include "gamecore/config/tables/yasong_misc.h"

namespace {

/// A price is written "{how it is bound,amount}".
int escortPrice(std::string_view key) {
  const auto* row = gameconfig::yasongMisc[key];
  // A cell "{1,30}" gives 30. A missing row or a cell with fewer than two numbers gives 0.
  const auto numbers = gameconfig::numbers(row ? row->value : "");
  return numbers.size() < 2 ? 0 : static_cast<int>(numbers[1]);
}

}  // namespace

const YasongRow* YasongModel::prisoner() const {
  // The escort under way goes before the offer, and with neither the lookup uses 0.
  return gameconfig::yasongByMonster[yasong_info  ? yasong_info->monster_type
                                     : basic_info ? basic_info->monster_type
                                                  : 0];
}

std::vector<gameconfig::Reward> YasongModel::getRewards(const YasongRow& row) {
  std::vector<gameconfig::Reward> rewards;
  // A cell "{1001,5}" becomes 5 of item 1001. Cells without exactly two numbers are skipped, so
  // the list may hold one reward or none.
  for (const std::string_view cell : {row.succ_gift_item1, row.succ_gift_item2})
    if (const auto pair = gameconfig::numbers(cell); pair.size() == 2)
      rewards.push_back({.item = static_cast<int>(pair[0]), .num = pair[1]});
  return rewards;
}

int YasongModel::getFlushCost() { return escortPrice("refresh_consume"); }
int YasongModel::getTransferCost() { return escortPrice("transfer_consume"); }
int YasongModel::getDoubleCost() { return escortPrice("double_consume"); }
int YasongModel::getDoubleVip() { return gameconfig::settingNumber(gameconfig::yasongMisc, "double_vip"); }
int YasongModel::getTotalTime() { return gameconfig::settingNumber(gameconfig::yasongMisc, "timeout"); }
