/*
 * Explicitly instantiates Wire for the reward record and the ten offline training messages, which
 * form five tos/toc pairs. The empty messages need their lines here as much as the filled ones.
 */
#include "gamecore/proto/offline_hang.h"

#include "gamecore/proto/wire.h"

template struct Wire<offline_reward>;
template struct Wire<m_offline_hang_info_tos>;
template struct Wire<m_offline_hang_info_toc>;
template struct Wire<m_offline_hang_start_tos>;
template struct Wire<m_offline_hang_start_toc>;
template struct Wire<m_offline_hang_stop_tos>;
template struct Wire<m_offline_hang_stop_toc>;
template struct Wire<m_offline_hang_go_home_tos>;
template struct Wire<m_offline_hang_go_home_toc>;
template struct Wire<m_offline_hang_use_item_tos>;
template struct Wire<m_offline_hang_use_item_toc>;
