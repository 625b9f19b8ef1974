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

struct AddFriend {
  int type = 0;  // the list: 1 friends, 2 enemies, 3 blacklist
  std::vector<double> add_roles;
};

namespace EventType {
inline Event<const AddFriend&> REQUEST_ADD_FRIEND{"REQUEST_ADD_FRIEND"};
inline WindowEventOf<PlayerMenuSubject> OPEN_CLOSE_MY_TEAM_TIPS{"OPEN_CLOSE_MY_TEAM_TIPS"};
inline WindowEvent OPEN_CLOSE_APPLY_VIEW{"OPEN_CLOSE_APPLY_VIEW"};
inline WindowEvent OPEN_CLOSE_FRIEND_VIEW{"OPEN_CLOSE_FRIEND_VIEW"};
inline WindowEvent OPEN_CLOSE_TEAM_VIEW{"OPEN_CLOSE_TEAM_VIEW"};
inline WindowEvent OPEN_CLOSE_MAIL_VIEW{"OPEN_CLOSE_MAIL_VIEW"};
inline Event<> REQUEST_RECEIVE_MAIL{"REQUEST_RECEIVE_MAIL"};
inline Event<> NOTIFY_UPDATE_SIMPLE_MAIL{"NOTIFY_UPDATE_SIMPLE_MAIL"};  // the list of letters has changed

// What the player asks of his team; those about a member carry the member's role id.
inline Event<> REQUEST_TEAM_CREATE{"REQUEST_TEAM_CREATE"};
inline Event<double> REQUEST_TEAM_CHANGE_LEADER{"REQUEST_TEAM_CHANGE_LEADER"};
inline Event<double> REQUEST_TEAM_KICK{"REQUEST_TEAM_KICK"};
inline Event<> REQUEST_TEAM_DISBAND{"REQUEST_TEAM_DISBAND"};
inline Event<> REQUEST_TEAM_LEAVE{"REQUEST_TEAM_LEAVE"};
}  // namespace EventType
