// Missions that activate the secret skills, five each.
#pragma once
#include "gamecore/config/lookup.h"

struct TejiRow {
  int id;  // the key; the first of a skill gives its place among the skills
  int skill_id;
  int mission_id;              // 1 to 5
  int category;                // the class
  int pre_skill;               // must be active before, 0 none
  int openGrade;               // rebirth grade
  std::string_view describes;  // rich text; <val> stands for the progress
  std::string_view cmd;        // link of the button, as link|24|1
  int event_type, condition;   // what the server counts for it, and how much
};

namespace gameconfig {

extern const Table<&TejiRow::id> teji;

inline const RowBy<&TejiRow::skill_id, &TejiRow::mission_id> tejiMissions{teji};

}  // namespace gameconfig
