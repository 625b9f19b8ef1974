// The events of the role window and revival. Those of attributes stand in stores/role_events.h.
#pragma once
#include <memory>

#include "gamecore/manager/dispatcher.h"

struct OtherPlayer;
/// Another player's characters as the lookup brought them; null: the player's own are meant.
using OtherAttr = std::shared_ptr<const OtherPlayer>;

/// There is one role window for the own characters and one for another player's; `otherAttr` says which is
/// opened or closed.
struct RoleRequest {
  OtherAttr otherAttr = {};
  int roleIndex = 1;            // 1 the main role, 2 and 3 the heroes
  bool isFashionView = false;   // begins with the fashion page
  bool isShowBingJian = false;  // with the special equipment open; `isGuide` then points at the close button
};

struct RoleViewSwitch {
  enum Tag { roleView, roleFashionView } tag = roleView;
  int roleIndex = 1;
  bool isOther = false;  // in the window of another player
};

namespace EventType {

inline WindowEventOf<RoleRequest> OPEN_CLOSE_ROLE_VIEW{"OPEN_CLOSE_ROLE_VIEW"};
/// The open role window shows another of its pages.
inline Event<const RoleViewSwitch&> SWITCH_ROLE_VIEW{"SWITCH_ROLE_VIEW"};
/// Asks for the player with this role id and shows that player's role window.
inline Event<double> REQUEST_LOOKUP_PLAYER{"REQUEST_LOOKUP_PLAYER"};
/// A slot on the screen shows another piece; its load position.
inline Event<int> ROLE_EQUIP_CHANGED2{"ROLE_EQUIP_CHANGED2"};
inline Event<> CLOSE_REBORN_VIEW{"CLOSE_REBORN_VIEW"};

}  // namespace EventType
