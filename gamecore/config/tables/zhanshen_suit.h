// Suits of war-god equipment.
#pragma once
#include "gamecore/config/table.h"

struct ZhanshenSuitRow {
  int suit_level;  // the key
  std::string_view name;
  int score;                           // points of a piece whose suit_type is this level
  int need_score_min, need_score_max;  // points of the suit
  int pk_immune;                       // ten-thousandths
};

namespace gameconfig {

extern const Table<&ZhanshenSuitRow::suit_level> zhanshen_suit;

}  // namespace gameconfig
