// The time that a player has mined today, and the sale of ore. The veins are in missions/gathering.cpp.
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/mining_fb.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"

namespace practice {
namespace {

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
    when([](Player& player, Gathered& end) {
      constexpr int oreVein = 900001001, secondsForOre = 3;
      if (end.typeId != oreVein) return;
      player.today<m_mining_fb_info_toc>().working_time += secondsForOre;
      player.send(player.today<m_mining_fb_info_toc>());
    }),
};

}  // namespace
}  // namespace practice
