// Gifts for completed open-server achievements.
#pragma once
#include "gamecore/config/table.h"

struct OpenAchievementRewardRow {
  int id;                          // tier, named in the claim
  int condition;                   // completed tasks
  std::string_view common_reward;  // reward list for the classes without one of their own
  std::string_view reward1;        // reward lists by class, in place of the common one; "0" none
  std::string_view reward2;
  std::string_view reward3;
};

namespace gameconfig {

extern const Table<&OpenAchievementRewardRow::id> open_achievement_reward;

}  // namespace gameconfig
