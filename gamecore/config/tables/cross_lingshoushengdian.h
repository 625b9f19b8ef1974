// The beast temple; one row, of key 1.
#pragma once
#include "gamecore/config/table.h"

struct CrossLingshoushengdianRow {
  int id;
  std::string_view map_list;  // its halls, map ids joined by |
  std::string_view map_pos;   // their entrances "x,y" in the same order, joined by |
  std::string_view dec;       // rich text
  std::string_view fb_dec;    // rich text inside a hall
};

namespace gameconfig {

extern const Table<&CrossLingshoushengdianRow::id> cross_lingshoushengdian;

}  // namespace gameconfig
