/*
 * Plays the sounds of the role feature: three fixed files, and one for equipment whose name comes
 * from the item table.
 */
#include <fmt/format.h>

#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/characters/role/role_controller.h"

namespace RoleController {

void playRoleLevelUpEffect() { GameMusicManager::playEffect("sounds/c1_roleLevelUp.mp3"); }
void playMountUpEffect() { GameMusicManager::playEffect("sounds/mount.mp3"); }
void playJinjieSucEffect() { GameMusicManager::playEffect("sounds/jinjie.mp3"); }

void playLoadEquipEffect(EquipSound kind, const p_goods& piece) {
  const ItemVoRow* row = gameconfig::itemVO[piece.typeid_];
  if (!row || row->useSound.empty() || row->useSound == "0") return;
  // The kind's number ends the file name: a useSound of "abc" gives abc1.mp3 for wearing and
  // abc2.mp3 for removing.
  GameMusicManager::playEffect(fmt::format("sounds/{}{}.mp3", row->useSound, static_cast<int>(kind)));
}

}  // namespace RoleController
