/*
 * Instantiates `Wire` for the two messages of activity_ghoul_hall.h.
 */
#include "gamecore/proto/activity_ghoul_hall.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_ghoul_hall_info_toc>;
template struct Wire<m_activity_ghoul_hall_gain_toc>;
