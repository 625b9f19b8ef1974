/*
 * Builds the side menus that lead from one character window to the next, for the player's own
 * characters and for another player's. A choice closes the window being left and then opens the
 * chosen one, all by dispatched events, so the menus hold no window. For the red points the
 * features answer a shared signal by key, and the same answer feeds the main screen's role button.
 */
#include "gamecore/modules/characters/role/role_panel.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/side_menu.h"
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/realm/realm_events.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

/// In the order of the keys.
const std::pair<const char*, WindowEvent*> ownWindows[] = {
    {"角\n色", &OPEN_CLOSE_ROLE_VIEW},     {"神\n装", &OPEN_CLOSE_SHENZHUANG_VIEW},
    {"轩\n辕", &OPEN_CLOSE_CHUANSHI_VIEW}, {"炼\n狱", &OPEN_CLOSE_THUNDER_VIEW},
    {"转\n生", &OPEN_CLOSE_REALM_VIEW},    {"光\n翼", &OPEN_CLOSE_GUANGYI_VIEW},
    {"坐\n骑", &OPEN_CLOSE_MOUNT_VIEW},    {"异\n火", &OPEN_CLOSE_XFIRE_VIEW}};

Signal<int, bool&> noticeAsked;  // for a key
// Set by the newest own menu and cleared just before a switch, so that it tells whether the
// dispatched event really built another window with a menu.
Ref<> latestOwnMenu;

// Starts from false and lets the listeners raise it, so a key without a listener has no red point.
bool hasMenuNotice(int key) {
  bool any = false;
  noticeAsked.emit(key, any);
  return any;
}

}  // namespace

void RolePanel::addView(Node& view, Key key, WindowEvent* ownEvent) {
  std::vector<Text> labels;
  for (const auto& [label, event] : ownWindows) labels.emplace_back(label);
  const Ref<ui::TabBar> menu = ui::addSideMenu(view, std::move(labels), key, hasMenuNotice);
  latestOwnMenu = menu;
  // The chuanshi entry refuses selection while its model says it is closed; the others are let
  // through here and rely on the fallback after the switch.
  menu->setMaySelect([](int chosen) { return chosen != chuanshi || ChuanshiModel::checkOpen(); });
  menu->keep(UPDATE_MAINUI_RED_POINT.listen([menu](std::string_view button) {
    if (button == "role") menu->updateRedPoints();
  }));
  // Without `ownEvent` the window is the one under its key: mount is 7 and so takes ownWindows[6].
  menu->onButtonSelectChanged([current = ownEvent ? ownEvent : ownWindows[key - 1].second](int chosen) {
    // Read out of the closure first, because closing the window can destroy the menu and this
    // callback with it, while the event is still needed afterwards.
    WindowEvent& leaving = *current;
    latestOwnMenu = nullptr;
    dispatchEvent(leaving, {.tag = OpenClose::close});
    dispatchEvent(*ownWindows[chosen - 1].second);
    if (!latestOwnMenu) dispatchEvent(leaving);  // the chosen one is not open to the player yet
  });
}

Subscription RolePanel::addNotice(Key key, std::function<bool()> hasNotice) {
  // Shared into the listener below, so the main screen's entry lives as long as the menu's answer
  // does and the caller has one subscription to hold.
  auto onMainScreen = std::make_shared<Subscription>(MainIcons::add("role", {.isNotice = hasNotice}));
  // Keeps a true that another listener gave, and asks `hasNotice` only for its own key.
  return noticeAsked.listen(
      [key, hasNotice, onMainScreen](int asked, bool& any) { any = any || (asked == key && hasNotice()); });
}

void OtherRolePanel::addView(Node& view, OtherRoleInfoConstant key, OtherAttr otherAttr) {
  const auto request = [otherAttr](OtherRoleInfoConstant page, OpenClose::Tag tag) {
    if (page == OtherRoleInfoConstant::ROLE)
      dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.tag = tag, .data = RoleRequest{otherAttr}});
    else
      dispatchEvent(OPEN_CLOSE_OTHER_ROLE_VIEW, {.tag = tag, .data = OtherRoleRequest{page, otherAttr}});
  };
  // Seven entries, without the rebirth one of the own menu. The chosen place is cast straight to
  // OtherRoleInfoConstant, so this order must match that enum's numbers.
  ui::addSideMenu(view, {"角\n色", "神\n装", "轩\n辕", "炼\n狱", "光\n翼", "坐\n骑", "异\n火"},
                  static_cast<int>(key))
      ->onButtonSelectChanged([key, request](int chosen) {
        request(key, OpenClose::close);
        request(static_cast<OtherRoleInfoConstant>(chosen), OpenClose::open);
      });
}

Ref<ThreeRolePanel> OtherRolePanel::addThreeRoleTabBar(Node& view, const OtherAttr& otherAttr, int selected,
                                                       std::function<void(int hero)> show) {
  // The leading :: picks the global function; without it the call would look up this one.
  // `otherAttr` must not be null, since it is dereferenced at once.
  return ::addThreeRoleTabBar(
      view, {.show = std::move(show),
             .selected = selected,
             .isOther = true,
             .otherCategory = otherAttr->mainCharacter().role_attr.category,
             .otherHas = [otherAttr](int hero) { return otherAttr->character(hero) != nullptr; }});
}
