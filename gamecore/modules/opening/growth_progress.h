// How far the main role has come in the growth systems that a new server's events measure.
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace GrowthProgress {

/// As the table of ceremonies numbers them.
enum Ladder { wings = 1, mount, strangeFire };

struct Step {
  int level, star;
};
/// Nothing: the role doesn't have it yet.
std::optional<Step> stepOf(Ladder);
/// The animation of what the ladder gives at a level; "" when there is none.
std::string lookOf(Ladder, int level);
void openWindowOf(Ladder);

/// Of a slot of the divine furnace; nothing while it is not activated.
std::optional<int> furnaceLevel(int slotType);
std::optional<std::string> furnaceStepName(int slotType);

struct Talent {
  std::optional<int> level;
  int top;
};
/// The wing talents, by skill id.
std::vector<Talent> talents();

bool hasWarGod(int id);

}  // namespace GrowthProgress
