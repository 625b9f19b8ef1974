/*
 * Emits the Wire code for the vip_shop messages.
 */
#include "gamecore/proto/vip_shop.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_vip_shop_info_tos>;
template struct Wire<m_vip_shop_info_toc>;
template struct Wire<m_vip_shop_buy_tos>;
