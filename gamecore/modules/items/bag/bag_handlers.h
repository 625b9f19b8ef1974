// What the sources of the bag feature call in each other. Other features use bag.h.
#pragma once
#include <algorithm>
#include <functional>
#include <limits>

#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/julingzhu.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/shop.h"

namespace BagController {

void closeBag();

/// The count of a stack, as far as a request can carry it.
inline int wholeStack(const p_goods& item) {
  return static_cast<int>(std::min<double>(item.num, std::numeric_limits<std::int32_t>::max()));
}

/// The answer to a question about an item. Cells change while a question is open, so the item is looked up
/// again by its id; when it has left the bag the player is told so.
std::function<void()> ifStillHeld(const GoodsModel& item, std::function<void(const GoodsModel&)> work);

/// Flies a gained item's icon to the bag; those of one push follow each other by `order`, from 1.
void showGoodsAnimation(const p_goods& record, int order);
/// Plays the gain of experience, unless the player's store of it is full.
void showExpGain(double amount, bool fromBag);

// Item use.
/// Without a question: the player is in danger, or has been asked.
void returnHome(const GoodsModel& stone);
void itemUsed(const m_item_use_toc& reply);
void itemTookEffect(const m_item_effect_toc& effect);
void playerTraced(const m_item_trace_toc& reply);

// Operations.
void requestSellGoods(const GoodsModel& item);
void requestDeleteGoodsHandler(const GoodsModel& item);
void requestSplitGoodsHandler(const SplitGoods& split);
void goodsSellBackHandler(const m_shop_sale_toc& reply);
void goodsDeleteBackHandler(const m_goods_destroy_toc& reply);
void goodsDivideBackHandler(const m_goods_divide_toc& reply);
void goodsSwapBackHandler(const m_goods_swap_toc& reply);
void goodsTidyBackHandler(const m_goods_tidy_toc& reply);
void bagExtended(const m_item_extend_bag_toc& reply);
void orbsClaimed(const m_julingzhu_fetch_toc& reply);
void summoned(const m_role2_call_toc& call);
/// Its icon goes, unless it stands for a newer call by now.
void summonsAnswered(const m_role2_call_toc& call);

}  // namespace BagController
