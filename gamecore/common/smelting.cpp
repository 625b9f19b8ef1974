/*
 * Works out what smelting adds to a piece, and whether one of its inlaid stones is among the
 * wearer's hidden pieces. Both start from the piece's itemConfig, which must be set.
 */
#include "gamecore/common/smelting.h"

#include <algorithm>

#include "gamecore/common/item_kinds.h"
#include "gamecore/util/strings.h"

namespace GameUtil {

SmeltAttr getSmeltAttr(const GoodsModel& goods, std::string_view key, std::int64_t value) {
  static constexpr std::pair<std::string_view, int ItemVoRow::*> bases[] = {
      {"attack", &ItemVoRow::max_attack},
      {"magic", &ItemVoRow::max_magic},
      {"daoshu", &ItemVoRow::max_daoshu},
      {"defense", &ItemVoRow::max_defence},
      {"mofang", &ItemVoRow::max_mofang}};
  constexpr std::int64_t whole = 10'000;

  const ItemVoRow& type = *goods.itemConfig;
  const auto byClass = StringUtil::splitString(key, "|");
  // A category_limit outside the pieces of the key, such as 0, takes the first piece.
  const bool named = type.category_limit >= 1 && type.category_limit <= std::ssize(byClass);
  key = byClass[named ? type.category_limit - 1 : 0];
  for (const auto& [name, base] : bases)
    if (name == key) return {key, (type.*base * value + whole - 1) / whole};
  return {key, value};
}

bool isLoadedMoHe(const GoodsModel& goods, std::span<const p_goods> hidden) {
  const int kind = goods.itemConfig->kind;
  if (!isGoodEquip(kind) && !isGoodClothes(kind)) return false;
  // The hidden piece must have one of the three types and its id must also stand in goods.stones.
  return std::ranges::any_of(hidden, [&goods](const p_goods& piece) {
    return itemKind::isOneOf(piece.type, {6001, 6002, 6003}) &&
           std::ranges::find(goods.stones, piece.id) != goods.stones.end();
  });
}

}  // namespace GameUtil
