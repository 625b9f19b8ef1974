/*
 * Lists named states of the shops, the recharge pages and the market, with the steps that bring
 * each one about. Simple entries name a window and the data it opens with; the others run a show
 * step that opens a window, presses on or says a reply as if the server had sent it. A few change
 * the start, such as the date or the items held, or prepare something in a before step. Replies
 * about an open window are said after it has been opened.
 */
#include "tests/support/examples.h"

#include "gamecore/common/common_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/super_vip.h"
#include "gamecore/proto/tequan_vip.h"

namespace {

using namespace EventType;

GoodsOffer someGoods() {
  return {.data = *gameconfig::shop2[1005001], .num = 12, .tips = "今日还可购买12个"};
}

// The expiry is a moment on the server's clock and not a duration, so secondsLeft is added to the
// present time: 3600 gives a listing that runs for another hour, 0 one that has just ended.
p_stall_goods aListing(int id, int secondsLeft) {
  return {.id = id,
          .num = 1,
          .price = 120,
          .expiration = static_cast<int>(GameGlobal.serverTime) + secondsLeft,
          .detail = {.typeid_ = 1011007, .num = 1}};
}

// Opens the page first and then fills it with one running and one expired listing. The
// expiredListing entry needs the second, as it presses the picture that marks it.
void openOwnStall(WholeClient& game) {
  game.open(OPEN_CLOSE_STALL_VIEW, {.index = 2});
  game.say(m_stall_mystall_toc{{aListing(1, 3600), aListing(2, 0)}});
}

// This list is built when the program starts. An offer made inside a show lambda is looked up in
// the tables only when the example runs.
const Examples commerceExamples = {
    {.name = "buyGoods",
     .window = &OPEN_CLOSE_GOODS_BUY_VIEW,
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_GOODS_BUY_VIEW, {.data = someGoods()}); }},
    {.name = "buyAttempts",
     .window = &OPEN_CLOSE_GOODS_BUY_VIEW2,
     .how = {.data = WindowDataOf<CountedOffer>(
                 {.price = 200, .limitNum = 5, .iconPath = "icon/goods/20000702.png", .title = "挑战次数"})}},
    {.name = "buyBack",
     .before = [](WholeClient&) { Dispatcher::dispatchEvent(SELL_GOODS_SUCC, {aListing(1, 0).detail}); },
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_ROLE_SHOP_VIEW, {.index = 3}); }},
    {.name = "exchangeCount",
     .window = &OPEN_CLOSE_GOODS_EXCHANGE_VIEW,
     .show =
         [](WholeClient& game) {
           // The row is copied into the window's data at this moment, so the entry has a show step
           // instead of a fixed .how.
           game.open(OPEN_CLOSE_GOODS_EXCHANGE_VIEW, {.data = *gameconfig::npcExchange[29101]});
         }},
    {.name = "springGoldPage",
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_RECHARGE_VIEW); },
     .start = {.veteran = true, .date = "2019-02-05 10:00"}},
    {.name = "vipTrialEnd",
     .show = [](WholeClient& game) { game.say(m_super_vip_tiyan_end_toc{}), game.pass(1.5); }},
    {.name = "runningMonthCard",
     .before =
         [](WholeClient&) {
           // The card is bought before the page opens, so the page finds it already running.
           Dispatcher::dispatchEvent(REQUEST_PAY_BUY_VIPCARD, {2, 2500});
         },
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 4}); }},
    {.name = "monthCardEnd",
     .show =
         [](WholeClient& game) {
           // end_time is a moment on the server's clock as well, here one hour ahead. The pause
           // after it gives the message time to appear.
           game.say(m_tequan_vip_info_toc{.end_time = static_cast<int>(GameGlobal.serverTime) + 3600});
           game.pass(1.5);
         }},
    {.name = "treasureMaterials",
     .show =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_FIND_TREASURE_VIEW);
           game.press("积分兑换");
           // The picture can be pressed only once the exchange page is open, and the purchase
           // needs a chosen item, so the order of the presses matters.
           game.press(byPicture("#findTreasure/26.png"));
           game.press("兑 换");
           game.pass(4);
         }},
    {.name = "marketFilter",
     .show =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_STALL_VIEW);
           game.press("装备");
           // The grade filter is pressed after a category has been chosen, so that the list of
           // grades lies over the equipment page.
           game.press(byKey("gradeBtn"));
         }},
    {.name = "marketEmpty",
     .show =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_STALL_VIEW);
           // An empty result said after the opening leaves the market without a listing, whatever
           // the opening itself brought.
           game.say(m_stall_search_toc{});
         }},
    {.name = "ownStall",
     .show = openOwnStall,
     .start = {.veteran = true, .vip = 1, .items = {{23500603, 5}}}},
    {.name = "expiredListing",
     .before = openOwnStall,
     .show = [](WholeClient& game) { game.press(byPicture("#stall/past.png")); }},
    {.name = "newPrice",
     .window = &OPEN_CLOSE_MODIFY_STALL_VIEW,
     .how = {.data = WindowDataOf<p_stall_goods>(aListing(1, 0))}},
    {.name = "saleRecord",
     .window = &OPEN_CLOSE_STALL_RECORD_VIEW,
     .show =
         [](WholeClient& game) {
           // The window has to be open before the record is said, so that the income and the one
           // sale fill a page that is already there.
           game.open(OPEN_CLOSE_STALL_RECORD_VIEW);
           game.say(m_stall_sale_info_toc{.gold_income = 110,
                                          .log_list = {{.price = 120,
                                                        .buy_time = 1700000000,
                                                        .buy_num = 1,
                                                        .buyer_name = "慕容晴",
                                                        .buy_what = "赤焰剑"}}});
         }},
};

}  // namespace
