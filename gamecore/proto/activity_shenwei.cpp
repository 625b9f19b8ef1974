/*
 * Instantiates `Wire` for the four messages of activity_shenwei.h, whose lists hold plain numbers.
 */
#include "gamecore/proto/activity_shenwei.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_shenwei_enter_tos>;
template struct Wire<m_activity_shenwei_enter_toc>;
template struct Wire<m_activity_shenwei_close_door_toc>;
template struct Wire<m_activity_shenwei_info_toc>;
