/*
 * Explicitly instantiates Wire for two records and sixteen messages. The messages form eight
 * pairs, each sharing one key, so both halves of a pair need a line. p_goods, nested in
 * p_stall_goods, comes from records/goods.h.
 */
#include "gamecore/proto/stall.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_stall_goods>;
template struct Wire<p_stall_log>;
template struct Wire<m_stall_add_goods_tos>;
template struct Wire<m_stall_add_goods_toc>;
template struct Wire<m_stall_del_goods_tos>;
template struct Wire<m_stall_del_goods_toc>;
template struct Wire<m_stall_buy_goods_tos>;
template struct Wire<m_stall_buy_goods_toc>;
template struct Wire<m_stall_sale_info_tos>;
template struct Wire<m_stall_sale_info_toc>;
template struct Wire<m_stall_broadcast_tos>;
template struct Wire<m_stall_broadcast_toc>;
template struct Wire<m_stall_search_tos>;
template struct Wire<m_stall_search_toc>;
template struct Wire<m_stall_add_again_tos>;
template struct Wire<m_stall_add_again_toc>;
template struct Wire<m_stall_mystall_tos>;
template struct Wire<m_stall_mystall_toc>;
