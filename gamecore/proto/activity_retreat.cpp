/*
 * Instantiates `Wire` for the two messages of activity_retreat.h.
 */
#include "gamecore/proto/activity_retreat.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_retreat_enter_toc>;
template struct Wire<m_activity_retreat_info_toc>;
