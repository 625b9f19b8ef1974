/*
 * Instantiates `Wire` for the six messages of activity_jialan.h; the spelling `rewark` has to
 * match the header.
 */
#include "gamecore/proto/activity_jialan.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_jialan_transfer_tos>;
template struct Wire<m_activity_jialan_end_time_toc>;
template struct Wire<m_activity_jialan_refresh_boss_time_toc>;
template struct Wire<m_activity_jialan_boss_info_toc>;
template struct Wire<m_activity_jialan_rewark_tos>;
template struct Wire<m_activity_jialan_rewark_toc>;
