/*
 * Instantiates Wire for the recharge and stall messages, requests and replies alike; a type may be
 * explicitly instantiated just once in the program.
 */
#include "gamecore/proto/provisional/commerce.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_total_recharge_info_tos>;
template struct Wire<m_total_recharge_info_toc>;
template struct Wire<m_total_recharge_fetch_tos>;
template struct Wire<m_stall_modify_price_tos>;
template struct Wire<m_stall_modify_price_toc>;
template struct Wire<m_stall_get_profit_tos>;
template struct Wire<m_stall_get_profit_toc>;
template struct Wire<m_stall_visit_tos>;
template struct Wire<m_stall_visit_toc>;
