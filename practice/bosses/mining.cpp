// What a vein yields, which depends on how long the player has mined today, and the sale of ore. The veins
// are in missions/gathering.cpp.
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/mining_fb.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/mining_fb.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kMinedVein = 900001001;

struct Miners {
  std::map<double, double> busyUntil;  // by role id
};

/// The client shows its mining panel by the state of the role.
void showMining(Player& player, bool on) {
  constexpr int stateChange = 13, gathering = 7;
  player.send(m_map_actor_change_toc{
      .actor_type = 1, .actor_id = player.id(), .changes = {{stateChange, on ? gathering : 0}}});
}

void beginMining(Player& player, Gathering& start) {
  if (start.typeId != kMinedVein) return;
  const double end = player.server.now() + start.milliseconds / 1000.0 + 1;
  if (player.map->state<Miners>().busyUntil.insert_or_assign(player.id(), end).second)
    showMining(player, true);
}

void endMining(Player& player) {
  if (player.map->state<Miners>().busyUntil.erase(player.id())) showMining(player, false);
}

/// A tired miner finds less silver and gold.
Thing oreFor(Player& miner) {
  const MiningFbRow* stamina = nullptr;  // the last row also holds beyond its time
  for (const MiningFbRow& row : gameconfig::miningFb) {
    stamina = &row;
    if (miner.today<m_mining_fb_info_toc>().working_time < row.working_time) break;
  }
  const auto& weight = found(stamina).weight;
  int luck = miner.server.roll(1, weight[1] + weight[2] + weight[3] + weight[4]);
  int ore = 1;
  while ((luck -= weight[ore]) > 0) ++ore;
  return item(stamina->item[ore]);
}

void sellOre(Player& player, const m_mining_fb_sale_tos&) {
  Things ore;
  std::int64_t price = 0;
  for (const int type : {5200041, 5200042, 5200043, 5200044}) {
    const std::int64_t count = countInBag(player, type);
    if (count > 0) ore.push_back(item(type, count));
    price += count * found(gameconfig::itemVO[type]).sellPrice;
  }
  require(!ore.empty(), "背包没有矿石!");
  trade(player, ore, {boundSilver(price)});
  player.send(m_mining_fb_sale_toc{});
}

const Answers mining = {
    on([](Player& player, const m_mining_fb_info_tos&) {
      player.send(player.today<m_mining_fb_info_toc>());
    }),
    on(sellOre),
    when(beginMining),
    whenLeaving(endMining),
    everySecond([](Player& player) {
      const auto& busy = player.map->state<Miners>().busyUntil;
      if (busy.contains(player.id()) && busy.at(player.id()) < player.server.now()) endMining(player);
    }),
    when([](Player& player, Gathered& end) {
      constexpr int secondsForOre = 3;
      if (end.typeId != kMinedVein) return;
      end.yield = {oreFor(player)};
      player.today<m_mining_fb_info_toc>().working_time += secondsForOre;
      player.send(player.today<m_mining_fb_info_toc>());
    }),
};

}  // namespace
}  // namespace practice
