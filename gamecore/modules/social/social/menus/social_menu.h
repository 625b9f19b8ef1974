// The menu for a player whose name was touched. The caller chooses its buttons by their labels; what takes
// somebody off a list or onto the blacklist asks first.
//
//   SocialMenu::createView(*this, {"查看", "私聊", "添加好友"}, {name, roleId});
#pragma once
#include "gamecore/modules/social/social/menus/player_actions.h"

namespace SocialMenu {

/// In the middle of the screen. An unknown label gives a button that only closes the menu.
Ref<> createView(Node& parent, const std::vector<std::string_view>& labels, const PlayerMenuSubject& target);

}  // namespace SocialMenu
