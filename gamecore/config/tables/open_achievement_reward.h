// Gifts for completed open-server achievements.
#pragma once
#include "gamecore/config/table.h"

struct OpenAchievementRewardRow {
  int id;                          // tier, named in the claim
  int condition;                   // completed tasks
  std::string_view common_reward;  // rewards for the classes without their own
  std::string_view reward1;        // rewards by class, in place of the common one; "0" none
  std::string_view reward2;
  std::string_view reward3;
};

namespace gameconfig {

extern const Table<&OpenAchievementRewardRow::id> open_achievement_reward;

}  // namespace gameconfig
