/*
 * Explicitly instantiates Wire for the six school messages and for m_zhanshen_notice_toc, which is
 * declared in the same header.
 */
#include "gamecore/proto/school.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_school_list_tos>;
template struct Wire<m_school_list_toc>;
template struct Wire<m_school_info_tos>;
template struct Wire<m_school_info_toc>;
template struct Wire<m_school_upgrade_tos>;
template struct Wire<m_school_upgrade_toc>;
template struct Wire<m_zhanshen_notice_toc>;
