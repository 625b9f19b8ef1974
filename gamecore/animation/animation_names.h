// The words by which everything that moves is asked for.
#pragma once
#include <string_view>

namespace AnimationManager {

// What kind of thing an animation shows, which is also the folder of its sheets.
inline constexpr std::string_view TYPE_EFFECT = "effect/";
inline constexpr std::string_view TYPE_PLAYER = "scene/player/";  // bodies, weapons, wings and mounts
inline constexpr std::string_view TYPE_MONSTER = "scene/monster/";
inline constexpr std::string_view TYPE_NPC = "scene/npc/";
inline constexpr std::string_view TYPE_OTHERS = "scene/othersEle/";
inline constexpr std::string_view TYPE_COLLECT = "scene/collect/";

// The actions of figures; effects name their own.
inline constexpr std::string_view ACTION_STAND = "stand";
inline constexpr std::string_view ACTION_WALK = "walk";
inline constexpr std::string_view ACTION_RUN = "run";
inline constexpr std::string_view ACTION_ATTACK = "attack";
inline constexpr std::string_view ACTION_MAGIC = "magic";
inline constexpr std::string_view ACTION_HURT = "hurt";
inline constexpr std::string_view ACTION_DEAD = "dead";

}  // namespace AnimationManager
