// The festival's shops. Every offer can be bought once: a limited pack each day, a mystery offer until the
// next refresh.
#include "gamecore/config/tables/mystery_shop.h"
#include "gamecore/config/tables/xianshi_shop.h"
#include "gamecore/proto/discounts_shop.h"
#include "practice/commerce/money.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kLimitedShop = 1, kMysteryOffers = 4;
constexpr int kSetOnSale = 2;  // of the limited packs: those that hold as many things as they say

struct LimitedPacksBought {
  Claimed ids;
};

struct MysteryOffers {
  // Zero counts as already expired, so a player's first listing draws offers without a special
  // case.
  std::int32_t refreshTime = 0;
  std::set<int> offered;
  Claimed bought;
};

void drawMysteryOffers(Player& player) {
  // Assigning a fresh record also empties offered and bought, so goods bought in the last draw can
  // be bought again if rolled anew.
  MysteryOffers& store = player.kept<MysteryOffers>() = {player.now() + 2 * kHour};
  const int count = static_cast<int>(gameconfig::mystery_shop.size());
  // A goodsId rolled twice doesn't enlarge the set, so rolling goes on until the offers are
  // distinct. The std::min lets the loop end when the table has fewer than four rows, and an empty
  // table is never rolled on.
  while (std::ssize(store.offered) < std::min(count, kMysteryOffers))
    store.offered.insert(gameconfig::mystery_shop.begin()[player.server.roll(0, count - 1)].goodsId);
}

void listDiscounts(Player& player, std::uint8_t shop, std::uint8_t actClass) {
  m_discounts_shop_info_toc reply{shop, actClass};
  if (shop == kLimitedShop) {
    for (const XianshiShopRow& row : gameconfig::xianshi_shop)
      if (row.type == kSetOnSale)
        reply.sale_list.push_back(
            {row.goodsId, !player.today<LimitedPacksBought>().ids.contains(row.goodsId), row.goodsId});
  } else {
    const MysteryOffers& store = player.kept<MysteryOffers>();
    if (store.refreshTime <= player.now()) drawMysteryOffers(player);
    reply.refresh_time = store.refreshTime;
    for (const int id : store.offered) reply.sale_list.push_back({id, !store.bought.contains(id)});
    // Each listing leaves its own timer, so several may be waiting for one refresh. The first to
    // fire redraws and moves refreshTime two hours on; the others then find it in the future and
    // do nothing. A paid refresh outdates earlier timers in the same way.
    player.after(store.refreshTime - player.now(), [shop, actClass](Player& viewer) {
      if (viewer.kept<MysteryOffers>().refreshTime <= viewer.now()) listDiscounts(viewer, shop, actClass);
    });
  }
  player.send(reply);
}

void buyDiscount(Player& player, const m_discounts_shop_buy_tos& ask) {
  if (ask.shop_type == kLimitedShop) {
    const XianshiShopRow& row = found(gameconfig::xianshi_shop[ask.goods_id]);
    claim(player, player.today<LimitedPacksBought>().ids, row.goodsId, row.type == kSetOnSale,
          {item(row.itemId)}, {shopMoney(row.currency, row.price)});
  } else {
    const MysteryShopRow& row = found(gameconfig::mystery_shop[ask.goods_id]);
    MysteryOffers& store = player.kept<MysteryOffers>();
    // A row in the table isn't enough: the goods must be among those drawn for this player.
    claim(player, store.bought, row.goodsId, store.offered.contains(row.goodsId),
          thingsOf(player, row.itemId), {shopMoney(row.currency, row.price)});
  }
  // Listing again shows the goods as bought.
  listDiscounts(player, ask.shop_type, ask.act_type);
}

const Answers festivalShops = {
    on([](Player& player, const m_discounts_shop_info_tos& ask) {
      if (ask.is_refresh) {
        pay(player, {gold(found(gameconfig::mystery_shop[1]).refreshPrice)});
        drawMysteryOffers(player);
      }
      listDiscounts(player, ask.shop_type, ask.act_type);
    }),
    on(buyDiscount),
};

}  // namespace
}  // namespace practice
