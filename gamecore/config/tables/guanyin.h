// Official seals.
#pragma once
#include "gamecore/config/table.h"

struct GuanyinRow {
  int id;  // the key: an item type
  std::string_view name;
  int level;                   // tier, and the order
  int need, star;              // the rank that it asks for
  int gold;                    // silver that the wearer must hold, 0 when it asks for ingots
  int money;                   // ingots that the wearer must hold
  int min_attack, max_attack;  // physical attack, of class 1
  int min_magic, max_magic;    // magic attack, of class 2
  int min_daoshu, max_daoshu;  // Taoist attack, of class 3
  int pk_immune;               // ten-thousandths
};

namespace gameconfig {

extern const Table<&GuanyinRow::id> guanyin;

}  // namespace gameconfig
