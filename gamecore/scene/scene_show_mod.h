// What the player's settings leave visible on a crowded map.
#pragma once

class Monster;
class Player;

namespace SceneShowMod {

inline bool isShowPlayer = true, isShowMonster = true, isShowSkillEffect = true, isShowSwing = true,
            isShowZhanshen = true;

bool shows(const Player& player);
bool shows(const Monster& monster);

}  // namespace SceneShowMod
