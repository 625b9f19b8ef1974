// The temples, three difficulties of twelve sections. What opens a difficulty stands on its first section.
#pragma once
#include "gamecore/config/lookup.h"

struct ShendianRow {
  int map;
  int hard_lv;
  int section_id;
  int enter_lv;
  std::string_view enter_item;                        // item id and count joined by |
  gameconfig::Numbered<std::string_view, 3> monster;  // by class: monster id and tile joined by |
  int reward_exp;
  std::string_view reward_item;       // item id and count joined by |; "0" none
  gameconfig::Numbered<int, 4> icon;  // ways to become stronger after a defeat
};

namespace gameconfig {

extern const Table<&ShendianRow::map> shendian;

inline const RowBy<&ShendianRow::hard_lv, &ShendianRow::section_id> temples{shendian};

}  // namespace gameconfig
