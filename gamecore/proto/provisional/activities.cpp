/*
 * Instantiates Wire for the box request and its reply in one translation unit.
 */
#include "gamecore/proto/provisional/activities.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_box_info_tos>;
template struct Wire<m_activity_box_info_toc>;
