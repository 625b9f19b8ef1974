/*
 * Instantiates `Wire` for the four messages of activity_gold_celebration.h, all of them `_toc`
 * types.
 */
#include "gamecore/proto/activity_gold_celebration.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_gold_celebration_info_toc>;
template struct Wire<m_activity_gold_celebration_end_time_toc>;
template struct Wire<m_activity_gold_celebration_quit_toc>;
template struct Wire<m_activity_gold_celebration_reward_toc>;
