#include "gamecore/proto/discounts_shop.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_discounts_shop_info_tos>;
template struct Wire<m_discounts_shop_info_toc>;
template struct Wire<m_discounts_shop_buy_tos>;
