/*
 * Derives suit progress and power from what a character wears. getTaoInfo folds the slots of a
 * suit into one level, getTaoConfig finds the row for that level, and getTotalPower adds the rows
 * of both suits to the power of the pieces. No result is stored, so each call reflects the
 * character passed in.
 */
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

#include "gamecore/common/formats.h"
#include "gamecore/config/tables/equip_heirloom.h"

namespace Heirlooms {
namespace {

struct SuitSlot {
  std::string_view name;
  // A single slot is its own partner, so taking the better of the two works for pairs and single
  // slots alike.
  int position, partner = position;
};
constexpr SuitSlot arms[] = {{" 武器 ", 1101}, {" 衣服 ", 1102}};
constexpr SuitSlot jewellery[] = {{" 头盔 ", 1106},       {" 项链 ", 1103}, {" 手镯 ", 1109, 1110},
                                  {" 戒指 ", 1107, 1108}, {" 腰带 ", 1104}, {" 鞋子 ", 1105}};

}  // namespace

int getFirstTypeid(int category, int loadposition) {
  const EquipHeirloomRow* row = gameconfig::heirlooms[category][loadposition][1];
  return row ? row->equip_type_id : 0;
}

TaoInfo getTaoInfo(int suit, const ShownCharacter& who) {
  const auto levelAt = [&](int position) { return who.getModel(position)->itemConfig->level; };
  TaoInfo info;
  for (const SuitSlot& slot : suit == 1 ? std::span<const SuitSlot>(arms) : jewellery) {
    const int level = std::max(levelAt(slot.position), levelAt(slot.partner));
    // The first slot sets the level, because the initial 0 would win every minimum. Arms of levels
    // 3 and 2 give suit level 2 with 2 pieces; levels 3 and 0 give 0 with 1 piece.
    info.taolevel = info.totalnum++ == 0 ? level : std::min(info.taolevel, level);
    info.curnum += level > 0;
    info.desctab.push_back({slot.name, level > 0});
  }
  const std::string numeral = GameUtil::numToChinese(std::max(info.taolevel, 1));
  info.taoname = (numeral.empty() ? std::to_string(info.taolevel) : numeral) +
                 (suit == 1 ? "阶☆神兵神甲" : "阶☆饰品之魂");
  return info;
}

const EquipHeirloomSuitRow* getTaoConfig(int suit, int category, int level) {
  return gameconfig::heirloomSuits[suit][category][level];
}

std::int64_t getTotalPower(const ShownCharacter& who) {
  std::int64_t power = 0;
  // Both pieces of a pair add their power here, although only the better one counts towards the
  // suit.
  for (const int position : loadpositionList) power += who.getModel(position)->itemConfig->combatPower;
  for (const int suit : {1, 2})
    if (const auto* row = getTaoConfig(suit, who.category(), getTaoInfo(suit, who).taolevel))
      power += row->power;
  return power;
}

}  // namespace Heirlooms
