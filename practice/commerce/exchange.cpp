// The NPC exchange for coins, gem score, treasure score, rune fragments and war merit. Other categories of
// the table are answered by their features, with `onIf`.
#include "gamecore/proto/exchange.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Trades what a player owns for the items of an exchange table. A request finds its offer, passes
// the checks on amount and level, and then goes one of three ways: war merit offers are claimed
// against a balance that isn't spent, a cost that includes a piece of equipment goes through
// exchangePiece, and the rest is a plain trade. What a player took today is counted per offer in
// ExchangesTaken and limits the offers that have dailyTimes. Offers of the "6_" categories are
// also written to a log that the whole server shares.
constexpr int kTreasureScore = 2, kWarMerit = 3, kGemScore = 27;
constexpr int kExchangeClosed = 464001, kNoExchangesLeft = 464004;

struct ExchangesTaken {
  std::map<int, int> byOffer;
};

struct MeritRewards {
  Claimed claimed;
};

struct TreasureExchangeLog {
  std::vector<p_hunt_history> entries;  // the latest last
};

// An offer not yet taken today starts at 0, so with dailyTimes 5 and 2 taken the result is 3.
// Unlimited offers are counted too and have dailyTimes 0, so callers test dailyTimes before they
// use the result.
int exchangesLeft(Player& player, const NpcExchangeRow& offer) {
  return offer.dailyTimes - player.today<ExchangesTaken>().byOffer[offer.exchangeId];
}

void sendExchangesLeft(Player& player, std::string_view category) {
  m_exchange_npc_info_toc reply{.module_id = std::string(category)};
  for (const NpcExchangeRow* offer : gameconfig::npcExchangeConfig[category])
    if (offer->dailyTimes > 0) reply.deal_list.push_back({offer->exchangeId, exchangesLeft(player, *offer)});
  player.send(reply);
}

void sendExchangeLog(Player& player, int id) {
  player.send(m_exchange_npc_log_toc{id, player.server.shared().kept<TreasureExchangeLog>().entries});
}

void sendMeritRewards(Player& player) {
  const Claimed& claimed = player.kept<MeritRewards>().claimed;
  player.send(m_exchange_4v4_log_toc{{claimed.begin(), claimed.end()}});
}

// Things that don't stack carry values of their own, such as luck and zhuling, so it matters which
// one is given.
bool isPiece(const Thing& thing) { return thing.kind == Thing::Kind::item && !stacks(thing.id); }

// A deduct1 of three numbers is a score type in the middle and its amount at the end. With fewer,
// the first number picks the currency: 27 and 50 cost 50 gem score. Only the treasure score is
// multiplied by offer.num.
Things costOfExchange(const NpcExchangeRow& offer) {
  const auto main = gameconfig::numbers(offer.deduct1), equipment = gameconfig::numbers(offer.deduct2);
  Things cost;
  if (main.size() == 3)
    cost = {score(static_cast<int>(main[1]), main[2])};
  else if (main.at(0) == 3)
    cost = {anySilver(main.at(1))};
  else if (main.at(0) == 6)
    cost = {score(kTreasureScore, main.at(1) * offer.num)};
  else if (main.at(0) == kGemScore)
    cost = {score(kGemScore, main.at(1))};
  else
    refuse(kExchangeClosed);
  // An optional second cost, as item id and count in the last two of three numbers.
  if (equipment.size() == 3) cost.push_back(item(static_cast<int>(equipment[1]), equipment[2]));
  return cost;
}

/// The new piece keeps what was done to the one that is given for it. Of two, the better one is given.
void exchangePiece(Player& player, Things cost, const NpcExchangeRow& offer, const Thing& reward) {
  // The caller has made sure that the cost holds a piece, so the result is used without a check.
  const auto piece = std::ranges::find_if(cost, isPiece);
  std::vector<p_goods> given = bagOf(player).goods;
  std::erase_if(given, [&](const p_goods& one) { return one.typeid_ != piece->id; });
  require(!given.empty(), Error::material, piece->id);
  // Luck decides first, then zhuling, then reinforce_result: luck 2 with zhuling 0 beats luck 1
  // with zhuling 9.
  const p_goods old = *std::ranges::max_element(
      given, {}, [](const p_goods& one) { return std::tuple(one.luck, one.zhuling, one.reinforce_result); });
  p_goods made = newItem(player, reward.id, 1);
  made.bind = old.bind || offer.bind;
  made.reinforce_result = old.reinforce_result;
  made.zhuling = old.zhuling;
  made.luck = old.luck;
  // Asked before anything is paid, and with the old piece counted as leaving, so a full bag alone
  // doesn't stop the swap.
  require(fitInBag(player, {made}, {old}), Error::bagFull);

  // The piece leaves the cost so that pay handles only the rest. It is then taken by its own id,
  // which makes sure that the one whose values were copied is the one that goes.
  cost.erase(piece);
  pay(player, cost);
  takeItem(player, found(inBag(player, old.id)), 1);
  deliver(player, std::move(made));
  did(player, Deeds::gainedItem, 1, reward.id);
}

void exchangeOffer(Player& player, const m_exchange_npc_deal_tos& ask) {
  const NpcExchangeRow& offer = found(gameconfig::npcExchange[ask.deal_id]);
  // A negative amount would also lower today's count further down.
  require(ask.deal_amount >= 1 && ask.deal_amount <= 99, Error::badRequest);
  requireLevel(player, offer.level, offer.jingjie);
  const auto given = gameconfig::numbers(offer.reward1);
  const Things reward = {item(static_cast<int>(given.at(0)), given.at(1))};

  if (offer.moduleId == "21_1") {
    // The number in deduct1 is a threshold here: whoever owns at least that much war merit may
    // claim, and keeps it.
    const bool earned = owned(player, score(kWarMerit, 0)) >= gameconfig::numbers(offer.deduct1).at(1);
    claim(player, player.kept<MeritRewards>().claimed, offer.exchangeId, earned, reward);
    player.send(m_exchange_4v4_log_update_toc{offer.exchangeId});
  } else {
    // dailyTimes 0 means no limit. With 5 a day and 3 taken, an amount of 2 passes and 3 is
    // refused.
    require(offer.dailyTimes == 0 || exchangesLeft(player, offer) >= ask.deal_amount, kNoExchangesLeft);
    const Things cost = times(costOfExchange(offer), ask.deal_amount);
    if (std::ranges::any_of(cost, isPiece)) {
      // exchangePiece carries the values of one old piece over to one new piece, so it can't serve
      // a larger amount.
      require(ask.deal_amount == 1, Error::badRequest);
      exchangePiece(player, cost, offer, reward[0]);
    } else {
      trade(player, cost, times(reward, ask.deal_amount));
    }
    player.today<ExchangesTaken>().byOffer[offer.exchangeId] += ask.deal_amount;
  }
  player.send(m_exchange_npc_deal_toc{ask.deal_id, ask.deal_amount});
  if (offer.dailyTimes > 0) sendExchangesLeft(player, offer.moduleId);

  if (!offer.moduleId.starts_with("6_")) return;
  auto& log = player.server.shared().kept<TreasureExchangeLog>().entries;
  log.push_back({player.id(), reward[0].id, static_cast<std::int16_t>(ask.deal_amount), player.name()});
  // One entry is added per exchange, so removing one is enough to stay at 30.
  if (log.size() > 30) log.erase(log.begin());
  sendExchangeLog(player, 1);
}

const Answers exchangeAnswers = {
    on(exchangeOffer),
    on([](Player& player, const m_exchange_npc_info_tos& ask) { sendExchangesLeft(player, ask.module_id); }),
    on([](Player& player, const m_exchange_npc_log_tos& ask) { sendExchangeLog(player, ask.deal_log_id); }),
    on([](Player& player, const m_exchange_4v4_log_tos&) { sendMeritRewards(player); }),
    whenLoggedIn(sendMeritRewards),
    forVeteran([](Player& player) { give(player, {score(kGemScore, 320)}); }),
    whenNewDay([](Player& player) { sendExchangesLeft(player, "6_9"); }),
};

}  // namespace
}  // namespace practice
