// Bonuses of whole heirloom suits.
#pragma once
#include "gamecore/config/lookup.h"

struct EquipHeirloomSuitRow {
  int uid;        // the key
  int suit_type;  // 1 weapon and clothes, 2 the jewellery
  int category;
  int level;                  // the lowest level among the pieces
  int pk_amplify, pk_immune;  // ten-thousandths
  int power;                  // combat power
};

namespace gameconfig {

extern const Table<&EquipHeirloomSuitRow::uid> equip_heirloom_suit;

inline const RowBy<&EquipHeirloomSuitRow::suit_type, &EquipHeirloomSuitRow::category,
                   &EquipHeirloomSuitRow::level>
    heirloomSuits{equip_heirloom_suit};

}  // namespace gameconfig
