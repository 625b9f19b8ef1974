/*
 * Instantiates Wire for the offline experience record and its two messages.
 */
#include "gamecore/proto/offline_exp_op.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_offline_exp>;
template struct Wire<m_offline_exp_op_tos>;
template struct Wire<m_offline_exp_op_toc>;
