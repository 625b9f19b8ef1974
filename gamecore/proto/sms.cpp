/*
 * Explicitly instantiates Wire for the one record and four messages here.
 */
#include "gamecore/proto/sms.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_sms>;
template struct Wire<m_sms_send_toc>;
template struct Wire<m_sms_open_tos>;
template struct Wire<m_sms_open_toc>;
template struct Wire<m_sms_notify_toc>;
