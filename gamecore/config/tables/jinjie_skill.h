// Skills of the seven advancement systems.
#pragma once
#include "gamecore/config/lookup.h"

struct JinjieSkillRow {
  int serialNo;    // the key
  int skill_type;  // the system, 1 to 7
  int skill_id;    // 1 to 5 within it
  std::string_view skill_name;
  int open_jiewei;  // stage of the system's equipment
  int system_type;  // the position of that equipment
  std::string_view system_name;
};

namespace gameconfig {

extern const Table<&JinjieSkillRow::serialNo> jinjie_skill;

inline const ListBy<&JinjieSkillRow::skill_type> jinjie_skill2{jinjie_skill};
inline const RowBy<&JinjieSkillRow::system_type> jinjieSkillOfPosition{jinjie_skill};

/// The system whose equipment is worn in the position; 0 for none.
inline int getSkillTypeByLoadposition(int position) {
  const auto* row = jinjieSkillOfPosition[position];
  return row ? row->skill_type : 0;
}

}  // namespace gameconfig
