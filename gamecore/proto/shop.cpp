/*
 * Explicitly instantiates Wire for the 23 shop messages, so that code using them can link against
 * this unit. A message added to the header needs a line here too if its Wire code is to be
 * generated in this place.
 */
#include "gamecore/proto/shop.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_shop_items_tos>;
template struct Wire<m_shop_items_toc>;
template struct Wire<m_shop_buy_tos>;
template struct Wire<m_shop_buy_toc>;
template struct Wire<m_shop_sale_tos>;
template struct Wire<m_shop_sale_toc>;
template struct Wire<m_shop_repo_tos>;
template struct Wire<m_shop_repo_toc>;
template struct Wire<m_shop_list_tos>;
template struct Wire<m_shop_list_toc>;
template struct Wire<m_shop_hook_shop_tos>;
template struct Wire<m_shop_hook_shop_toc>;
template struct Wire<m_shop_hook_shop_info_tos>;
template struct Wire<m_shop_enter_tos>;
template struct Wire<m_shop_quit_tos>;
template struct Wire<m_shop_auto_buy_tos>;
template struct Wire<m_shop_auto_buy_toc>;
template struct Wire<m_shop_temp_tos>;
template struct Wire<m_shop_temp_toc>;
template struct Wire<m_shop_temp_shenmi_tos>;
template struct Wire<m_shop_temp_shenmi_toc>;
template struct Wire<m_shop_jieri_shenmi_tos>;
template struct Wire<m_shop_jieri_shenmi_toc>;
