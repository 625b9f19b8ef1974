// The events of the login road.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/role.h"
#include "gamecore/scene/scene_events.h"  // that of the loading screen, which the map closes

struct ServerEntry;
struct ServerList;

/// The account's characters on the chosen server.
using RoleInfos = std::vector<p_role_info>;
/// Rich text, one item a notice.
using NoticeItems = std::vector<std::string>;

namespace EventType {

inline WindowEvent OPEN_CLOSE_LOGIN_VIEW{"OPEN_CLOSE_LOGIN_VIEW"};
inline WindowEventOf<ServerList> OPEN_CLOSE_SELECT_SERVER_VIEW{"OPEN_CLOSE_SELECT_SERVER_VIEW"};
inline WindowEventOf<RoleInfos> OPEN_CLOSE_CREATE_ROLE_VIEW{"OPEN_CLOSE_CREATE_ROLE_VIEW"};
/// Without items the window asks for them.
inline WindowEventOf<NoticeItems> OPEN_CLOSE_NOTICE_VIEW{"OPEN_CLOSE_NOTICE_VIEW"};
inline WindowEvent OPEN_CLOSE_ERROR_VIEW{"OPEN_CLOSE_ERROR_VIEW"};

inline Event<const ServerList&> UPDATE_SELECT_SERVER_VIEW{"UPDATE_SELECT_SERVER_VIEW"};
inline Event<const ServerEntry&> SELECT_SERVER_CHANGED{"SELECT_SERVER_CHANGED"};  // the player chose it

inline Event<const std::string&> ROLE_NAME_RECEIVED{"ROLE_NAME_RECEIVED"};  // the server suggests a name
inline Event<const m_role_del_toc&> SYSTEM_DEL_ROLE{"SYSTEM_DEL_ROLE"};     // it has answered a deletion

inline Event<> STOP_GAME{"STOP_GAME"};  // ends the loading screen's work

}  // namespace EventType
