/*
 * Instantiates `Wire` for the five messages of activity_boss.h, which contain plain fields and no
 * records.
 */
#include "gamecore/proto/activity_boss.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_boss_status_toc>;
template struct Wire<m_activity_boss_inspire_tos>;
template struct Wire<m_activity_boss_inspire_toc>;
template struct Wire<m_activity_boss_inspire_pre_tos>;
template struct Wire<m_activity_boss_inspire_pre_toc>;
