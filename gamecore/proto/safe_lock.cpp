/*
 * Explicitly instantiates Wire for the four request and reply pairs of the lock, so that their
 * code is generated here once.
 */
#include "gamecore/proto/safe_lock.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_safe_lock_info_tos>;
template struct Wire<m_safe_lock_info_toc>;
template struct Wire<m_safe_lock_setting_tos>;
template struct Wire<m_safe_lock_setting_toc>;
template struct Wire<m_safe_lock_unlock_tos>;
template struct Wire<m_safe_lock_unlock_toc>;
template struct Wire<m_safe_lock_reset_tos>;
template struct Wire<m_safe_lock_reset_toc>;
