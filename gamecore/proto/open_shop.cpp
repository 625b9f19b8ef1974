/*
 * Instantiates Wire for the sale record and the three shop messages.
 */
#include "gamecore/proto/open_shop.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_sale_item>;
template struct Wire<m_open_shop_info_tos>;
template struct Wire<m_open_shop_info_toc>;
template struct Wire<m_open_shop_buy_tos>;
