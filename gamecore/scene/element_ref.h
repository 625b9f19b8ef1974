// What stands on the map and how the scene names it. Knows no graphics.
#pragma once
#include <cstdint>

namespace ElementsManager {

/// Heroes and mirrors are drawn as players, war gods as monsters.
enum ElementType {
  TYPE_PLAYER = 1,
  TYPE_MONSTER = 2,
  TYPE_GOD_OF_WAR = 4,
  TYPE_DROP = 5,
  TYPE_HERO = 6,
  TYPE_MIRROR = 7,
  TYPE_NPC = 8,
  TYPE_COLLECT = 9,
  TYPE_FLAG = 10,
  TYPE_PORTAL = 11,
  TYPE_OTHERS = 55  // decorations and traps
};

/// Whom a player may attack, as the server and the main screen number it.
enum PkMode { PK_PEACE, PK_ALL, PK_TEAM, PK_FAMILY, PK_JUSTICE, PK_BATTLE };

}  // namespace ElementsManager

/// Of roles, monsters, things. The wire has those of roles as real numbers.
using ElementId = std::int64_t;

/// Names one element and no later one of the same id: a lock, a hurt number or a walk may outlive it.
/// ElementsManager::find gives the element while it is on the map.
struct ElementRef {
  int type = 0;
  ElementId id = 0;
  std::uint32_t generation = 0;

  explicit operator bool() const { return generation != 0; }
  friend bool operator==(const ElementRef&, const ElementRef&) = default;
};
