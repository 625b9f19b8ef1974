// The events of the shops. OPEN_CLOSE_SHOP_VIEW stands in scene/scene_events.h.
#pragma once
#include <functional>
#include <string>

#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/shop.h"

/// What the buy dialog sells: `{.data = GoodsOffer{.data = gameconfig::shop2.at(goodsId)}}`.
struct GoodsOffer {
  static constexpr int usualLimit = 1000;

  Shop2Row data{};  // of the table, or made up; its discount is the percentage that is paid
  int num = 1;      // the quantity shown first
  int limitNum = usualLimit;
  int type = 0;  // the money of the prices, 1 to 4; 0: the offer's currency
  bool isBind = false;
  /// In place of the shop's buy call. The dialog may outlive its opener, so capture no window.
  std::function<void(int num)> buyHandler = {};
  bool isDiscount = false;
  std::string tips = {};  // a further line
};

/// What the second buy dialog sells: something counted that is no item, such as attempts.
struct CountedOffer {
  int price = 0;
  int moneyType = 2;
  int limitNum = GoodsOffer::usualLimit;
  std::string iconPath, title;
  std::function<void(int num)> buyhandler = {};
};

namespace EventType {
inline WindowEventOf<GoodsOffer> OPEN_CLOSE_GOODS_BUY_VIEW{"OPEN_CLOSE_GOODS_BUY_VIEW"};
inline WindowEventOf<CountedOffer> OPEN_CLOSE_GOODS_BUY_VIEW2{"OPEN_CLOSE_GOODS_BUY_VIEW2"};
inline WindowEvent OPEN_CLOSE_ROLE_SHOP_VIEW{"OPEN_CLOSE_ROLE_SHOP_VIEW"};

/// A purchase went through, in any shop but the festival's.
inline Event<const m_shop_buy_toc&> RECV_BUY_SHOP_SUCCESS_TOC_1{"RECV_BUY_SHOP_SUCCESS_TOC_1"};
inline Event<bool> BUY_BACK_GOODS_RES{"BUY_BACK_GOODS_RES"};

// Single shops.
inline Event<int> VIP_SHOP_BUY_GIFT_RETURN{"VIP_SHOP_BUY_GIFT_RETURN"};            // the shop's id
inline Event<int> REQUEST_FESTIVAL_SHOP_REFRESH{"REQUEST_FESTIVAL_SHOP_REFRESH"};  // the type, 0
inline Event<const m_shop_items_toc&> M_SHOP_ITEMS_TOC{"M_SHOP_ITEMS_TOC"};
inline Event<const m_shop_items_toc&> INTERCEPT_DAY_BARGAIN_ITEM{"INTERCEPT_DAY_BARGAIN_ITEM"};
inline Event<const m_shop_items_toc&> DAYSPECIAL_SHOP_ITEMS_RETURN{"DAYSPECIAL_SHOP_ITEMS_RETURN"};
inline Event<const m_shop_items_toc&> JIERI_SHOP_ITEMS_RETURN{"JIERI_SHOP_ITEMS_RETURN"};
}  // namespace EventType
