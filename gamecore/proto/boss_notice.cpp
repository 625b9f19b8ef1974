/*
 * Instantiates Wire for a notice record and for the pairs that list notices and update one.
 */
#include "gamecore/proto/boss_notice.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_boss_notice>;
template struct Wire<m_boss_notice_list_tos>;
template struct Wire<m_boss_notice_list_toc>;
template struct Wire<m_boss_notice_update_tos>;
template struct Wire<m_boss_notice_update_toc>;
