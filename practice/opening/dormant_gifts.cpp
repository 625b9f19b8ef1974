// The dormant gifts of a new server: packs, the castellan's suit, the gifts for everybody, earnings while
// away.
#include "gamecore/config/cells.h"
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/merge_server_gift_vo.h"
#include "gamecore/config/tables/offline.h"
#include "gamecore/config/tables/open_server_gift_vo.h"
#include "gamecore/config/tables/quanminfuli.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/proto/org_activity.h"
#include "gamecore/proto/provisional/opening.h"
#include "gamecore/proto/shop.h"
#include "practice/items/loot.h"
#include "practice/opening/opening_days.h"

namespace practice {
namespace {

// Sells packs by class, hands out a daily suit piece, gives server-wide gifts with a limited
// number of takers, and keeps earnings for time away. Purchases and gifts are recorded for the
// player, while the takers of a gift are counted in the server's shared state. For earnings the
// kept protocol messages are themselves the stored state: the away command fills them, and the
// claim handlers empty them and send them back. The number of pieces in the depot is mirrored in
// the earnings message and has to be updated with it.
struct OpeningPacks {
  Claimed bought, forEverybody;
};
// Read through today, unlike the other claims here, so it limits pieces by the day.
struct CastellanPiece {
  Claimed taken;
};
struct ServerGiftClaims {
  std::map<int, int> count;
};

// Takes the column of the player's class: category 1 reads goodsId1. The category has to be 1 to
// 3, as the index isn't checked.
template <class Row>
int ofClass(Player& player, const Row& row) {
  return std::array{row.goodsId1, row.goodsId2, row.goodsId3}[player.category() - 1];
}

void sendPacks(Player& player, int tier) {
  m_shop_hook_shop_toc reply{.shop_id = 4001, .group = tier};
  for (const auto* pack : gameconfig::openServerGiftVO2[tier]) {
    // The two arrays run in parallel. The number is 1 while the pack can still be bought and 0
    // afterwards; the class's goods id is also the key that buyOpeningPack records.
    reply.buy_id_array.push_back(ofClass(player, *pack));
    reply.buy_num_array.push_back(!player.kept<OpeningPacks>().bought.contains(ofClass(player, *pack)));
  }
  player.send(reply);
}

void buyOpeningPack(Player& player, const m_shop_hook_shop_tos& ask) {
  const Shop2Row& offer = found(gameconfig::shop2[ask.id]);
  // The shop test keeps rows of other shops in the same table from being bought through this
  // request.
  claim(player, player.kept<OpeningPacks>().bought, ask.id, offer.shopId == 4001, {item(offer.typeId)},
        {gold(offer.price)});
  sendPacks(player, ask.level);
}

void takeSuitPiece(Player& player, const m_merge_shop_buy_tos& ask) {
  const auto row =
      std::ranges::find(gameconfig::mergeServerGiftVO, ask.gift_id, &MergeServerGiftVORow::giftId);
  require(row != gameconfig::mergeServerGiftVO.end(), Error::noSuchRow);
  // The fixed key 1 stands for the day's piece whichever gift it is, so after one piece another
  // gift is refused as well.
  claim(player, player.today<CastellanPiece>().taken, 1, true, {item(ofClass(player, *row))});
  player.send(m_merge_shop_buy_toc{0, ask.gift_id});
}

m_org_activity_info_toc serverGiftsOf(Player& player) {
  m_org_activity_info_toc info;
  // The highest VIP level among those online now. It is worked out anew for each call and can fall
  // when that player leaves.
  for (Player* other : player.server.online()) info.max_vip_lv = std::max(info.max_vip_lv, other->vip());
  for (const QuanminfuliRow& row : gameconfig::quanminfuli)
    info.datas.push_back(
        {static_cast<std::int16_t>(row.activity_id), info.max_vip_lv >= row.vipLevel,
         player.kept<OpeningPacks>().forEverybody.contains(row.activity_id),
         static_cast<std::int16_t>(player.server.shared().kept<ServerGiftClaims>().count[row.activity_id])});
  return info;
}

void claimServerGift(Player& player, const m_org_activity_fetch_tos& ask) {
  const QuanminfuliRow& row = found(gameconfig::quanminfuli[ask.activity_id]);
  // Shared by the whole server: with a max of 100, the player who finds 100 already taken is
  // refused even if he hasn't claimed it himself.
  int& taken = player.server.shared().kept<ServerGiftClaims>().count[row.activity_id];
  claim(player, player.kept<OpeningPacks>().forEverybody, row.activity_id,
        serverGiftsOf(player).max_vip_lv >= row.vipLevel && taken < row.max,
        {experience(row.exp), boundSilver(row.silver), boundGold(row.gold)});
  ++taken;
  player.send(m_org_activity_fetch_toc{});
  player.send(serverGiftsOf(player));
}

// --- Earnings while away; the command "away" stands for an absence ---

void earnWhileAway(Player& player, const Words& words) {
  const OfflineRow& row = gameconfig::firstRow(gameconfig::offline);
  auto& earned = player.kept<m_offline_earnings_toc>();
  auto& depot = player.kept<m_offline_depot_info_toc>();
  earned.offline_time += words.number(0) * kHour;
  // Worked out from the whole unclaimed time and not added up: 2 hours and then 3 more give the
  // experience of 5 hours.
  earned.offline_exp = static_cast<double>(earned.offline_time) * row.exp;
  // Settings that were never made are 0 and become 1; a higher choice is kept.
  earned.pick_level_num = std::max(1, earned.pick_level_num);
  earned.pick_grade_num = std::max(1, earned.pick_grade_num);
  depot.depot_num = 40;
  for (int hour = 0; hour < words.number(0); ++hour)
    for (const int type : dropsFor(player, row.drop)) {
      // Tested before both lists grow, so a full depot adds to neither. The break leaves just this
      // hour's drops; later hours are still rolled but find the depot full.
      if (std::ssize(depot.goods_lst) == depot.depot_num) break;
      earned.ids.push_back(type);
      depot.goods_lst.push_back(newItem(player, type, 1));
    }
  earned.get_equip_num = static_cast<int>(depot.goods_lst.size());
  player.send(earned);
}

void claimExpWhileAway(Player& player, const m_offline_hang_fetch_tos& ask) {
  auto& earned = player.kept<m_offline_earnings_toc>();
  const bool triple = ask.type == 3;
  // Triple experience costs gold in proportion to the time: a rate of 50 and a time of 7200 make
  // 360000 / 10000 = 36. Other types pay nothing and get it once. The multiplication is done in 64
  // bits, as the product can outgrow an int.
  trade(player,
        {anyGold(triple ? std::int64_t{gameconfig::firstRow(gameconfig::offline).gold} * earned.offline_time /
                              10000
                        : 0)},
        {experience(static_cast<std::int64_t>(earned.offline_exp) * (triple ? 3 : 1))});
  // Emptied after the trade, so a trade that throws leaves the earnings to be claimed again. The
  // pieces in the depot stay.
  earned.offline_exp = earned.offline_time = 0;
  earned.ids.clear();
  player.send(earned);
}

void takeFromOfflineDepot(Player& player, const m_offline_depot_fetch_tos& ask) {
  auto& stored = player.kept<m_offline_depot_info_toc>().goods_lst;
  const auto asked = [&](const p_goods& piece) { return std::ranges::count(ask.goodsid, piece.id) > 0; };
  m_offline_depot_fetch_toc reply;
  // Copied out before the depot is touched, as the reply and the trade both need the pieces. Ids
  // that aren't in the depot are passed over.
  std::ranges::copy_if(stored, std::back_inserter(reply.goods), asked);
  Things pieces;
  for (const p_goods& piece : reply.goods) pieces.push_back(item(piece.typeid_));
  trade(player, {}, pieces);
  // Removed once the trade has gone through, so pieces that couldn't be handed over remain stored.
  std::erase_if(stored, asked);
  player.kept<m_offline_earnings_toc>().get_equip_num = static_cast<int>(stored.size());
  player.send(reply);
}

const Answers dormantGifts = {
    on([](Player& player, const m_shop_hook_shop_info_tos& ask) { sendPacks(player, ask.level); }),
    on(buyOpeningPack, refusedIn<m_shop_hook_shop_toc>),
    on(takeSuitPiece, refusedIn<m_merge_shop_buy_toc>),
    on([](Player& player, const m_org_activity_info_tos&) { player.send(serverGiftsOf(player)); }),
    on(claimServerGift),
    command("away HOURS", earnWhileAway),
    on(claimExpWhileAway),
    on([](Player& player, const m_offline_depot_info_tos&) {
      player.send(player.kept<m_offline_depot_info_toc>());
    }),
    on(takeFromOfflineDepot, refusedIn<m_offline_depot_fetch_toc>),
    on([](Player& player, const m_offline_hang_pick_setting_tos& ask) {
      auto& earned = player.kept<m_offline_earnings_toc>();
      // Keys count from 1 in the array's order: key 2 sets pick_level_num. A key outside 1 to 4
      // throws.
      for (const auto [key, value] : ask.setting)
        *std::array{&earned.pick_level, &earned.pick_level_num, &earned.pick_grade, &earned.pick_grade_num}
             .at(key - 1) = value;
    }),
};

}  // namespace
}  // namespace practice
