/*
 * Instantiates `Wire` for the record and the four messages of activity_accpay.h, so that their
 * coding is generated here.
 */
#include "gamecore/proto/activity_accpay.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_accpay_activity>;
template struct Wire<m_activity_accpay_info_tos>;
template struct Wire<m_activity_accpay_info_toc>;
template struct Wire<m_activity_accpay_fetch_tos>;
template struct Wire<m_activity_accpay_fetch_toc>;
