/*
 * Instantiates `Wire` for the three `_toc` messages of activity_notice.h.
 */
#include "gamecore/proto/activity_notice.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_notice_start_toc>;
template struct Wire<m_activity_notice_end_toc>;
template struct Wire<m_activity_notice_something_toc>;
