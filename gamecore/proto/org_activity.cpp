/*
 * Instantiates Wire for the p_org_actiity record and the four activity gift messages.
 */
#include "gamecore/proto/org_activity.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_org_actiity>;
template struct Wire<m_org_activity_info_tos>;
template struct Wire<m_org_activity_info_toc>;
template struct Wire<m_org_activity_fetch_tos>;
template struct Wire<m_org_activity_fetch_toc>;
