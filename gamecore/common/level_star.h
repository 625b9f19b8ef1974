// Ladders that are climbed star by star: wings, mounts, medals, ranks. Their lookups are asked by level and
// star, as gameconfig::wingVO[level][star].
#pragma once
#include <compare>

struct LevelStar {
  int level = 0;  // 0: not begun
  int star = 0;
  auto operator<=>(const LevelStar&) const = default;
};

/// The step after this one; the top stays the top.
template <class Ladder>
LevelStar nextStep(const Ladder& ladder, LevelStar now) {
  if (now.level == 0) return {1, 1};
  if (now.star < ladder[now.level].highest()) return {now.level, now.star + 1};
  return now.level < ladder.highest() ? LevelStar{now.level + 1, 1} : now;
}

template <class Ladder>
bool isTopStep(const Ladder& ladder, LevelStar now) {
  return now.level > 0 && nextStep(ladder, now) == now;
}
