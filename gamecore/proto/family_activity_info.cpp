/*
 * Instantiates Wire for the activity record and the messages around it.
 */
#include "gamecore/proto/family_activity_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_fml_activity>;
template struct Wire<m_family_activity_info_tos>;
template struct Wire<m_family_activity_info_toc>;
