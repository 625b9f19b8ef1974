/*
 * Instantiates Wire for the escort messages. Only pos has both a _tos and a _toc struct; the rest
 * stand alone under their own keys.
 */
#include "gamecore/proto/family_escort_prisoner.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_family_escort_prisoner_start_tos>;
template struct Wire<m_family_escort_prisoner_transfer_tos>;
template struct Wire<m_family_escort_prisoner_info2_toc>;
template struct Wire<m_family_escort_prisoner_notify_toc>;
template struct Wire<m_family_escort_prisoner_cancel_tos>;
template struct Wire<m_family_escort_prisoner_pos_tos>;
template struct Wire<m_family_escort_prisoner_pos_toc>;
template struct Wire<m_family_escort_prisoner_reward_tos>;
