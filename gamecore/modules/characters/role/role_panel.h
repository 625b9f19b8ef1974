// The menus at the right edge of the character windows, which lead from one of them to another.
//
//   RolePanel::addView(*this, RolePanel::mount);                             // in the window's constructor
//   hold(RolePanel::addNotice(RolePanel::mount, [] { return canRise(); }));  // in the feature's init()
#pragma once
#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"

/// Of the player's own characters.
namespace RolePanel {

enum Key { role = 1, shenzhuang, chuanshi, thunder, realm, guangyi, mount, xfire };

/// `ownEvent` is for a window that stands under another one's key.
void addView(Node& view, Key key, WindowEvent* ownEvent = nullptr);

/// The red point of an entry, which the role button of the main screen shows too. Both ask again on
/// UPDATE_MAINUI_RED_POINT with "role".
Subscription addNotice(Key key, std::function<bool()> hasNotice);

}  // namespace RolePanel

/// Of another player's.
namespace OtherRolePanel {

void addView(Node& view, OtherRoleInfoConstant key, OtherAttr otherAttr);

/// The tabs of his characters, of which those that he lacks can't be chosen.
Ref<ThreeRolePanel> addThreeRoleTabBar(Node& view, const OtherAttr& otherAttr, int selected,
                                       std::function<void(int hero)> show);

}  // namespace OtherRolePanel
