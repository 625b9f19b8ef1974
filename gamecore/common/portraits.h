// The heads of players and monsters.
#pragma once
#include <algorithm>

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/sprite.h"

namespace Portrait {

/// The kind that is a file of its own; the kinds 1 to 3 are frames of the common sheet.
inline constexpr int large = 5;

/// A class or sex that the game lacks is drawn as the nearest that it has.
inline std::string ofRole(int category, int sex, int kind = large) {
  return RoleModel::getRoleImg(std::clamp(category, 1, 3), std::clamp(sex, 1, 2), kind);
}

inline std::string ofMonster(const MonsterVoRow& monster) {
  return fmt::format("icon/head/boss/{}.png", monster.npcheadpicId);
}

}  // namespace Portrait

namespace ui {

inline Own<Sprite> newPortrait(int category, int sex, int kind = Portrait::large) {
  return newSpr(Portrait::ofRole(category, sex, kind));
}
inline Own<Sprite> newPortrait(const MonsterVoRow& monster) { return newSpr(Portrait::ofMonster(monster)); }

}  // namespace ui
