// The suits of dragon jewellery, which the pieces at the load positions 103 to 110 make up.
#pragma once
#include <span>

#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/stores/goods_model.h"

namespace DragonSuit {

/// How many of the pieces count toward the suit; with `num` of them it is active.
int countedPieces(const SuitVoRow& suit, std::span<const GoodsPtr> pieces);

/// The id of the active suit that gives the main role's class the most life; 0: none is active.
int getAliveLongConfigIndex();
/// The same of what another player wears.
int getAliveLongConfigIndex(std::span<const p_goods> equips);

}  // namespace DragonSuit
