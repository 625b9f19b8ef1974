#include "tests/support/examples.h"

#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"
#include "gamecore/modules/commerce/shop/shop_events.h"

namespace {

using namespace EventType;

GoodsOffer someGoods() {
  return {.data = *gameconfig::shop2[1005001], .num = 12, .tips = "今日还可购买12个"};
}

const Examples commerceExamples = {
    {.name = "buyGoods",
     .window = &OPEN_CLOSE_GOODS_BUY_VIEW,
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_GOODS_BUY_VIEW, {.data = someGoods()}); }},
    {.name = "buyAttempts",
     .window = &OPEN_CLOSE_GOODS_BUY_VIEW2,
     .how = {.data = WindowDataOf<CountedOffer>(
                 {.price = 200, .limitNum = 5, .iconPath = "#common/icon_exp.png", .title = "挑战次数"})}},
    {.name = "exchangeCount",
     .window = &OPEN_CLOSE_GOODS_EXCHANGE_VIEW,
     .show =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_GOODS_EXCHANGE_VIEW, {.data = *gameconfig::npcExchange[29101]});
         }},
};

}  // namespace
