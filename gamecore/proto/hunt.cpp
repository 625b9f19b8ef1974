/*
 * Instantiates Wire for p_special_hunt and the hunt messages; p_hunt_history has no line here.
 */
#include "gamecore/proto/hunt.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_special_hunt>;
template struct Wire<m_hunt_info_tos>;
template struct Wire<m_hunt_info_toc>;
template struct Wire<m_hunt_fetch_tos>;
template struct Wire<m_hunt_fetch_toc>;
template struct Wire<m_hunt_free_times_toc>;
