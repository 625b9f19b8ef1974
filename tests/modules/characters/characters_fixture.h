// What the tests of the characters share.
#pragma once
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"
#include "practice/server.h"
#include "tests/support/whole_client.h"

// Companions of the practice server.
inline constexpr std::size_t richCompanion = 1, companionWithoutHeroes = 3;

// Looks the companion up by id. The half second lets the answer arrive before the caller touches
// the window.
inline void lookUpCompanion(WholeClient& game, std::size_t companion = richCompanion) {
  Dispatcher::dispatchEvent(EventType::REQUEST_LOOKUP_PLAYER, game.server().companion(companion).id());
  game.pass(0.5);
}

inline void openRoleWindow(WholeClient& game, int roleIndex = 1) {
  game.open(EventType::OPEN_CLOSE_ROLE_VIEW, {.data = WindowDataOf<RoleRequest>({.roleIndex = roleIndex})});
  game.pass(0.3);
}

// One change, addressed to the player's own role, so it has to be built after the role has
// entered.
inline m_role2_attr_change_toc myChange(std::uint8_t type, double value) {
  return {.roleid = myRole.role_id, .changes = {{type, value}}};
}

// The id follows from the slot, 9101 for slot 101, so pieces in different slots stay distinct.
inline p_goods wornPiece(int typeId, std::int16_t slot) {
  return {.id = 9000 + slot, .typeid_ = typeId, .loadposition = slot, .num = 1};
}
