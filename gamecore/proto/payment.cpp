/*
 * Instantiates Wire for the six payment messages, whose fields are numbers, flags and strings
 * without nested records.
 */
#include "gamecore/proto/payment.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_payment_request_tos>;
template struct Wire<m_payment_request_toc>;
template struct Wire<m_payment_request_double_tos>;
template struct Wire<m_payment_request_double_toc>;
template struct Wire<m_payment_pay_result_toc>;
template struct Wire<m_payment_vipcard_tos>;
