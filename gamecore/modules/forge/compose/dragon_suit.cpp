#include "gamecore/modules/forge/compose/dragon_suit.h"

#include <algorithm>

#include "gamecore/stores/role_model.h"

namespace DragonSuit {

int countedPieces(const SuitVoRow& suit, std::span<const GoodsPtr> pieces) {
  return static_cast<int>(std::ranges::count_if(pieces, [&](const GoodsPtr& piece) {
    const ItemVoRow& type = *piece->itemConfig;
    return type.gradeNeed >= suit.grade + (type.suit_type < suit.suit_type ? 2 : 0);
  }));
}

static int bestSuitOf(std::span<const GoodsPtr> pieces) {
  int highestType = 0;
  for (const GoodsPtr& piece : pieces) highestType = std::max(highestType, piece->itemConfig->suit_type);
  if (highestType == 0) return 0;

  const auto worth = [](const SuitVoRow& suit) { return std::pair(suit.hp[myRole.category], -suit.suit_id); };
  const SuitVoRow* best = nullptr;
  for (const SuitVoRow& suit : gameconfig::suitVO) {
    const bool active = suit.suit_type <= highestType && countedPieces(suit, pieces) >= suit.num;
    if (active && (!best || worth(suit) > worth(*best))) best = &suit;
  }
  return best ? best->suit_id : 0;
}

int getAliveLongConfigIndex() { return bestSuitOf(RoleModel::getInstance().getEquipsOfLongZhuang()); }

int getAliveLongConfigIndex(std::span<const p_goods> equips) {
  std::vector<GoodsPtr> pieces;
  for (const p_goods& piece : equips)
    if (piece.loadposition >= 103 && piece.loadposition <= 110)
      pieces.push_back(std::make_shared<GoodsModel>(piece));
  return bestSuitOf(pieces);
}

}  // namespace DragonSuit
