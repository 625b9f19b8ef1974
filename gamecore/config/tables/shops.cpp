/*
 * Defines the lookup tables for shops, markets and limited offers, and decides on which days an
 * offer of shop2 is on sale. Each table pairs a name string with the row type that describes its
 * columns, and the member pointer in its type picks the key. A const object at namespace scope is
 * private to its source file unless an extern declaration comes first, so the table headers must
 * stay included.
 */
#include "gamecore/config/cells.h"
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/grade_shop.h"
#include "gamecore/config/tables/market.h"
#include "gamecore/config/tables/market_type_vo.h"
#include "gamecore/config/tables/mystery_shop.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/config/tables/open_act_shop.h"
#include "gamecore/config/tables/quick_buy_discount.h"
#include "gamecore/config/tables/score_name.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/super_vip_shop.h"
#include "gamecore/config/tables/timer_buy.h"
#include "gamecore/config/tables/xianshi_shop.h"
#include "gamecore/config/tables/xianshiqianggou.h"
#include "gamecore/config/tables/xunbao.h"

namespace gameconfig {

const Table<&GradeShopRow::id> grade_shop{"grade_shop", rowType<GradeShopRow>()};
const Table<&MarketRow::Type> market{"market", rowType<MarketRow>()};
const Table<&MarketTypeVoRow::ID> marketTypeVO{"marketTypeVO", rowType<MarketTypeVoRow>()};
const Table<&MysteryShopRow::goodsId> mystery_shop{"mystery_shop", rowType<MysteryShopRow>()};
const Table<&NpcExchangeRow::exchangeId> npcExchange{"npcExchange", rowType<NpcExchangeRow>()};
const Table<&OpenActShopRow::goods_id> open_act_shop{"open_act_shop", rowType<OpenActShopRow>()};
const Table<&QuickBuyDiscountRow::id> quickBuyDiscount{"quickBuyDiscount", rowType<QuickBuyDiscountRow>()};
const Table<&ScoreNameRow::scoreId> scoreName{"scoreName", rowType<ScoreNameRow>()};
// Keyed by offer, since one item may be sold in several shops. The lookups by item, shop4 and
// quickbuyshop2, therefore filter on shopId first.
const Table<&Shop2Row::goodsId> shop2{"shop2", rowType<Shop2Row>()};
const Table<&SuperVipShopRow::goods_id> super_vip_shop{"super_vip_shop", rowType<SuperVipShopRow>()};
const Table<&TimerBuyRow::buy_id> timer_buy{"timer_buy", rowType<TimerBuyRow>()};
const Table<&XianshiShopRow::goodsId> xianshi_shop{"xianshi_shop", rowType<XianshiShopRow>()};
const Table<&XianshiqianggouRow::xuhao> xianshiqianggou{"xianshiqianggou", rowType<XianshiqianggouRow>()};

// With the numbers 5,7 an offer is listed through day 7; with 6,7 from day 8 on, or on any day
// once merged; with 7,1,3 on days 1 and 3 alone. Kinds 5 and 7 end with a merge.
bool isListed(const Shop2Row& offer, int day, bool merged) {
  const auto limit = numbers(offer.timeLimit);
  if (limit.empty()) return true;
  // Taking off the kind needs at least one number, which the return above ensures.
  const auto days = std::span(limit).subspan(1);
  constexpr int upToDay = 5, afterDay = 6, onDays = 7;
  // A kind without days is not listed; this also keeps days[0] below within bounds.
  if (days.empty()) return false;
  if (limit[0] == upToDay) return !merged && day <= days[0];
  if (limit[0] == afterDay) return merged || day > days[0];
  return limit[0] == onDays && !merged && std::ranges::count(days, day) > 0;
}
const Table<&XunbaoRow::name> xunbao{"xunbao", rowType<XunbaoRow>()};

}  // namespace gameconfig
