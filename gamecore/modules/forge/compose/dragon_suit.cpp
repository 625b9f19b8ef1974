/*
 * Finds which dragon suits a set of worn pieces makes active and which suits come next. Whether a
 * suit is active rests on countedPieces; among suits, life for the main role's class decides. The
 * previews draw on suitsAbove, which ranks what is stronger than a given suit. Nothing is stored:
 * each call reads the pieces and the suit table again.
 */
#include "gamecore/modules/forge/compose/dragon_suit.h"

#include <algorithm>

#include "gamecore/stores/role_model.h"

namespace DragonSuit {

// A piece of a lower type counts if its grade is two higher. For a suit of type 2 and grade 5, a
// piece of type 2 counts from grade 5, one of type 1 from grade 7.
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

  // At equal life the lower id wins, since it is negated: of ids 3 and 5, -3 is the greater.
  const auto worth = [](const SuitVoRow& suit) { return std::pair(suit.hp[myRole.category], -suit.suit_id); };
  const SuitVoRow* best = nullptr;
  for (const SuitVoRow& suit : gameconfig::suitVO) {
    // The type limit is needed because high grades of a lower type count too; without it they
    // could activate a suit of a type above every piece worn.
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

// With type 0 as the least, any worn piece lets the count begin. An unknown id is never active.
bool isAlive(int suitId) {
  const SuitVoRow* suit = gameconfig::suitVO[suitId];
  return suit && isAlive(suitId, 0) >= suit->num;
}

int isAlive(int suitId, int leastType) {
  const SuitVoRow* suit = gameconfig::suitVO[suitId];
  const auto pieces = RoleModel::getInstance().getEquipsOfLongZhuang();
  const auto isOfType = [=](const GoodsPtr& piece) { return piece->itemConfig->suit_type >= leastType; };
  // The type only decides whether there is a count at all; lower pieces may still be in it. With
  // nothing worn the result is 0.
  return suit && std::ranges::any_of(pieces, isOfType) ? countedPieces(*suit, pieces) : 0;
}

/// Those that give more life than this one, the weakest first.
static std::vector<const SuitVoRow*> suitsAbove(int suitId) {
  // An id without a row ranks below a life of 0, so asking from suit 0 can yield the weakest suit.
  const auto life = [](const SuitVoRow* suit) { return suit ? suit->hp[myRole.category] : -1; };
  std::vector<const SuitVoRow*> suits;
  for (const SuitVoRow& suit : gameconfig::suitVO)
    if (life(&suit) > life(gameconfig::suitVO[suitId])) suits.push_back(&suit);
  std::ranges::sort(suits, {}, [&](const SuitVoRow* suit) { return std::pair(life(suit), suit->suit_id); });
  return suits;
}

int getNotAliveData() { return getAliveState(0); }

int getAliveState(int suitId, int skipped) {
  for (const SuitVoRow* suit : suitsAbove(suitId))
    if (suit->suit_id != skipped) return suit->suit_id;
  return 0;
}

std::pair<int, int> getNextTwoData(int activeSuitId) {
  const auto pieces = RoleModel::getInstance().getEquipsOfLongZhuang();
  auto begun = suitsAbove(activeSuitId);
  // Here a piece must match type and grade exactly; the two-grade rule of countedPieces does not
  // apply.
  std::erase_if(begun, [&](const SuitVoRow* suit) {
    return std::ranges::none_of(pieces, [&](const GoodsPtr& piece) {
      return piece->itemConfig->suit_type == suit->suit_type && piece->itemConfig->gradeNeed == suit->grade;
    });
  });
  std::ranges::reverse(begun);
  const int first = begun.empty() ? getAliveState(activeSuitId) : begun[0]->suit_id;
  // With two or more begun suits, the two strongest of them are returned. With one, the weakest
  // other suit above the active one follows it; with none, the two weakest above it.
  return {first, begun.size() > 1 ? begun[1]->suit_id : getAliveState(activeSuitId, first)};
}

}  // namespace DragonSuit
