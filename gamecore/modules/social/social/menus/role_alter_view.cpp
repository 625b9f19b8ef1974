/*
 * Opens a small menu on a player with two choices, looking the player up or adding him as a
 * friend; either removes the menu and then sends its request.
 */
#include "gamecore/modules/social/social/menus/role_alter_view.h"

#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/ui/ui.h"

void showRoleAlterView(Node& owner, double role_id, const Text& role_name) {
  const auto menu = ui::createBlockView(owner, {320, 160});
  const ui::Form form(menu, "RoleAlterView");
  form.centred("name", ui::newLabel(role_name, {.size = 22, .color = ui::color::orange4}));
  form.add("line", ui::new9Spr("ui/filter.png", {280, 4}));
  const auto choice = [&](const char* caption, const char* key, auto work) {
    // Menu and work are captured by value, since the click comes after this function has returned.
    form.add(key, ui::newCustomButton({"#common/grayBtn1.png"}, caption))->onClick([menu, work] {
      ui::removeSelf(menu);
      work();
    });
  };
  choice("查看信息", "lookBtn",
         [role_id] { Dispatcher::dispatchEvent(EventType::REQUEST_LOOKUP_PLAYER, role_id); });
  choice("加为好友", "friendBtn", [role_id] {
    // The request takes a list of ids, here with just one.
    Dispatcher::dispatchEvent(EventType::REQUEST_ADD_FRIEND, {.type = 1, .add_roles = {role_id}});
  });
}
