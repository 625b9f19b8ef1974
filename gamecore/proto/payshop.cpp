/*
 * Explicitly instantiates Wire for the goods record and the four messages of the recharge shop.
 */
#include "gamecore/proto/payshop.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_payshop_goods>;
template struct Wire<m_payshop_list_tos>;
template struct Wire<m_payshop_list_toc>;
template struct Wire<m_payshop_testbuy_tos>;
template struct Wire<m_payshop_testbuy_toc>;
