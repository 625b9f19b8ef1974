/*
 * Emits the Wire code and catalogue entries for the wonderful messages and their p_ records. Their
 * fields are taken from the struct definitions while compiling, so each struct must be complete
 * here and pass the assertions on order and layout in Wire::read. A struct without a line here is
 * not entered in the catalogue by this source.
 */
#include "gamecore/proto/wonderful.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_wonderful_activity_info>;
template struct Wire<p_wonderful_consume>;
template struct Wire<p_wonderful_double_info>;
template struct Wire<p_wonderful_recharge>;
template struct Wire<p_wonderful_sell>;
template struct Wire<m_wonderful_activity_info_tos>;
template struct Wire<m_wonderful_activity_info_toc>;
template struct Wire<m_wonderful_double_info_tos>;
template struct Wire<m_wonderful_double_info_toc>;
template struct Wire<m_wonderful_recharge_info_tos>;
template struct Wire<m_wonderful_recharge_info_toc>;
template struct Wire<m_wonderful_recharge_fetch_tos>;
template struct Wire<m_wonderful_recharge_fetch_toc>;
template struct Wire<m_wonderful_consume_info_tos>;
template struct Wire<m_wonderful_consume_info_toc>;
template struct Wire<m_wonderful_consume_fetch_tos>;
template struct Wire<m_wonderful_consume_fetch_toc>;
template struct Wire<m_wonderful_sell_info_tos>;
template struct Wire<m_wonderful_sell_info_toc>;
template struct Wire<m_wonderful_sell_buy_tos>;
template struct Wire<m_wonderful_sell_buy_toc>;
template struct Wire<m_wonderful_show_n_toc>;
