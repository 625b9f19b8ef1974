// The stages of the talent-skill contest of a new server.
#pragma once
#include "gamecore/config/lookup.h"

struct OpenSkillActRow {
  int id;                            // named in claims
  std::string_view agent;            // or "default"
  int sort;                          // 1 to 5 one skill each, 6 the grand reward
  std::string_view skill_list;       // "{skill,level}" to be reached
  std::string_view categoryReward1;  // rewards by class; "0" none
  std::string_view categoryReward2;
  std::string_view categoryReward3;
  std::string_view reward;  // rewards for everybody
};

namespace gameconfig {

extern const Table<&OpenSkillActRow::id> open_skill_act;

inline const RowBy<&OpenSkillActRow::sort, &OpenSkillActRow::agent> skillStages{open_skill_act};

}  // namespace gameconfig
