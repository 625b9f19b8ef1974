// One market for the whole server. The companions keep it stocked, and one of them buys what players list.
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/provisional/commerce.h"
#include "gamecore/util/strings.h"
#include "practice/rules.h"
#include "practice/social/chat.h"

namespace practice {
namespace {

// Runs an auction house on one list of listings that all players and companions share. A search
// first restocks the list, then filters, sorts and pages it. Listing moves goods from the bag into
// the list, and buying moves them to the buyer and credits the seller. The income gathers in the
// seller's StallProceeds until a timer or the seller's own request pays it out. Adding or removing
// a listing invalidates references into the list, so purchases work on a copy.
constexpr int kListingTime = 72 * kHour, kListingsAPage = 8, kStockedListings = 36;
constexpr int kPayoutDelay = 30;  // seconds
constexpr int kStallFull = 462007, kNoSuchListing = 462011;

// Kept once for the server. lastId only grows, so the number of a listing that is gone isn't given
// out again.
struct PlayerMarket {
  int lastId = 0;
  std::vector<p_stall_goods> listings;
};

// sales is both the record and the message the client gets. Its gold_income is what still waits to
// be paid, due at payoutTime.
struct StallProceeds {
  m_stall_sale_info_toc sales;
  std::int32_t payoutTime = 0;
};

std::vector<p_stall_goods>& listingsOf(Server& server) {
  return server.shared().kept<PlayerMarket>().listings;
}

// A copy, so changes to it don't reach the market. Listings that have run out are included,
// because their owner can still take them down or list them again.
std::vector<p_stall_goods> listingsBy(Server& server, double seller) {
  std::vector<p_stall_goods> own = listingsOf(server);
  std::erase_if(own, [&](const p_stall_goods& listing) { return listing.owner_id != seller; });
  return own;
}

// An unknown number and a listing of somebody else are refused alike. The reference holds only
// until a listing is added or removed.
p_stall_goods& listingOf(Server& server, double seller, int id) {
  const auto listing = std::ranges::find(listingsOf(server), id, &p_stall_goods::id);
  require(listing != listingsOf(server).end() && listing->owner_id == seller, kNoSuchListing);
  return *listing;
}

void removeListing(Server& server, int id) {
  std::erase_if(listingsOf(server), [id](const p_stall_goods& listing) { return listing.id == id; });
}

// Checks nothing and takes nothing from the bag; that is up to the caller. The first listing gets
// number 1.
void addListing(Player& seller, const p_goods& goods, double price) {
  PlayerMarket& market = seller.server.shared().kept<PlayerMarket>();
  market.listings.push_back({.id = ++market.lastId,
                             .num = goods.num,
                             .currency = 2,
                             .price = price,
                             .expiration = seller.now() + kListingTime,
                             .owner_id = seller.id(),
                             .owner_name = seller.name(),
                             .detail = goods});
}

// The price must be in range before the fee is worked out. If the charge were 20 per ingot, a
// price of 30 would give 600 and be raised to 1000, while 80 would cost 1600. Taking a listing
// down doesn't return the fee.
void payListingFee(Player& player, double price) {
  require(
      price >= GameUtil::miscNumber("stall_min_price") && price <= GameUtil::miscNumber("stall_max_price"),
      "价格超出拍卖行的范围");
  pay(player, {anySilver(std::max<std::int64_t>(
                  1000, std::llround(price) * GameUtil::miscNumber("stall_add_goods_silver_charge")))});
}

// A seller who isn't found online counts as a player, not as a companion.
bool isOfCompanion(Server& server, const p_stall_goods& listing) {
  const Player* seller = server.online(listing.owner_id);
  return seller && seller->isCompanion();
}

/// Replaces the companions' listings that have run out or were bought.
void stockMarket(Server& server) {
  const auto isStock = [&](const p_stall_goods& listing) { return isOfCompanion(server, listing); };
  // Only the companions' listings vanish when they run out. Those of players stay until the owner
  // acts.
  std::erase_if(listingsOf(server), [&](const p_stall_goods& listing) {
    return isStock(listing) && listing.expiration <= server.now();
  });
  // With more than 18 left nothing is added. Otherwise a full batch of 36 comes on top of the
  // rest, so the companions can have up to 54.
  if (std::ranges::count_if(listingsOf(server), isStock) > kStockedListings / 2) return;

  // Bound items and those without a market tab can't be sold here.
  std::map<int, std::vector<const ItemVoRow*>> byTab;
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (row.markettypeid > 0 && !row.bind) byTab[row.markettypeid].push_back(&row);
  const auto sellers = server.companions();
  for (std::size_t i = 0; i < kStockedListings; ++i) {
    // The tabs take turns so that each gets about the same share: with 5 tabs the first gets 8 of
    // the 36 listings and the others 7. Both the tabs and the companions are divisors here, so
    // neither may be empty.
    const auto& items = std::next(byTab.begin(), static_cast<int>(i % byTab.size()))->second;
    const ItemVoRow& row = *items.at(server.roll(0, static_cast<int>(items.size()) - 1));
    Player& seller = *sellers.at(i % sellers.size());
    const int count = stacks(row.typeid_) ? server.roll(1, 5) : 1;
    // Multiplying before dividing keeps the percentage in whole numbers: 25 at 70 percent is 1750
    // / 100 = 17. The lowest possible price is 6.
    const int price = std::max(10, row.recommendStallPrice) * server.roll(60, 180) / 100;
    addListing(seller, newItem(seller, row.typeid_, count), price);
  }
}

bool matchesSearch(const p_stall_goods& listing, const m_stall_search_tos& ask) {
  const ItemVoRow& row = found(gameconfig::itemVO[listing.detail.typeid_]);
  // Grades are searched in pairs named by the odd one: 3 and 4 both give 3. Items that need no
  // grade form band 0.
  const int band = row.gradeNeed == 0 ? 0 : row.gradeNeed - (row.gradeNeed + 1) % 2;
  // Type 0 and negative filters mean no restriction. An item without a category limit matches
  // whatever category is asked for.
  return (ask.item_type == 0 || ask.item_type == row.markettypeid) &&
         (ask.grade_filter < 0 || ask.grade_filter == band) &&
         (ask.category_filter < 0 || row.category_limit == 0 || ask.category_filter == row.category_limit);
}

std::vector<p_stall_goods> searchListings(Player& player, const m_stall_search_tos& ask) {
  std::vector<p_stall_goods> hits;
  for (const p_stall_goods& listing : listingsOf(player.server))
    if (listing.owner_id != player.id() && listing.expiration > player.now() && matchesSearch(listing, ask))
      hits.push_back(listing);
  // Negating the price turns the order round. Listings of equal price stay in the order of the
  // market, so pages don't shuffle between requests.
  std::ranges::stable_sort(hits, {}, [&](const p_stall_goods& listing) {
    return ask.is_reverse ? -listing.price : listing.price;
  });
  return hits;
}

void searchMarket(Player& player, const m_stall_search_tos& ask) {
  stockMarket(player.server);
  const std::vector<p_stall_goods> hits = searchListings(player, ask);
  // Rounded up: 17 hits make (17 + 7) / 8 = 3 pages. Without hits there is still one, empty page.
  const int count = static_cast<int>(hits.size()),
            pages = std::max(1, (count + kListingsAPage - 1) / kListingsAPage);
  // The clamp keeps the slice below inside the hits. Page 3 of 17 hits runs from 16 to 17.
  const int page = std::clamp<int>(ask.page, 1, pages);
  player.send(m_stall_search_toc{
      static_cast<std::int16_t>(pages),
      static_cast<std::int16_t>(page),
      {hits.begin() + (page - 1) * kListingsAPage, hits.begin() + std::min(count, page * kListingsAPage)}});
}

void listGoods(Player& player, const m_stall_add_goods_tos& ask) {
  // Listings that have run out still take up a slot.
  const std::size_t slots = player.vip() >= GameUtil::miscNumber("stall_max_size_vip") ? 8 : 6;
  require(listingsBy(player.server, player.id()).size() < slots, kStallFull);
  p_goods goods = found(inBag(player, ask.goods_id), Error::badRequest);
  require(!goods.bind && found(gameconfig::itemVO[goods.typeid_]).markettypeid > 0, "该物品不能上架");
  require(ask.num >= 1 && ask.num <= goods.num, Error::badRequest);
  // Charged after the other checks but before the goods leave the bag, so a refused fee costs no
  // goods.
  payListingFee(player, ask.price);

  // goods is a copy by now, so the entry in the bag is looked up again to be reduced.
  takeItem(player, found(inBag(player, ask.goods_id)), std::llround(ask.num));
  // Part of a stack may stay in the bag under the old id, so the listed part needs its own. The
  // new item lends only its id; the other values come from the original.
  goods.id = newItem(player, goods.typeid_, 1).id;
  goods.num = std::round(ask.num);
  addListing(player, goods, ask.price);
  player.send(m_stall_add_goods_toc{});
}

void takeListingDown(Player& player, const m_stall_del_goods_tos& ask) {
  // The goods are given back before the listing is removed. If the bag is full, the refusal leaves
  // the listing in place.
  require(giveGoods(player, listingOf(player.server, player.id(), ask.id).detail), Error::bagFull);
  removeListing(player.server, ask.id);
  player.send(m_stall_del_goods_toc{});
}

/// Under a new number, so that nobody buys it who has seen the old price.
void changePrice(Player& player, p_stall_goods& listing, double price) {
  // Paid first, so a refused price or fee leaves the listing as it was. The expiration isn't
  // touched here.
  payListingFee(player, price);
  listing.price = price;
  listing.id = ++player.server.shared().kept<PlayerMarket>().lastId;
}

void listAgain(Player& player, const m_stall_add_again_tos& ask) {
  p_stall_goods& listing = listingOf(player.server, player.id(), ask.id);
  // Only what has run out can be listed again; a running listing changes its price through
  // m_stall_modify_price_tos.
  require(listing.expiration <= player.now(), "该物品正在出售");
  changePrice(player, listing, ask.price);
  listing.expiration = player.now() + kListingTime;
  player.send(m_stall_add_again_toc{});
}

void creditSeller(Player& seller, const p_stall_goods& sold, const std::string& buyer) {
  auto& [sales, payoutTime] = seller.kept<StallProceeds>();
  // The tax is taken off and fractions are dropped: at a tax of 5, a price of 19 brings 18.05 and
  // so 18.
  sales.gold_income +=
      static_cast<std::int32_t>(sold.price * (100 - GameUtil::miscNumber("stall_buy_tax")) / 100);
  // The latest sale stands first, so the oldest is the one cut off beyond 30.
  sales.log_list.insert(sales.log_list.begin(),
                        {.currency = 2,
                         .price = static_cast<std::int32_t>(sold.price),
                         .buy_time = seller.now(),
                         .buy_num = static_cast<std::int32_t>(sold.num),
                         .buyer_name = buyer,
                         .buy_what = std::string(found(gameconfig::itemVO[sold.detail.typeid_]).name)});
  if (sales.log_list.size() > 30) sales.log_list.pop_back();
  // Every sale moves the payout of the whole waiting sum: sales at seconds 0 and 20 are both paid
  // at 50.
  payoutTime = seller.now() + kPayoutDelay;
  // Callers remove the listing first, or the seller would still see it here.
  seller.send(m_stall_mystall_toc{listingsBy(seller.server, seller.id())});
}

void buyListing(Player& player, const m_stall_buy_goods_tos& ask) {
  // Copied because the listing is removed before its goods are delivered and the seller is
  // credited.
  const p_stall_goods listing = listingOf(player.server, ask.role_id, ask.id);
  require(listing.owner_id != player.id() && listing.expiration > player.now(), kNoSuchListing);
  // Room in the bag is checked before the ingots are taken, so a full bag costs nothing.
  require(fitInBag(player, {listing.detail}), Error::bagFull);
  pay(player, {gold(std::llround(listing.price))});
  removeListing(player.server, listing.id);
  deliver(player, listing.detail);
  player.server.visit(listing.owner_id,
                      [&](Player& seller) { creditSeller(seller, listing, player.name()); });
  player.send(m_stall_buy_goods_toc{});
}

std::int32_t payOutProceeds(Player& player) {
  // Reading and clearing in one step keeps the timer and the player's request from paying the same
  // income twice.
  const std::int32_t income = std::exchange(player.kept<StallProceeds>().sales.gold_income, 0);
  give(player, {gold(income)});
  return income;
}

/// At up to ten times the usual price.
bool isWorthBuying(const p_stall_goods& listing) {
  const ItemVoRow& row = found(gameconfig::itemVO[listing.detail.typeid_]);
  // The price is for the whole listing, so the limit grows with the number: 3 items with a
  // recommended price of 5 count as 10 each and may cost up to 300.
  return listing.price <= 10 * std::max(10, row.recommendStallPrice) * listing.num;
}

/// A companion buys what players have listed for a while, also in their absence. He has no use for it: the
/// goods leave the game. Where another player may want it, he waits longer.
void buyFromPlayers(Server& server, const ServerSecond&) {
  const std::vector<Player*> players = server.clients();
  const auto patienceFor = [&](const p_stall_goods& listing) {
    const auto mayBuy = [&](Player* player) { return player->id() != listing.owner_id; };
    // Ten minutes while any client other than the owner's is there, otherwise 20 seconds.
    return std::ranges::any_of(players, mayBuy) ? 10 * kMinute : 20;
  };
  // Takes the first listing that qualifies, so at most one is bought per call.
  const auto bought = std::ranges::find_if(listingsOf(server), [&](const p_stall_goods& listing) {
    // The start is derived from the end. A changed price therefore doesn't restart the wait, but
    // listing again does.
    const double listedAt = listing.expiration - kListingTime;
    return listing.expiration > server.now() && listedAt + patienceFor(listing) <= server.now() &&
           !isOfCompanion(server, listing) && isWorthBuying(listing);
  });
  if (bought == listingsOf(server).end()) return;
  const p_stall_goods listing = *bought;
  removeListing(server, listing.id);
  server.visit(listing.owner_id,
               [&](Player& seller) { creditSeller(seller, listing, server.companion().name()); });
}

const Answers marketAnswers = {
    on(searchMarket),
    on(listGoods),
    on(takeListingDown),
    on(listAgain),
    on(buyListing),
    on([](Player& player, const m_stall_mystall_tos&) {
      player.send(m_stall_mystall_toc{listingsBy(player.server, player.id())});
    }),
    on([](Player& player, const m_stall_broadcast_tos& ask) {
      constexpr int kOffersGoods = 102;
      // listingOf refuses listings of others, so players can only show off their own.
      showOffGoods(player, kOffersGoods, listingOf(player.server, player.id(), ask.id).detail);
      player.send(m_stall_broadcast_toc{});
    }),
    when(buyFromPlayers),
    everySecond([](Player& player) {
      const StallProceeds& proceeds = player.kept<StallProceeds>();
      // Pays once the delay after the last sale is over.
      if (proceeds.sales.gold_income > 0 && proceeds.payoutTime <= player.now()) payOutProceeds(player);
    }),

    on([](Player& player, const m_stall_sale_info_tos&) { player.send(player.kept<StallProceeds>().sales); }),
    on([](Player& player, const m_stall_get_profit_tos&) {
      // Asking for the profit pays at once, without waiting for payoutTime.
      player.send(m_stall_get_profit_toc{payOutProceeds(player)});
    }),
    on([](Player& player, const m_stall_visit_tos& ask) {
      player.send(m_stall_visit_toc{listingsBy(player.server, ask.role_id)});
    }),
    on([](Player& player, const m_stall_modify_price_tos& ask) {
      changePrice(player, listingOf(player.server, player.id(), ask.id), ask.price);
      player.send(m_stall_modify_price_toc{});
    }),
};

}  // namespace
}  // namespace practice
