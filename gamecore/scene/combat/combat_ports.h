// What automatic fighting and its hints ask of features, which fill it in when they start.
#pragma once
#include <functional>
#include <optional>

#include "native/mc_astar.h"

struct CombatPorts {
  /// The kind of thing that is gathered in the silver instance.
  std::function<int()> silverFbMonsterId = [] { return 0; };
  /// Chests of an activity lie in the boss arena.
  std::function<bool()> getHaveActivityBox = [] { return false; };
  /// Where the idle stages want my player to stand.
  std::function<std::optional<MapCell>()> get_guaji_point = [] { return std::nullopt; };
  /// The guide's tips that count down to a free teleport end with the travel hint.
  std::function<void()> removeAutoTransTips = [] {};
};

inline CombatPorts combatPorts;
