/*
 * Measures two costs on the third day of a server: the red points that are worked out again when
 * one model signals a change, and the open shop filled anew from a full list of offers.
 */
#include "bench/districts/bench.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/open_act_shop.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_model.h"
#include "gamecore/proto/open_shop.h"

namespace {

const Benchmark contests{
    "opening/contests", [](Bench& game) {
      game.enter({.veteran = true, .serverDay = 3});
      game.milliseconds("the red points of the contests", 0.05,
                        [] { AccRechargeModel::getInstance().changed.emit(); });

      m_open_shop_info_toc offers;
      // No row is filtered out, so the list is as long as the table.
      for (const OpenActShopRow& row : gameconfig::open_act_shop)
        offers.sale_list.push_back({row.goods_id, 1});
      // The window has to be open before the timing, as the refill is what is measured.
      game.open(EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, {.type = ActConstant::TYPE_OPEN_SERVER_SHOP});
      game.milliseconds("the shop refilled with 66 offers", 16,
                        [body = encode(offers)] { Bench::hear<m_open_shop_info_toc>(body); });
    }};

}  // namespace
