// Heirloom equipment by slot, class and level, with its cost.
#pragma once
#include "gamecore/config/lookup.h"

struct EquipHeirloomRow {
  int uid;       // the key
  int load_pos;  // 1101 to 1110
  int category;
  int level;
  int equip_type_id;                       // the item
  std::string_view consume_items;          // of the first level, "[{item,count}]"; "0" on the others
  std::string_view upgrade_consume_items;  // of reaching a later level
};

namespace gameconfig {

extern const Table<&EquipHeirloomRow::uid> equip_heirloom;

inline const RowBy<&EquipHeirloomRow::category, &EquipHeirloomRow::load_pos, &EquipHeirloomRow::level>
    heirlooms{equip_heirloom};

}  // namespace gameconfig
