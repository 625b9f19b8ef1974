// Heirloom equipment: each step puts a new piece into the slot.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/equip_heirloom.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/equip_heirloom_activate.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kHeirloomMaterial = 435005, kHeirloomMax = 435007, kHeirloomGrade = 3;

// The level is not stored on its own: it is read from the item worn at that position, and an empty
// position counts as 0. The item's level must therefore agree with the step in the heirloom table.
int heirloomLevel(Player& player, int heroSeq, int slot) {
  const std::vector<p_goods>& pieces = worn(player, heroSeq);
  const auto piece = std::ranges::find(pieces, slot, &p_goods::loadposition);
  return piece == pieces.end() ? 0 : found(gameconfig::itemVO[piece->typeid_]).level;
}

void wearHeirloom(Player& player, int heroSeq, const EquipHeirloomRow& row) {
  p_goods piece = newItem(player, row.equip_type_id, 1);
  piece.loadposition = static_cast<std::int16_t>(row.load_pos);
  // The old piece is removed first, so the position holds a single one and heirloomLevel cannot
  // find an outdated one.
  std::erase_if(worn(player, heroSeq), [&](const p_goods& old) { return old.loadposition == row.load_pos; });
  worn(player, heroSeq).push_back(piece);
  player.send(m_equip_update_toc{.hero_seq = static_cast<std::uint8_t>(heroSeq), .equips = {piece}});
}

void raiseHeirloom(Player& player, const m_equip_heirloom_activate_tos& ask) {
  requireLevel(player, 1, kHeirloomGrade);
  // A hero's heirlooms follow the hero's own class, not the player's.
  const int category =
      ask.hero_seq == 0 ? player.category() : found(heroOf(player, ask.hero_seq)).base.category;
  // An empty slot leads to level 1, a worn piece of level 2 to level 3. A missing row is refused
  // as the maximum, before anything is paid.
  const int level = heirloomLevel(player, ask.hero_seq, ask.type) + 1;
  const EquipHeirloomRow& row = found(gameconfig::heirlooms[category][ask.type][level], kHeirloomMax);
  // The first piece has a price column of its own. In both columns the item id comes first and the
  // amount second.
  const auto cost = gameconfig::numbers(level == 1 ? row.consume_items : row.upgrade_consume_items);
  pay(player, {item(static_cast<int>(cost.at(0)), cost.at(1))}, kHeirloomMaterial);
  wearHeirloom(player, ask.hero_seq, row);
  refreshAttributes(player);
  player.send(m_equip_heirloom_activate_toc{ask.type, ask.hero_seq});
}

void furnishHeirlooms(Player& player) {
  if (player.isCompanion()) return;
  // Each pair is a slot and a level; the piece is put on directly at that level, without the steps
  // before it.
  for (const auto& [slot, level] : {std::pair{1101, 2}, {1102, 1}, {1103, 1}, {1106, 3}, {1107, 1}})
    wearHeirloom(player, 0, found(gameconfig::heirlooms[player.category()][slot][level]));
}

const Answers heirlooms = {on(raiseHeirloom), forVeteran(furnishHeirlooms)};

}  // namespace
}  // namespace practice
