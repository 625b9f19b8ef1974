// Suits of dragon jewellery.
#pragma once
#include "gamecore/config/table.h"

struct SuitVoRow {
  int suit_id;    // the key
  int suit_type;  // 1 dragon, 2 god dragon; compared with the items' suit_type
  int grade;      // compared with the items' gradeNeed
  std::string_view suit_namet;
  gameconfig::Numbered<int, 3> hp;  // life, by class
  int num;                          // pieces that make the suit
  int iconId;                       // icon/goods/<number>.png
};

namespace gameconfig {

extern const Table<&SuitVoRow::suit_id> suitVO;

}  // namespace gameconfig
