/*
 * Compiles the codecs of the beast temple messages and of the temple record in the map reply.
 */
#include "gamecore/proto/cross_beast_temple.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_temple_info>;
template struct Wire<m_cross_beast_temple_task_info_tos>;
template struct Wire<m_cross_beast_temple_task_info_toc>;
template struct Wire<m_cross_beast_temple_map_info_tos>;
template struct Wire<m_cross_beast_temple_map_info_toc>;
