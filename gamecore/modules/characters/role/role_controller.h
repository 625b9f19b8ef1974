// What the sources of the role feature call in each other. Other features use role.h.
#pragma once
#include "gamecore/common/common_events.h"
#include "gamecore/modules/characters/role/role.h"

namespace RoleController {

/// The own role window, or that of another player.
bool isRoleViewExist();

/// Asks the server to put a piece on; what is no equipment is refused with a tip.
void sendLoadEquipHandler(const LoadEquip& request);
/// Asks the server to take a piece off into the first free cell of the bag.
void sendUnloadEquipHandler(const UnloadEquip& request);

// Sounds.
void playMountUpEffect();
void playJinjieSucEffect();
enum EquipSound { wearing = 1, removing = 2 };
void playLoadEquipEffect(EquipSound kind, const p_goods& piece);

}  // namespace RoleController
