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

// --- For previews, of what the main role wears. Suits are named by their id; 0: none. ---

bool isAlive(int suitId);
/// How many pieces count toward the suit, once one of them is of at least this type.
int isAlive(int suitId, int leastType);
/// The weakest suit, shown while none is active.
int getNotAliveData();
/// The next stronger suit, other than `skipped`.
int getAliveState(int suitId, int skipped = 0);
/// Two suits to aim for: first those of which a piece is worn already.
std::pair<int, int> getNextTwoData(int activeSuitId);

}  // namespace DragonSuit
