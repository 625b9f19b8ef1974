// The slots of heirloom equipment and the two suits that its pieces make up, for any character.
#pragma once
#include <array>
#include <string>
#include <vector>

#include "gamecore/config/tables/equip_heirloom_suit.h"
#include "gamecore/modules/characters/role/shown_character.h"

namespace Heirlooms {

/// In the order in which windows show them, two a row.
inline constexpr std::array loadpositionList = {1101, 1106, 1102, 1103, 1109, 1110, 1107, 1108, 1104, 1105};

/// The item type of the first piece for a slot; 0: none.
int getFirstTypeid(int category, int loadposition);

struct TaoInfo {
  int taolevel = 0;  // the lowest level among the pieces; 0 while one is missing
  std::string taoname;
  int curnum = 0, totalnum = 0;
  struct Piece {
    std::string_view name;
    bool present;
  };
  std::vector<Piece> desctab;
};
/// Suit 1 is weapon and clothes, suit 2 the jewellery; of a pair the better piece counts.
TaoInfo getTaoInfo(int suit, const ShownCharacter& who);
/// Null: there is no such level.
const EquipHeirloomSuitRow* getTaoConfig(int suit, int category, int level);

/// Of the worn pieces and the whole suits.
std::int64_t getTotalPower(const ShownCharacter& who);

}  // namespace Heirlooms
