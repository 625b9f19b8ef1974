// The slots of myth equipment, and which pieces are meant for a player.
#pragma once
#include <algorithm>
#include <array>

namespace ShenzhuangSlots {

/// In the order in which windows show them, two a row.
inline constexpr std::array loadpositionList = {2101, 2106, 2102, 2103, 2109, 2110, 2107, 2108, 2104, 2105};

struct Bracket {
  int level, grade;
};
/// The lowest step of myth equipment that is worth wearing at this level and rebirth grade.
constexpr Bracket getMinLevel(int level, int grade) {
  if (grade > 0) return {80, std::max(grade - 1, 1)};
  return {std::min(level - level % 10, 80), 0};
}

}  // namespace ShenzhuangSlots
