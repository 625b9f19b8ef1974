/*
 * Explicitly instantiates Wire for two nested records and five messages that list or activate
 * them.
 */
#include "gamecore/proto/shenqi.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_debris_info>;
template struct Wire<p_shenqi_info>;
template struct Wire<m_shenqi_info_tos>;
template struct Wire<m_shenqi_info_toc>;
template struct Wire<m_shenqi_debris_activate_tos>;
template struct Wire<m_shenqi_activate_tos>;
template struct Wire<m_shenqi_activate_toc>;
