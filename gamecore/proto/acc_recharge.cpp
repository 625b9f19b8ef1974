/*
 * Instantiates `Wire` for the four messages of acc_recharge.h; `p_reward` isn't among them.
 */
#include "gamecore/proto/acc_recharge.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_acc_recharge_info_tos>;
template struct Wire<m_acc_recharge_info_toc>;
template struct Wire<m_acc_recharge_fetch_tos>;
template struct Wire<m_acc_recharge_fetch_toc>;
