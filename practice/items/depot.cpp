// The depot: moving items in and out, tidying, and buying rows.
#include "gamecore/proto/depot.h"

#include "gamecore/config/tables/depot_extend.h"
#include "practice/items/item_use.h"
#include "practice/items/tidy.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Gives each player a store of goods beside the bag and answers the requests that list it, move
// goods in or out, add rows and tidy it. All handlers reach the same kept content through depotOf,
// so each sees what the one before it changed. A move or an extension first checks everything that
// can refuse it, then changes the content and reports the result. Veterans start with a few goods
// already in it.
constexpr int kDepot = 6, kCellsPerRow = 5, kDepotAtItsLimit = 454007;

/// Laid out like a bag.
struct DepotContent {
  // 50 cells are ten rows of five, so the first row to be bought is the eleventh.
  p_bag_content cells = {.bag_id = kDepot, .grid_number = 50};
};

p_bag_content& depotOf(Player& player) { return player.kept<DepotContent>().cells; }

void sendDepot(Player& player, const m_depot_info_tos&) {
  player.send(m_depot_info_toc{.depot_num = depotOf(player).grid_number, .goods_lst = depotOf(player).goods});
}

void moveAcross(Player& player, const m_depot_swap_tos& ask) {
  // The target decides the direction: 6 stores, and any other number takes out into the bag.
  const bool storing = ask.tbagid == kDepot;
  p_bag_content &from = storing ? bagOf(player) : depotOf(player),
                &to = storing ? depotOf(player) : bagOf(player);
  const auto goods = std::ranges::find(from.goods, ask.goodsid, &p_goods::id);
  require(goods != from.goods.end(), "没有这件物品");
  // Two quick requests name the same place, so the first free one is taken whatever they say.
  const std::int16_t place = freePlace(to);
  // Places count from 1; freePlace answers 0 when nothing is free.
  require(place != 0, storing ? "仓库已满" : "背包已满");

  // Both copies are made before the erase, which invalidates the iterator. The first keeps the old
  // place with the number 0, the second carries the new place.
  m_depot_swap_toc reply{.goods1 = *goods, .goods2 = *goods};
  reply.goods1.num = 0;
  reply.goods2.bagid = static_cast<std::uint8_t>(to.bag_id);
  reply.goods2.position = place;
  from.goods.erase(goods);
  to.goods.push_back(reply.goods2);
  player.send(reply);
}

void extendDepot(Player& player, const m_depot_extend_tos& ask) {
  p_bag_content& depot = depotOf(player);
  // new_row is the total wanted, not the number of rows to add.
  require(ask.new_row > depot.grid_number / kCellsPerRow, Error::badRequest);
  std::int64_t price = 0;
  // From 50 cells to row 12 this adds the prices of rows 11 and 12. A row that the table lacks
  // refuses the request before payment.
  for (int row = depot.grid_number / kCellsPerRow + 1; row <= ask.new_row; row++)
    price += found(gameconfig::depotExtend[row], kDepotAtItsLimit).needGold;
  pay(player, {gold(price)});
  depot.grid_number = static_cast<std::int16_t>(ask.new_row * kCellsPerRow);
  player.send(m_depot_extend_toc{.depot_num = depot.grid_number});
}

void furnishDepot(Player& player) {
  for (const auto& [typeId, num] :
       {std::pair(5200043, 36), {1011008, 1}, {550005, 4}, {21000202, 6}, {20300003, 3}, {1031002, 1}}) {
    p_goods goods = newItem(player, typeId, num);
    goods.bagid = kDepot;
    // Each piece must be in the list before the next asks for a place, or both would get the same
    // one.
    goods.position = freePlace(depotOf(player));
    depotOf(player).goods.push_back(goods);
  }
}

const Answers depotRules = {
    on(sendDepot),
    on(moveAcross),
    on(extendDepot, refusedIn<m_depot_extend_toc>),
    on([](Player& player, const m_depot_tidy_tos&) {
      tidy(depotOf(player).goods);
      player.send(m_depot_tidy_toc{.goods_list = depotOf(player).goods});
    }),
    forVeteran(furnishDepot),
};

}  // namespace
}  // namespace practice
