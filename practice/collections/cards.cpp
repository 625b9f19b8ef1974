// The card handbook.
#include "gamecore/config/tables/tujian.h"
#include "gamecore/config/tables/tujian_base.h"
#include "gamecore/config/tables/tujian_suit.h"
#include "gamecore/proto/tujian.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Exploding cards gives the score kHandbookExp, and buying stars spends it.
constexpr int kHandbookExp = 30, kCardKind = 301;
constexpr int kHandbookMaterial = 449005, kHandbookMax = 449007, kHandbookCondition = 449009;

// The cards are kept in the form of the list message, so a request for the list can be answered
// with it directly.
std::vector<p_tujian_info>& cardsOf(Player& player) { return player.kept<m_tujian_list_toc>().info_list; }

// The star is stored as `level` of the card, which also selects its row in tujian2.
p_tujian_info cardAt(const TujianBaseRow& card, int star) {
  return {card.type_id, static_cast<std::int16_t>(card.type), static_cast<std::int16_t>(star)};
}

void activateCard(Player& player, const m_tujian_activate_tos& ask) {
  const TujianBaseRow& card = found(gameconfig::tujian_base[ask.type_id]);
  // Checked before the payment, so a card that is already active costs nothing. One entry per type
  // also keeps its attributes from counting twice.
  require(std::ranges::count(cardsOf(player), card.type_id, &p_tujian_info::type_id) == 0,
          kHandbookCondition);
  pay(player, {item(card.cost_item_id)}, kHandbookMaterial);
  player.send(m_tujian_activate_toc{cardsOf(player).emplace_back(cardAt(card, 1))});
  refreshAttributes(player);
}

void buyCardStar(Player& player, const m_tujian_upgrade_tos& ask) {
  const auto card = std::ranges::find(cardsOf(player), ask.type_id, &p_tujian_info::type_id);
  require(card != cardsOf(player).end(), kHandbookCondition);
  require(card->level < found(gameconfig::tujian_base[ask.type_id]).max_level, kHandbookMax);
  // The price stands in the row of the star already reached: going from 3 to 4 costs need_exp of
  // row 3.
  pay(player, {score(kHandbookExp, found(gameconfig::tujian2[ask.type_id][card->level]).need_exp)},
      kHandbookMaterial);
  ++card->level;
  player.send(m_tujian_upgrade_toc{*card});
  refreshAttributes(player);
}

void explodeCards(Player& player, const m_tujian_explode_tos& ask) {
  p_goods& stack = heldItem(player, ask.item_id);
  const ItemVoRow& row = rowOf(stack);
  require(row.kind == kCardKind, Error::badRequest);
  // Read before takeItem empties the stack. The whole stack goes at once: 4 cards with a
  // reserveField of 10 give 40.
  const auto count = static_cast<std::int64_t>(stack.num);
  takeItem(player, stack, count);
  give(player, {score(kHandbookExp, row.reserveField * count)});
  player.send(m_tujian_explode_toc{});
}

void addCardAttributes(Player& player, Attributes& sum) {
  if (sum.heroSeq != 0) return;
  for (const p_tujian_info& card : cardsOf(player))
    sum.addRow(found(gameconfig::tujian2[card.type_id][card.level]));
  // Tiers add up: if one needs 2 cards of a type and another 4, a player with 4 gets both. Stars
  // play no part in the count.
  for (const TujianSuitRow& tier : gameconfig::tujian_suit)
    if (std::ranges::count(cardsOf(player), tier.type, &p_tujian_info::type) >= tier.need_num)
      sum.addRow(tier);
}

void furnishCards(Player& player) {
  // The ids run upwards along with the stars, so 1001 gets 10 stars and 1007 gets 2.
  for (int id = 1001; const int star : {10, 6, 4, 3, 1, 1, 2})
    cardsOf(player).push_back(cardAt(found(gameconfig::tujian_base[id++]), star));
}

const Answers cards = {
    on([](Player& player, const m_tujian_list_tos&) { player.send(player.kept<m_tujian_list_toc>()); }),
    on(activateCard),
    on(buyCardStar),
    on(explodeCards),
    when(addCardAttributes),
    forVeteran(furnishCards),
};

}  // namespace
}  // namespace practice
