// The shops of the table shop2, and buying back. The rush shops run while the command "rush"
// has switched them on.
#include "gamecore/proto/shop.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/constants.h"
#include "gamecore/proto/item.h"
#include "practice/commerce/money.h"
#include "practice/hud/icons.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Goods without a daily limit report kUnlimited as what is left, so 9999 is also the most that one
// purchase of them can take.
constexpr int kFreeShop = 99901, kFirstRushShop = 9001, kShowcaseShop = 1011, kUnlimited = 9999;
constexpr int kShopClosed = 463001, kSoldOut = 463007, kNoSuchGoods = 463011;

struct ShopPurchases {
  std::map<int, int> byGoods;
};

// At most eight stacks, which buyBack finds by their id.
struct SoldToShop {
  std::vector<p_goods> goods;  // the latest first
};

// The end is a moment on the clock of player.now(). A shop that was never started reads as 0 and
// therefore counts as closed.
struct RushShops {
  std::map<int, std::int32_t> endByShop;
};

bool isRushShop(int shopId) { return shopId >= kFirstRushShop && shopId <= kFirstRushShop + 2; }

int rushSecondsLeft(Player& player, int shopId) {
  return std::max(0, player.kept<RushShops>().endByShop[shopId] - player.now());
}

/// 0: no limit.
int dailyLimitOf(const Shop2Row& offer) {
  constexpr int rebirthPotion = 20010007, greatRebirthPotion = 20010008;
  // The shop decides before the goods do: a rebirth potion offered in a rush shop is limited to 1
  // a day, not 10.
  if (isRushShop(offer.shopId) || offer.shopId == kShowcaseShop) return 1;
  if (offer.goodsId == GameConstants::highNeiGongYu || offer.goodsId == greatRebirthPotion) return 3;
  return offer.goodsId == rebirthPotion ? 10 : 0;
}

// Counts by goodsId, the key that buyFromShop raises after a purchase. With a limit of 3 and 2
// bought today, 1 is left.
int leftToday(Player& player, const Shop2Row& offer) {
  const int daily = dailyLimitOf(offer);
  return daily == 0 ? kUnlimited : daily - player.today<ShopPurchases>().byGoods[offer.goodsId];
}

void listShop(Player& player, const m_shop_items_tos& ask) {
  m_shop_items_toc reply{.shop_id = ask.shop_id};
  for (const Shop2Row* offer : gameconfig::shopIds[ask.shop_id]) {
    // The three lists run in parallel, so each offer must add exactly one entry to each of them.
    reply.sale_list.push_back(offer->goodsId);
    reply.amount_list.push_back(static_cast<std::int16_t>(leftToday(player, *offer)));
    reply.time_list.push_back(isRushShop(ask.shop_id) ? rushSecondsLeft(player, ask.shop_id) : 0);
  }
  player.send(reply);
}

// All checks of a table offer come before the trade, and the daily count rises only after it, so a
// purchase that a check turns down uses up none of the limit.
void buyFromShop(Player& player, const m_shop_buy_tos& ask) {
  require(ask.buy_num > 0, Error::badRequest);
  int typeId = ask.buy_itemid;
  if (ask.shop_id == kFreeShop) {
    // Here buy_itemid is an item type, not a goods id. The cost is empty and no daily limit is
    // read or counted.
    trade(player, {}, {item(found(gameconfig::itemVO[typeId]).typeid_, ask.buy_num)});
  } else {
    const Shop2Row& offer = found(gameconfig::shop2[ask.buy_itemid], kNoSuchGoods);
    // The goods id alone finds the row, so the shop named in the request has to be compared with
    // it.
    require(offer.shopId == ask.shop_id, kNoSuchGoods);
    require(!isRushShop(offer.shopId) || rushSecondsLeft(player, offer.shopId) > 0, kShopClosed);
    require(ask.buy_num <= leftToday(player, offer), kSoldOut);
    // From here on typeId is the item type of the offer. The trade, the deed, the reply and the
    // automatic use all need it in place of the goods id.
    typeId = offer.typeId;
    // -1 means that no use follows. Otherwise the whole number must still be usable today, because
    // all of it is used at once below: 5 pieces with 3 uses left are refused before anything is
    // paid.
    const int uses = ask.is_auto_use ? usesLeft(player, found(gameconfig::itemVO[typeId])) : -1;
    require(uses == -1 || ask.buy_num <= uses, Error::doneToday);
    const std::int64_t price = gameconfig::priceOf(offer, ask.buy_num);
    const Things cost = {shopMoney(offer.currency, price)};
    trade(player, cost, {offer.isBind ? boundItem(typeId, ask.buy_num) : item(typeId, ask.buy_num)});
    player.today<ShopPurchases>().byGoods[offer.goodsId] += ask.buy_num;
  }
  did(player, Deeds::bought, ask.buy_num, typeId);
  player.send(m_shop_buy_toc{
      .buy_itemid = ask.buy_itemid, .typeid_ = typeId, .buy_num = ask.buy_num, .shop_id = ask.shop_id});

  if (!ask.is_auto_use) return;
  // A bound stack is tried first. The return ends the search, so the pieces are used from one
  // stack only; without a stack nothing more happens.
  for (const bool bound : {true, false})
    if (const p_goods* stack = stackFor(player, typeId, bound))
      return player.ask(m_item_use_tos{.itemid = stack->id, .usenum = ask.buy_num});
}

void refuseShopBuy(Player& player, const m_shop_buy_tos& ask, const Refusal& refusal) {
  player.send(m_shop_buy_toc{.err_code = refusal.code, .buy_itemid = ask.buy_itemid, .shop_id = ask.shop_id});
}

std::int64_t saleValue(const p_goods& goods) {
  // Rounds after multiplying, so fractions of a price add up: 3 pieces at 0.5 are worth 2, not 3.
  return std::llround(found(gameconfig::itemVO[goods.typeid_]).sellPrice * goods.num);
}

void rememberSale(Player& player, const m_shop_sale_toc& sale) {
  auto& sold = player.kept<SoldToShop>().goods;
  // The reversed range puts the last item of the sale in front. Selling A and B while C is
  // remembered gives B, A, C, and the resize then drops the oldest.
  sold.insert(sold.begin(), sale.sale_goods.rbegin(), sale.sale_goods.rend());
  if (sold.size() > 8) sold.resize(8);
}

// Costs twice the sale value: goods worth 50 come back for 100. Room in the bag is checked before
// paying. The entry is erased last, since the price and the delivery still read it through the
// iterator.
void buyBack(Player& player, const m_shop_repo_tos& ask) {
  auto& sold = player.kept<SoldToShop>().goods;
  const auto goods = std::ranges::find(sold, ask.goods_id, &p_goods::id);
  require(goods != sold.end(), kNoSuchGoods);
  require(fitInBag(player, {*goods}), Error::bagFull);
  pay(player, {silver(2 * saleValue(*goods))});
  deliver(player, *goods);
  sold.erase(goods);
  player.send(m_shop_repo_toc{});
}

void switchRushIcons(Player& player) {
  for (int edition = 0; edition < 3; ++edition)
    switchIcon(player, ActIconConstant::ICON_XIANSHIQIANGGOU + edition,
               rushSecondsLeft(player, kFirstRushShop + edition) > 0);
}

void startRush(Player& player, int edition) {
  // Editions count from 1: edition 1 opens shop 9001 and edition 3 shop 9003, while 0 and 4 fall
  // outside the range.
  require(isRushShop(kFirstRushShop + edition - 1), Error::badRequest);
  // Starting an edition again sets its end to one day from now; the time that was left is not
  // added.
  player.kept<RushShops>().endByShop[kFirstRushShop + edition - 1] = player.now() + kDay;
  switchRushIcons(player);
}

const Answers shopAnswers = {
    on(listShop),
    on(buyFromShop, refuseShopBuy),
    when(rememberSale),
    on(buyBack, refusedIn<m_shop_repo_toc>),
    whenLoggedIn(switchRushIcons),
    forVeteran([](Player& player) { startRush(player, 1); }),
    command("rush EDITION",
            [](Player& player, const Words& words) { startRush(player, words.number(0, 1)); }),
};

}  // namespace
}  // namespace practice
