// The events of paying. OPEN_CLOSE_RECHARGE_VIEW stands in common/common_events.h, VIP_NOTIFY_RED_TIP in
// hud/mainUI/main_screen_events.h.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/payshop.h"
#include "gamecore/proto/super_vip.h"

/// The `index` of OPEN_CLOSE_RECHARGE_VIEW and of VIP_NOTIFY_RED_TIP.
namespace RechargeTab {
enum : int { gold = 1, vip, zhiZunCard, yuanBaoCard, dailyDiscount, gradeGift };
}

struct GoldOrder {
  double money_fen = 0;  // the price in yuan or dollars, whatever the name says: RechargeController::moneyOf
  int gold = 0;
};

struct CardOrder {
  int vip_type = 0;  // 1 the supreme card, 2 the ingot card
  int gold = 0;      // the price in yuan x 100
};

namespace EventType {
// Nothing reports the outcome; the server pushes what was bought.
inline Event<GoldOrder> REQUEST_PAY_BUY_GOLD{"REQUEST_PAY_BUY_GOLD"};
inline Event<CardOrder> REQUEST_PAY_BUY_VIPCARD{"REQUEST_PAY_BUY_VIPCARD"};

inline Event<const std::vector<p_payshop_goods>&> M_QQGOLD_SHOP_LIST_TOC{"M_QQGOLD_SHOP_LIST_TOC"};
inline Event<const m_super_vip_info_toc&> M_SUPER_VIP_INFO_TOC{"M_SUPER_VIP_INFO_TOC"};
}  // namespace EventType
