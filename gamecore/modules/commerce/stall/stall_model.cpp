/*
 * Stores the last search and the player's own listings as the server sent them, each with its own
 * signal, and holds the rules for listing. The rules are static and depend only on their
 * arguments, the configuration, the bag and the server time.
 */
#include "gamecore/modules/commerce/stall/stall_model.h"

#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/market.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/util/strings.h"

void StallModel::updateStallOfOthersGoodsList(const m_stall_search_toc& reply) {
  found_ = reply;
  update_stall_goods_list.emit();
}

void StallModel::updateStallOfMineGoodsList(const m_stall_mystall_toc& reply) {
  mine_ = reply.goods_list;
  update_m_stall_goods_list.emit();
}

std::vector<GoodsPtr> StallModel::getBagGoods() {
  return BagModel::getInstance().getAllBagGoods(
      [](const GoodsModel& goods) { return goods.id > 0 && !goods.bind && isMarketType(goods.typeid_); });
}

bool StallModel::isMarketType(int typeId) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return item && item->markettypeid > 0;
}

int StallModel::categoryOf(std::string_view title) {
  const auto row = std::ranges::find(gameconfig::market, title, &MarketRow::titleName);
  return row == gameconfig::market.end() ? 0 : row->Type;
}

bool StallModel::isExpired(const p_stall_goods& listing) {
  // A listing counts as expired one unit early: at server time 1000, an expiration of 1001 is
  // already over.
  return listing.expiration - GameGlobal.serverTime <= 1;
}

std::int64_t StallModel::feeFor(std::int64_t price) {
  // The fee never falls below 1000, not even for a price of 0.
  return std::max<std::int64_t>(price * GameUtil::miscNumber("stall_add_goods_silver_charge"), 1000);
}

std::int64_t StallModel::allowedPrice(std::int64_t price, std::int64_t recommended) {
  if (recommended <= 0) return price;
  // From 30% to 200% of the recommendation: 500 allows 150 to 1000. For 3 the lower bound would
  // round down to 0, so it is raised to 1.
  return std::clamp<std::int64_t>(price, std::max<std::int64_t>(recommended * 3 / 10, 1), recommended * 2);
}
