/*
 * Explicitly instantiates Wire for the seven recharge rebate messages, which use plain numbers and
 * int32 lists but no nested records.
 */
#include "gamecore/proto/pay_rebate.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_pay_rebate_info_tos>;
template struct Wire<m_pay_rebate_info_toc>;
template struct Wire<m_pay_rebate_fetch_tos>;
template struct Wire<m_pay_rebate_fetch_toc>;
template struct Wire<m_pay_rebate_notice_toc>;
template struct Wire<m_pay_rebate_result_tos>;
template struct Wire<m_pay_rebate_result_toc>;
