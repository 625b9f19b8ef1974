// Missions of a family.
#pragma once
#include "gamecore/config/table.h"

// A record keyed by id. Its string_view fields own no text, so what they point into must outlive
// the row.
struct FamilyMissionRow {
  int id;
  std::string_view icon;
  std::string_view name;
  std::string_view reward;
  std::string_view item_reward;
  std::string_view command_mobile;
};

namespace gameconfig {

extern const Table<&FamilyMissionRow::id> family_mission;

}  // namespace gameconfig
