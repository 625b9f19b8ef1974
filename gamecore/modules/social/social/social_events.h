// The events of friends, mail and teams.
#pragma once
#include <string>

#include "gamecore/manager/dispatcher.h"

/// Whom the menu of actions on another player is about.
struct PlayerMenuSubject {
  std::string role_name;
  double role_id = 0;
  int team_id = 0;
  double family_id = 0;
};

namespace EventType {
inline WindowEventOf<PlayerMenuSubject> OPEN_CLOSE_MY_TEAM_TIPS{"OPEN_CLOSE_MY_TEAM_TIPS"};
inline WindowEvent OPEN_CLOSE_APPLY_VIEW{"OPEN_CLOSE_APPLY_VIEW"};
inline WindowEvent OPEN_CLOSE_FRIEND_VIEW{"OPEN_CLOSE_FRIEND_VIEW"};
inline WindowEvent OPEN_CLOSE_TEAM_VIEW{"OPEN_CLOSE_TEAM_VIEW"};
inline WindowEvent OPEN_CLOSE_MAIL_VIEW{"OPEN_CLOSE_MAIL_VIEW"};
inline Event<> REQUEST_RECEIVE_MAIL{"REQUEST_RECEIVE_MAIL"};
inline Event<> NOTIFY_UPDATE_SIMPLE_MAIL{"NOTIFY_UPDATE_SIMPLE_MAIL"};  // the list of letters has changed
}  // namespace EventType
