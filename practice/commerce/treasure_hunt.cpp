// The treasure hunt and its depot. A draw costs the day's free hunt, else a key, else ingots.
#include "practice/commerce/treasure_hunt.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/config/tables/xunbao.h"
#include "gamecore/proto/hunt.h"
#include "gamecore/proto/hunt_depot.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {
namespace {

// The keys are spent in the order of this array.
constexpr int kHuntKeys[] = {20000401, 20000402}, kHuntPrice = 200, kHuntScore = 2, kScorePerHunt = 10;
constexpr int kHuntClosed = 465001, kHuntDepotFull = 465007, kExpPill = 228;
constexpr std::size_t kHuntDepotSize = 1000, kHuntRecords = 30, kPoolShown = 10;

// New finds go to the back, the other way round from HuntHistory. huntTreasure relies on this to
// pick out what it has just added.
struct HuntDepot {
  std::vector<p_goods> goods;
};

/// Of a character, and of the whole server. The latest first.
struct HuntHistory {
  std::vector<p_hunt_history> finds;
};

struct FreeHunts {
  int used = 0;
};

int freeHuntsADay(Player& player) { return player.vip() >= 7 ? 1 : 0; }

// The floor matters when the VIP level drops after the free hunt was used: 0 - 1 would otherwise
// reach the client as 255 in an unsigned byte.
int freeHuntsLeft(Player& player) {
  return std::max(0, freeHuntsADay(player) - player.today<FreeHunts>().used);
}

/// The finest of the pool for the player's class and sex, one of each kind.
std::vector<int> shownPool(Player& player) {
  std::map<int, const ItemVoRow*> finest;
  // A kind seen for the first time has a null entry and takes the item at once. Later only a
  // strictly higher color replaces it, so the earlier row wins a tie.
  for (const XunbaoRow& row : gameconfig::xunbao)
    if (const ItemVoRow* item = gameconfig::itemVO[row.typeid_];
        item && isMadeFor(player, 0, *item) &&
        (!finest[item->kind] || item->color > finest[item->kind]->color))
      finest[item->kind] = item;
  // The map is ordered by kind, so a long pool is cut to the ten lowest kinds, whatever their
  // color.
  std::vector<int> types;
  for (const auto& [kind, item] : finest)
    if (types.size() < kPoolShown) types.push_back(item->typeid_);
  return types;
}

/// Something for the role or one of its heroes.
const XunbaoRow& drawTreasure(Player& player) {
  const auto suits = [&](const XunbaoRow& row) {
    const ItemVoRow& item = found(gameconfig::itemVO[row.typeid_]);
    return isMadeFor(player, 0, item) || isMadeFor(player, 1, item) || isMadeFor(player, 2, item);
  };
  // A row that suits nobody gets weight 0 instead of being skipped, because the drawn index must
  // match the position in the table. Weights 5, 0 and 15 give chances of 25%, none and 75%.
  std::vector<double> weights;
  for (const XunbaoRow& row : gameconfig::xunbao) weights.push_back(suits(row) ? row.weight_0 : 0);
  return gameconfig::xunbao
      .begin()[std::discrete_distribution<>(weights.begin(), weights.end())(player.server.dice())];
}

// One entry comes in per call, so dropping one is enough to hold the limit of 30.
void rememberFind(HuntHistory& history, const p_hunt_history& find) {
  history.finds.insert(history.finds.begin(), find);
  if (history.finds.size() > kHuntRecords) history.finds.pop_back();
}

/// Draws one find into the depot.
void findTreasure(Player& player, m_hunt_fetch_toc& reply) {
  const XunbaoRow& row = drawTreasure(player);
  const p_hunt_history find{player.id(), row.typeid_, static_cast<std::int16_t>(row.num), player.name()};
  player.kept<HuntDepot>().goods.push_back(newItem(player, row.typeid_, row.num));
  rememberFind(player.kept<HuntHistory>(), find);
  // Inserted in front so that the reply lists the latest find first, like the depot update that
  // huntTreasure sends after it.
  reply.item.insert(reply.item.begin(), row.typeid_);
  // Experience pills stay out of the server's history unless their row asks for a broadcast. Other
  // kinds are published whatever the row says.
  if (row.broadcast == 0 && found(gameconfig::itemVO[row.typeid_]).kind == kExpPill) return;
  rememberFind(player.server.shared().kept<HuntHistory>(), find);
  reply.pub_items.push_back(row.typeid_);
}

void sendHuntInfo(Player& player) {
  // The first item of the pool doubles as the special hunt below, and at(0) throws if the pool is
  // empty.
  const std::vector<int> pool = shownPool(player);
  player.send(m_hunt_info_toc{.free_times = static_cast<std::uint8_t>(freeHuntsLeft(player)),
                              .max_free_times = static_cast<std::uint8_t>(freeHuntsADay(player)),
                              .items = pool,
                              .self_history = player.kept<HuntHistory>().finds,
                              .pub_history = player.server.shared().kept<HuntHistory>().finds,
                              .special_hunt = {pool.at(0), midnight(player.now()) + kDay}});
}

// Works out the number of finds and the room for them first, then pays, then draws. The order
// keeps a player with a full depot from paying.
void huntTreasure(Player& player, const m_hunt_fetch_tos& ask) {
  auto& depot = player.kept<HuntDepot>().goods;
  require(ask.num == 1 || ask.num == 10 || ask.num == 20, Error::badRequest);
  require(player.level() >= found(gameconfig::systemOpenLevel[69]).openLevel, kHuntClosed);
  // Listeners may change the luck, so this has to come before the number of finds is used. The
  // price still follows ask.num: 10 draws at 2 finds each bring 20 finds for the price of 10.
  HuntLuck luck;
  happen(player, luck);
  const int finds = ask.num * luck.findsADraw;
  // All finds must fit, and exactly 1000 is still allowed: with 990 in the depot, 10 finds pass
  // and 20 are refused.
  require(depot.size() + finds <= kHuntDepotSize, kHuntDepotFull);

  const int free = ask.num <= freeHuntsLeft(player) ? ask.num : 0;  // all or none, as the buttons say
  std::int64_t unpaid = ask.num - free;
  Things cost;
  // Each key covers what it can of the remainder, and ingots cover the rest. 10 draws with 3 of
  // the first key and 4 of the second cost 3, 4 and 3 * 200 = 600 ingots.
  for (const int key : kHuntKeys) {
    cost.push_back(item(key, std::min(unpaid, countInBag(player, key))));
    unpaid -= cost.back().num;
  }
  cost.push_back(gold(unpaid * kHuntPrice));
  pay(player, cost);
  player.today<FreeHunts>().used += free;

  m_hunt_fetch_toc reply;
  for (int find = 0; find < finds; ++find) findTreasure(player, reply);
  player.send(reply);
  // findTreasure adds exactly one entry at the back per call, so the last `finds` entries, read
  // backwards, are the new ones. `depot` is a reference and sees them.
  player.send(m_hunt_depot_update_toc{.goods = {depot.rbegin(), depot.rbegin() + finds}});
  if (free > 0) sendHuntInfo(player);
  // Score and deed count the draws, not the finds: 10 draws give 100 points even when luck doubles
  // the finds.
  give(player, {score(kHuntScore, ask.num * kScorePerHunt)});
  did(player, Deeds::hunted, ask.num);
}

/// Removes from the depot whatever `take` has taken. False when that is nothing.
bool takeFromHuntDepot(Player& player, const std::function<bool(const p_goods&)>& take) {
  m_hunt_depot_update_toc update;
  // `take` may hand out goods as it decides. It runs once per entry, and returning true is what
  // removes the entry.
  std::erase_if(player.kept<HuntDepot>().goods, [&](const p_goods& goods) {
    if (!take(goods)) return false;
    update.del_list.push_back(goods.id);
    return true;
  });
  if (!update.del_list.empty()) player.send(update);
  return !update.del_list.empty();
}

void fetchFinds(Player& player, const m_hunt_depot_fetch_tos& ask) {
  const auto take = [&](const p_goods& goods) {
    return std::ranges::count(ask.goodsid, goods.id) > 0 && giveGoods(player, goods);
  };
  // One moved item is enough for success, even if others did not fit. The error code matters only
  // when nothing has moved.
  require(takeFromHuntDepot(player, take), freePlaces(player) == 0 ? Error::bagFull : Error::badRequest);
  player.send(m_hunt_depot_fetch_toc{});
}

// Moves whatever fits. If something remains, the answer is a full bag, but the moved goods stay
// with the player and the depot update has already gone out.
void fetchAllFinds(Player& player, const m_hunt_depot_fetchall_tos&) {
  takeFromHuntDepot(player, [&](const p_goods& goods) { return giveGoods(player, goods); });
  require(player.kept<HuntDepot>().goods.empty(), Error::bagFull);
  player.send(m_hunt_depot_fetchall_toc{});
}

void useFoundPills(Player& player, const m_hunt_depot_use_tos&) {
  std::int64_t exp = 0;
  const auto use = [&](const p_goods& goods) {
    const ItemVoRow& row = found(gameconfig::itemVO[goods.typeid_]);
    // The experience of a pill is the first number in its description: 5000 there and a stack of 3
    // add 15000.
    if (row.kind == kExpPill) exp += gameconfig::numbers(row.describe).at(0) * std::llround(goods.num);
    return row.kind == kExpPill;
  };
  require(takeFromHuntDepot(player, use), "仓库中没有经验丹");
  give(player, {experience(exp)});
  // Only the number shown is capped to 32 bits; the experience given above is the full sum.
  player.send(
      m_hunt_depot_use_toc{.add_exp = static_cast<std::int32_t>(std::min<std::int64_t>(exp, INT32_MAX))});
}

const Answers huntAnswers = {
    on([](Player& player, const m_hunt_info_tos&) { sendHuntInfo(player); }),
    on(huntTreasure, refusedIn<m_hunt_fetch_toc>),
    on([](Player& player, const m_hunt_depot_info_tos&) {
      player.send(
          m_hunt_depot_info_toc{.depot_num = kHuntDepotSize, .goods_lst = player.kept<HuntDepot>().goods});
    }),
    on(fetchFinds),
    on(fetchAllFinds),
    on(useFoundPills),
    whenNewDay([](Player& player) {
      if (freeHuntsADay(player) > 0) sendHuntInfo(player);
    }),
    forVeteran([](Player& player) {
      // findTreasure needs a reply to fill. These twelve finds cost nothing and are not announced
      // to the client, though they do enter the histories.
      m_hunt_fetch_toc unsent;
      for (int draw = 0; draw < 12; ++draw) findTreasure(player, unsent);
    }),
};

}  // namespace
}  // namespace practice
