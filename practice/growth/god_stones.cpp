// God stones, and the nine essences that pay for them.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/mount222.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/proto/provisional/growth.h"
#include "practice/growth/growth.h"

namespace practice {
namespace {

// An essence has three numbers: as a currency, as an attribute change, and the position of its stone.
constexpr int kFirstEssence = 11, kFirstEssenceChange = 52, kFirstStonePosition = 128, kEssences = 9;

// Amounts are keyed by currency, 11 to 19. A kind that was never touched has no entry.
struct StoneEssences {
  std::map<int, int> byCurrency;
};

// Refuses currencies outside the nine. Even reading creates a missing entry, with amount 0, and
// the reference leads into the kept map.
int& essenceOf(Player& player, int currency) {
  require(currency >= kFirstEssence && currency < kFirstEssence + kEssences, Error::badRequest);
  return player.kept<StoneEssences>().byCurrency[currency];
}

// Takes the new amount, not a difference, and tells the player at once. Currency 13 is reported as
// change 54, that is 52 + 13 - 11.
void setEssence(Player& player, int currency, int amount) {
  essenceOf(player, currency) = amount;
  tellChange(player, kFirstEssenceChange + currency - kFirstEssence, amount);
}

void setAllEssences(Player& player, int amount) {
  for (int kind = 0; kind < kEssences; ++kind) setEssence(player, kFirstEssence + kind, amount);
}

// An unknown deal or one of another module gives false, so exchangeStone isn't run for it.
bool asksForStone(Player&, const m_exchange_npc_deal_tos& ask) {
  const NpcExchangeRow* offer = gameconfig::npcExchange[ask.deal_id];
  return offer && offer->moduleId == "3_1";
}

void exchangeStone(Player& player, const m_exchange_npc_deal_tos& ask) {
  const NpcExchangeRow& offer = found(gameconfig::npcExchange[ask.deal_id]);
  // The price is a currency and an amount; of the second cell only the item id is used, and with
  // fewer than two numbers nothing is handed in. With 500 of currency 12 and a price of 300, 200
  // are left.
  const auto price = gameconfig::numbers(offer.deduct1), handedIn = gameconfig::numbers(offer.deduct2);
  const int currency = static_cast<int>(price.at(0));
  const int left = essenceOf(player, currency) - static_cast<int>(price.at(1));
  require(left >= 0, "精华不足");
  // The trade goes first, so if it is refused the essence isn't spent.
  trade(player, handedIn.size() < 2 ? Things{} : Things{item(static_cast<int>(handedIn[1]))},
        {item(offer.exchangeId)});
  setEssence(player, currency, left);
  player.send(m_exchange_npc_deal_toc{ask.deal_id, 1});
}

// Position 128 pays with currency 11 and position 136 with 19. Positions outside that range yield
// a currency that essenceOf refuses.
int currencyAt(int position) { return kFirstEssence + position - kFirstStonePosition; }

// A position without a stone is looked up under item 0, so the table needs such a row for the
// state before the first stone.
const GodStoneLevelRow& stoneLevelAt(Player& player, int position) {
  const std::vector<p_goods>& pieces = worn(player);
  const auto stone = std::ranges::find(pieces, position, &p_goods::loadposition);
  return found(gameconfig::godStoneItems[position][stone == pieces.end() ? 0 : stone->typeid_]);
}

void upgradeStone(Player& player, const m_equip_upgrade_request_tos& ask) {
  constexpr int withIngots = 2;
  const int position = ask.item_type, currency = currencyAt(position);
  const GodStoneLevelRow& level = stoneLevelAt(player, position);
  const GodStoneLevelRow& next =
      found(gameconfig::godStoneLevels[position][level.propLevel + 1], Error::highestLevel);
  // With 350 of 500 needed, 150 are missing. Ingots buy them by started hundreds, here 2 times
  // gold_exp, and 350 + 150 - 500 leaves 0. With 620 nothing is missing, no gold is due and 120
  // remain.
  const int missing = std::max(level.needExp - essenceOf(player, currency), 0);
  require(missing == 0 || ask.op_type == withIngots, "精华不足");
  pay(player, {anySilver(level.gold), gold((missing + 99) / 100 * level.gold_exp)});
  // Adding what was bought keeps the result from falling below zero.
  setEssence(player, currency, essenceOf(player, currency) + missing - level.needExp);

  // The old stone must go first, for stoneLevelAt takes the first piece it finds at a position.
  // level and next are config rows and outlast the erased piece.
  std::erase_if(worn(player), [&](const p_goods& piece) { return piece.loadposition == position; });
  p_goods& stone = worn(player).emplace_back(newItem(player, next.id, 1));
  stone.loadposition = static_cast<std::int16_t>(position);
  player.send(m_equip_load_toc{.succ = true, .equip1 = stone});
  player.send(m_equip_upgrade_request_toc{position, next.propLevel,
                                          static_cast<double>(essenceOf(player, currency))});
  refreshAttributes(player);
}

/// Their own instance gives some of each.
void gatherEssences(Player& player, const Deed& cleared) {
  constexpr int stoneInstance = 3, gathered = 100;
  // Other instances, and ids without a row, give no essence.
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[cleared.id];
  if (!instance || instance->copyType != stoneInstance) return;
  for (int currency = kFirstEssence; currency < kFirstEssence + kEssences; ++currency)
    setEssence(player, currency, essenceOf(player, currency) + gathered);
}

const Answers godStones = {
    whenDid(Deeds::clearedInstance, gatherEssences),
    onIf(asksForStone, exchangeStone),
    on(upgradeStone),
    on([](Player& player, const m_equip_upgrade_info_tos& ask) {
      player.send(
          m_equip_upgrade_info_toc{ask.item_type, stoneLevelAt(player, ask.item_type).propLevel,
                                   static_cast<double>(essenceOf(player, currencyAt(ask.item_type)))});
    }),
    whenLoggedIn([](Player& player) {
      // setEssence writes to the very map being walked. That holds because each key already
      // exists, so nothing is inserted; the amounts stay the same and are merely told again.
      for (const auto& [currency, amount] : player.kept<StoneEssences>().byCurrency)
        setEssence(player, currency, amount);
    }),
    forOwnVeteran([](Player& player) { setAllEssences(player, 1800); }),
    command("essences AMOUNT",
            [](Player& player, const Words& words) { setAllEssences(player, words.number(0)); }),
};

}  // namespace
}  // namespace practice
