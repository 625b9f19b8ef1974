// The events of friends, mail and teams. A lone `double` is the role id of the other player.
#pragma once
#include <string>
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/team.h"

/// Whom a menu of actions on another player is about.
struct PlayerMenuSubject {
  std::string role_name;
  double role_id = 0;
  int team_id = 0;                       // 0: none, or not known
  std::optional<double> family_id = {};  // 0: none; empty: not known
};

/// The lists on which the player keeps others.
namespace FriendList {
enum : int { FRIEND = 1, ENEMY = 2, BLACK = 3 };
}

struct AddFriend {
  int type = 0;  // a FriendList
  std::vector<double> add_roles;
};

struct DeleteFriend {
  int type = 0;  // a FriendList
  double role_id = 0;
};

struct TeamApply {
  /// Ask to join that player's team, or answer that player's application.
  enum Op : std::uint8_t { apply = 1, accept = 2, refuse = 3 } op_type = apply;
  double role_id = 0;
};

/// The `type` of a p_team_request that invites the player; any other applies to the player's team.
inline constexpr int teamInvitation = 1;

/// Where the team window looks for players. Friends and family are numbered as the server numbers them.
enum class InviteSource : std::uint8_t { NearByPlayer, NearByFriend, NearByFamily };

namespace EventType {
// Windows.
inline WindowEventOf<PlayerMenuSubject> OPEN_CLOSE_MY_TEAM_TIPS{"OPEN_CLOSE_MY_TEAM_TIPS"};
inline WindowEvent OPEN_CLOSE_APPLY_VIEW{"OPEN_CLOSE_APPLY_VIEW"};
inline WindowEvent OPEN_CLOSE_FRIEND_VIEW{"OPEN_CLOSE_FRIEND_VIEW"};
inline WindowEvent OPEN_CLOSE_TEAM_VIEW{"OPEN_CLOSE_TEAM_VIEW"};  // index: a TeamTab
inline WindowEvent OPEN_CLOSE_MAIL_VIEW{"OPEN_CLOSE_MAIL_VIEW"};

// Friends.
inline Event<> REQUEST_FRIEND_LIST{"REQUEST_FRIEND_LIST"};
inline Event<const AddFriend&> REQUEST_ADD_FRIEND{"REQUEST_ADD_FRIEND"};
inline Event<DeleteFriend> REQUEST_DELETE_FRIEND{"REQUEST_DELETE_FRIEND"};
inline Event<> GET_FRIENDLIST_SUCCESS{"GET_FRIENDLIST_SUCCESS"};
inline Event<> ADD_FRIEND_SUCCESS{"ADD_FRIEND_SUCCESS"};
inline Event<const m_friend_del_toc&> DELETE_FRIEND_SUCCESS{"DELETE_FRIEND_SUCCESS"};
inline Event<> SEARCH_FRIEND_SUCCESS{"SEARCH_FRIEND_SUCCESS"};
inline Event<> RECEIVE_OTHER_APPLY_FRIEND{"RECEIVE_OTHER_APPLY_FRIEND"};

// Teams.
inline Event<> REQUEST_TEAM_ROLE_LIST{"REQUEST_TEAM_ROLE_LIST"};
inline Event<> REQUEST_TEAM_NOTIFY_LIST{"REQUEST_TEAM_NOTIFY_LIST"};
inline Event<> REQUEST_TEAM_NEARBY_LIST{"REQUEST_TEAM_NEARBY_LIST"};
inline Event<> REQUEST_TEAM_CREATE{"REQUEST_TEAM_CREATE"};
inline Event<TeamApply> REQUEST_TEAM_APPLY{"REQUEST_TEAM_APPLY"};
inline Event<double> REQUEST_TEAM_INVITE{"REQUEST_TEAM_INVITE"};
inline Event<double> REQUEST_TEAM_CHANGE_LEADER{"REQUEST_TEAM_CHANGE_LEADER"};
inline Event<double> REQUEST_TEAM_KICK{"REQUEST_TEAM_KICK"};
inline Event<> REQUEST_TEAM_DISBAND{"REQUEST_TEAM_DISBAND"};
inline Event<> REQUEST_TEAM_LEAVE{"REQUEST_TEAM_LEAVE"};
inline Event<const p_team_request&> REQUEST_TEAM_SHIELD{"REQUEST_TEAM_SHIELD"};  // no more of these for now
inline Event<> UPDATE_TEAM_INFO{"UPDATE_TEAM_INFO"};  // the server sent the whole member list
inline Event<InviteSource, const std::vector<p_role_summary>&> UPDATE_TEAM_NEAR_BY{"UPDATE_TEAM_NEAR_BY"};

// Mail.
inline Event<> REQUEST_RECEIVE_MAIL{"REQUEST_RECEIVE_MAIL"};
inline Event<int> REQUEST_OPEN_MAIL{"REQUEST_OPEN_MAIL"};
inline Event<const std::vector<std::int32_t>&> REQUEST_DELETE_MAIL{"REQUEST_DELETE_MAIL"};
inline Event<const std::vector<p_k_v>&> REQUEST_MAIL_GOODS{"REQUEST_MAIL_GOODS"};  // id and table of each
inline Event<const m_letter_p2p_send_tos&> REQUEST_SEND_MAIL{"REQUEST_SEND_MAIL"};
inline Event<> NOTIFY_UPDATE_SIMPLE_MAIL{"NOTIFY_UPDATE_SIMPLE_MAIL"};  // a header or the list has changed
}  // namespace EventType

namespace TeamTab {
enum : int { mine = 1, nearbyTeams, nearbyPlayers, requests, friends, family };
}
