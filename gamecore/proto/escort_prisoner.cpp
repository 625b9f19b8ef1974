#include "gamecore/proto/escort_prisoner.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_escort_prisoner_info_tos>;
template struct Wire<m_escort_prisoner_info_toc>;
template struct Wire<m_escort_prisoner_info2_toc>;
template struct Wire<m_escort_prisoner_hp_toc>;
template struct Wire<m_escort_prisoner_start_tos>;
template struct Wire<m_escort_prisoner_start_toc>;
template struct Wire<m_escort_prisoner_cancel_tos>;
template struct Wire<m_escort_prisoner_cancel_toc>;
template struct Wire<m_escort_prisoner_refresh_tos>;
template struct Wire<m_escort_prisoner_refresh_toc>;
template struct Wire<m_escort_prisoner_transfer_tos>;
template struct Wire<m_escort_prisoner_notify_toc>;
template struct Wire<m_escort_prisoner_fetch_tos>;
template struct Wire<m_escort_prisoner_fetch_toc>;
template struct Wire<m_escort_prisoner_pos_tos>;
template struct Wire<m_escort_prisoner_pos_toc>;
