// The system that a day's preview of heaven's skills presents.
#pragma once
#include "gamecore/config/table.h"

struct TcSkillRow {
  int id;                // the key
  int type;              // the system, by the position of its equipment
  std::string_view day;  // first and last day since the server opened
};

namespace gameconfig {

extern const Table<&TcSkillRow::id> tcSkill;

}  // namespace gameconfig
