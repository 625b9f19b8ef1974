// Who lies in the imperial tomb where families of several servers meet.
#pragma once
#include "gamecore/config/table.h"

struct CsfamilybossRow {
  int monsterid;
  gameconfig::Numbered<int, 3> power;  // recommended attack by class
  gameconfig::Numbered<int, 6> drop;   // items
  std::string_view desc;
  std::string_view propertys;  // rich text
};

namespace gameconfig {

extern const Table<&CsfamilybossRow::monsterid> csfamilyboss;

}  // namespace gameconfig
