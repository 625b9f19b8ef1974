/*
 * Picks the crystal to go for from the last record, and turns a total purity into rewards by the
 * tier table.
 */
#include "gamecore/modules/bosses/silverFb/silver_fb_model.h"

#include <algorithm>

#include "gamecore/config/tables/silver_fb.h"

int SilverFbModel::getMonsterId() const {
  const auto& record = fbInfo.get();
  if (!record || record->info.empty()) return 0;
  // Of equal values the first wins: purities 5, 2, 2 give the second kind.
  return std::ranges::min_element(record->info, {}, &p_silver_fb::intergal)->monster_id;
}

std::vector<gameconfig::Reward> SilverFbModel::getRewardByPurity(int purity) {
  std::string_view reached;
  // The last matching row wins, so the tiers must rise: with tiers at 30 and 60, a purity of 45
  // gets the first.
  for (const SilverFbRow& tier : gameconfig::silver_fb)
    if (tier.interval_1 <= purity) reached = tier.reward;
  std::vector<gameconfig::Reward> rewards;
  const auto numbers = gameconfig::numbers(reached);
  // The cell holds pairs of item and number.
  for (std::size_t i = 0; i + 1 < numbers.size(); i += 2)
    rewards.push_back({.item = static_cast<int>(numbers[i]), .num = numbers[i + 1]});
  return rewards;
}
