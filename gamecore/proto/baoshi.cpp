/*
 * Instantiates Wire for the gem messages up, down and recycle, each a request with its reply.
 */
#include "gamecore/proto/baoshi.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_baoshi_up_tos>;
template struct Wire<m_baoshi_up_toc>;
template struct Wire<m_baoshi_down_tos>;
template struct Wire<m_baoshi_down_toc>;
template struct Wire<m_baoshi_recycle_tos>;
template struct Wire<m_baoshi_recycle_toc>;
