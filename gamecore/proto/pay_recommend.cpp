/*
 * Emits Wire code for the three messages about the recommended pack.
 */
#include "gamecore/proto/pay_recommend.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_pay_recommend_info_toc>;
template struct Wire<m_pay_recommend_fetch_tos>;
template struct Wire<m_pay_recommend_fetch_toc>;
