// The bag: its list, selling, destroying, splitting, moving, tidying, buying cells, recycling and repair.
#include "gamecore/config/cells.h"
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/config/tables/pack_lattice.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/config/tables/vip_card.h"
#include "gamecore/config/tables/yueka_vip.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/provisional/items.h"
#include "gamecore/proto/shop.h"
#include "practice/items/item_use.h"
#include "practice/items/tidy.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kBagAtItsLimit = 453007, kRecycleMission = 60;

void sendBag(Player& player) {
  player.send(m_goods_inbag_list_toc{.bagid = kBag, .goods = bagOf(player).goods});
}

/// Takes whole records out of the bag; refuses when one of them isn't there.
std::vector<p_goods> takeAll(Player& player, const std::vector<std::int32_t>& ids) {
  std::vector<p_goods> taken;
  // All ids are looked up before anything is taken, so one missing item leaves the bag untouched.
  // The set drops repeated ids, which would otherwise be counted and paid twice.
  for (const int id : std::set(ids.begin(), ids.end())) taken.push_back(heldItem(player, id));
  // Looks each record up anew, since taking one away shifts the others. The copies keep the full
  // count for the caller.
  for (const p_goods& one : taken)
    takeItem(player, heldItem(player, one.id), static_cast<std::int64_t>(one.num));
  return taken;
}

// Refuses a place outside the open cells, so null means just one thing: the place is open and
// empty.
p_goods* atPlace(Player& player, int position) {
  p_bag_content& bag = bagOf(player);
  require(position >= 1 && position <= cellsOf(bag), "该格子尚未开启");
  const auto one = std::ranges::find(bag.goods, position, &p_goods::position);
  return one == bag.goods.end() ? nullptr : &*one;
}

void sellGoods(Player& player, const m_shop_sale_tos& ask) {
  m_shop_sale_toc reply{.sale_goods = takeAll(player, ask.goods_ids)};
  // The price is for one item, so a stack of 4 at 250 brings 1000.
  for (const p_goods& one : reply.sale_goods)
    reply.get_silver += static_cast<std::int32_t>(rowOf(one).sellPrice * one.num);
  give(player, {boundSilver(reply.get_silver)});
  happen(player, reply);  // the shop keeps the goods to be bought back
  player.send(reply);
}

void destroyGoods(Player& player, const m_goods_destroy_tos& ask) {
  const p_goods& gone = heldItem(player, ask.id);
  // Reported while the record is still there, because the reference points into the bag.
  happen(player, Taken{item(gone.typeid_, static_cast<std::int64_t>(gone.num))});
  // Compares with the id from the request, as the reference changes its meaning while records
  // shift.
  std::erase_if(bagOf(player).goods, [&](const p_goods& one) { return one.id == ask.id; });
  player.send(m_goods_destroy_toc{.succ = true, .id = ask.id});
}

// Of a stack of 10, splitting off 3 leaves 7 under the old id and puts 3 under a new one.
void splitGoods(Player& player, const m_goods_divide_tos& ask) {
  p_goods& stack = heldItem(player, ask.id);
  // At least one item must stay behind, so neither part is ever empty.
  require(ask.num >= 1 && ask.num < stack.num, "拆分数量不正确");
  require(!atPlace(player, ask.bagposition), "该格子已有物品");
  stack.num -= ask.num;
  // Copied after the subtraction and then given its own id, count and place. Everything else, such
  // as being bound, stays the same.
  p_goods part = stack;
  part.id = player.server.characters.newItemId();
  part.num = ask.num;
  part.position = ask.bagposition;
  player.send(m_goods_divide_toc{.succ = true, .goods1 = stack, .goods2 = part});
  // Last, because adding a record may move the others and end the reference to the stack, which
  // the answer still needs.
  bagOf(player).goods.push_back(part);
}

void swapGoods(Player& player, const m_goods_swap_tos& ask) {
  require(ask.bagid2 == kBag, Error::badRequest);
  // Both are found before either moves. Without an item at the target this is a plain move, and
  // the client gets an empty record for the second.
  p_goods &moved = heldItem(player, ask.id1), *other = atPlace(player, ask.position2);
  if (other) other->position = moved.position;
  moved.position = ask.position2;
  player.send(m_goods_swap_toc{.succ = true, .goods1 = moved, .goods2 = other ? *other : p_goods()});
}

void tidyBag(Player& player, const m_goods_tidy_tos&) {
  tidy(bagOf(player).goods);
  // Sends the whole list, since tidying can touch any record.
  player.send(m_goods_tidy_toc{.bagid = kBag, .goods = bagOf(player).goods});
}

void extendBag(Player& player, const m_item_extend_bag_tos& ask) {
  p_bag_content& bag = bagOf(player);
  require(ask.extend_num >= 1, Error::badRequest);
  std::int64_t price = 0;
  // Each row prices five cells: with 48 open, four more are cells 49 and 50 from row 10, then 51
  // and 52 from row 11. A cell without a row is past the limit and refuses the whole purchase.
  for (int cell = bag.grid_number + 1; cell <= bag.grid_number + ask.extend_num; cell++)
    price += found(gameconfig::packLattice[(cell + 4) / 5], kBagAtItsLimit).need_gold;
  // Paid before the cells open, so a refused payment leaves the bag as it was.
  pay(player, {gold(price)});
  bag.grid_number = static_cast<std::int16_t>(bag.grid_number + ask.extend_num);
  player.send(m_item_extend_bag_toc{.bagid = kBag, .grid_number = bag.grid_number});
}

/// In per cent, by VIP level and privilege card.
struct RecyclingBonus {
  int coins = 0, experience = 0;
};
// Coins depend on the VIP level alone. Experience adds 2 per level to the card's rate: level 4
// with a card of 10 makes 18. A missing row or card counts as 0.
RecyclingBonus recyclingBonusOf(Player& player) {
  const SuperVipVoRow* vip = gameconfig::superVipVO[player.vip()];
  const auto& card = gameconfig::cardsOfTier[player.role().attr.yueka_vip];
  return {vip ? vip->recycle_money : 0,
          2 * player.vip() + (card.empty() ? 0 : card.front()->recycle_extra_exp_rate)};
}

/// "item|count", or points as "0|score|amount".
Things recycleReward(const EquipRecycleRow& row, const RecyclingBonus& bonus) {
  // The bonus comes on top of the full amount: 200 silver at 15 per cent gives 230.
  Things reward = {boundSilver(row.silver * (100 + bonus.coins) / 100),
                   experience(row.exp * (100 + bonus.experience) / 100)};
  // The number of values decides: two are an item, three are points, and anything else adds
  // nothing.
  const std::vector<std::int64_t> cell = gameconfig::numbers(row.reward);
  if (cell.size() == 2) reward.push_back(item(static_cast<int>(cell[0]), cell[1]));
  if (cell.size() == 3) reward.push_back(score(static_cast<int>(cell[1]), cell[2]));
  return reward;
}

// Takes the equipment only after every check and the question about lost experience, then gives
// the rewards as sums.
void recycleGoods(Player& player, const m_equip_recycle_do_tos& ask) {
  require(!ask.equipids.empty(), "没有可回收的装备");
  // Every piece must have a recycling row, so the lookup by type further down can't fail.
  for (const int id : ask.equipids)
    require(gameconfig::equipRecycle[heldItem(player, id).typeid_], "该物品不能回收");
  const p_role_attr& attr = player.role().attr;
  // Experience is full at three times what the next level needs: at 1000, from 3000 on. Where
  // next_level_exp is 0 it never counts as full.
  const bool storeIsFull = attr.next_level_exp > 0 && attr.exp >= 3 * attr.next_level_exp;
  // Without is_force nothing is taken yet, and the client only learns that the experience would be
  // lost.
  if (storeIsFull && !ask.is_force)
    return player.send(m_equip_recycle_do_toc{.is_full = true, .is_auto = ask.is_auto});

  const RecyclingBonus bonus = recyclingBonusOf(player);
  const std::vector<p_goods> recycled = takeAll(player, ask.equipids);
  // When forced with a full store, only the experience is left out, and the other rewards are
  // still given.
  const auto isLost = [&](const Thing& thing) {
    return storeIsFull && thing.kind == Thing::Kind::attribute && thing.id == Change::exp;
  };
  // Adds up by kind and id, so that ten pieces give one sum of silver and not ten small ones.
  std::map<std::pair<Thing::Kind, int>, std::int64_t> sums;
  for (const p_goods& one : recycled)
    for (const Thing& thing : recycleReward(gameconfig::equipRecycle.at(one.typeid_), bonus))
      if (!isLost(thing)) sums[{thing.kind, thing.id}] += thing.num * static_cast<std::int64_t>(one.num);
  for (const auto& [what, num] : sums)
    if (num > 0) give(player, {{what.first, what.second, num}});
  player.send(m_equip_recycle_do_toc{
      .vip_rate = bonus.experience, .is_auto = ask.is_auto, .equip_list = ask.equipids});
  // Counts records, not the items within a stack.
  did(player, Deeds::recycled, std::ssize(recycled));
}

void repairEquipment(Player& player, const m_equip_fix_tos& ask) {
  // The discount is in ten-thousandths: 2000 leaves a share of 0.8. It applies to holders of a
  // card only.
  const double share = player.role().attr.yueka_vip > 0
                           ? 1 - gameconfig::firstRow(gameconfig::vip).fix_equip_discount / 1e4
                           : 1;
  // Points into the worn list or the bag, so neither may gain or lose a record before the repair
  // below.
  std::vector<p_goods*> pieces;
  double price = 0;
  for (p_goods& one : ask.fix_type ? worn(player) : bagOf(player).goods) {
    // An equip_id of 0 means every damaged piece. Items without endurance have 0 of 0 and are
    // skipped here, which also keeps the division below from dividing by zero.
    if (one.current_endurance >= one.endurance || (ask.equip_id != 0 && ask.equip_id != one.id)) continue;
    pieces.push_back(&one);
    // Rounded up for each piece: a price of 55 with 60 of 100 endurance missing costs 26.4 at a
    // share of 0.8, so 27.
    price +=
        std::ceil(share * rowOf(one).sellPrice * (one.endurance - one.current_endurance) / one.endurance);
  }
  require(!pieces.empty(), "没有需要维修的装备");
  // The pieces are mended only after the payment.
  pay(player, {anyGold(static_cast<std::int64_t>(price))});
  m_equip_fix_toc reply{.succ = true};
  for (p_goods* piece : pieces) {
    piece->current_endurance = piece->endurance;
    reply.equip_list.push_back({piece->id, piece->endurance, piece->endurance});
  }
  player.send(reply);
}

/// Outgrown equipment, some of it worn out, and a few things to try the bag with.
void furnishBag(Player& player) {
  for (const int typeId : {1011002, 1011003, 1012002, 1031002, 1041001, 1051001, 1061001, 1013003}) {
    p_goods piece = newItem(player, typeId, 1);
    // Even type ids are the worn ones: 1011002 starts at 40, 1011003 at full endurance.
    if (typeId % 2 == 0) piece.current_endurance = 40;
    putInBag(player, piece);
  }
  for (const auto& [typeId, num] : {std::pair(21000201, 12),
                                    {22800101, 3},
                                    {20300002, 2},
                                    {1110024, 5},
                                    {2000421, 2},
                                    {2450102, 1},
                                    {1261320, 1},
                                    {29600001, 1}})
    putInBag(player, newItem(player, typeId, num));
}

const Answers bagRules = {
    whenEntered(sendBag),
    on([](Player& player, const m_goods_inbag_list_tos& ask) {
      // Any other bag is answered with an empty list under the id that was asked for.
      ask.bagid == kBag ? sendBag(player) : player.send(m_goods_inbag_list_toc{.bagid = ask.bagid});
    }),
    on(sellGoods),
    on(destroyGoods, refusedIn<m_goods_destroy_toc>),
    on(splitGoods, refusedIn<m_goods_divide_toc>),
    on(swapGoods, refusedIn<m_goods_swap_toc>),
    on(tidyBag),
    on(extendBag, refusedIn<m_item_extend_bag_toc>),
    on(recycleGoods),
    on(repairEquipment, refusedIn<m_equip_fix_toc>),
    missionsCount(kRecycleMission, Deeds::recycled),
    forVeteran(furnishBag),
    command("cells COUNT",
            [](Player& player, const Words& words) {
              p_bag_content& bag = bagOf(player);
              // Only ever adds cells, up to 200: with 100 open, 150 gives 150, 500 gives 200, and
              // 50 changes nothing.
              bag.grid_number =
                  static_cast<std::int16_t>(std::clamp<int>(words.number(0), bag.grid_number, 200));
              player.send(m_goods_bag_content_toc{bag});
            }),
};

}  // namespace
}  // namespace practice
