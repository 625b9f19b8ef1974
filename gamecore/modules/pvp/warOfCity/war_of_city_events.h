// The events of the city siege and its castellan. OPEN_CLOSE_CASTELLANEXP_VIEW stands in
// scene/scene_events.h.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/provisional/pvp.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CASTELLAN_VIEW{"OPEN_CLOSE_CASTELLAN_VIEW"};
/// type: 1 the siege envoy, 2 the palace guard, 3 the arena guard
inline WindowEvent OPEN_CLOSE_SIGN_UP_VIEW{"OPEN_CLOSE_SIGN_UP_VIEW"};
inline WindowEvent OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW{"OPEN_CLOSE_BAO_MING_LIE_BIAO_VIEW"};  // who signed up
inline WindowEventOf<m_siege_result_toc> OPEN_CLOSE_ZHAO_SHU_VIEW{"OPEN_CLOSE_ZHAO_SHU_VIEW"};  // the edict
// Dormant pages for a host window.
inline WindowEvent OPEN_CLOSE_SIEGE_SHOWCASE_PAGE{"OPEN_CLOSE_SIEGE_SHOWCASE_PAGE"};
inline WindowEvent OPEN_CLOSE_GODS_WAR_PAGE{"OPEN_CLOSE_GODS_WAR_PAGE"};

inline Event<> REQUEST_SIEGE_QUERY{"REQUEST_SIEGE_QUERY"};  // the player's family has signed up
inline Event<const m_siege_query_toc&> M_SIEGE_QUERY_TOC{"M_SIEGE_QUERY_TOC"};
inline Event<const m_siege_operate_toc&> M_SIEGE_OPERATE_TOC{"M_SIEGE_OPERATE_TOC"};
inline Event<const m_siege_office_roles_toc&> M_SIEGE_OFFICE_ROLES_TOC{"M_SIEGE_OFFICE_ROLES_TOC"};
}  // namespace EventType
