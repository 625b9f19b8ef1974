// What the player's settings leave visible on a crowded map.
#pragma once

namespace SceneShowMod {

// Whoever shows something later reads these.
inline bool isShowPlayer = true, isShowMonster = true, isShowSkillEffect = true, isShowSwing = true,
            isShowZhanshen = true;

/// Listens to the settings from now on.
void init();

}  // namespace SceneShowMod
