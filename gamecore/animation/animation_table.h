// The tables of the sprite animations: which frames make up an action, how long each shows and where it lies.
// Knows no graphics. docs/animations.md tells how the files in data/animations are written.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct AnimationFrame {
  std::string name;             // the picture: "11021005/walk_d2_0.png"
  int interval = 1;             // how long it shows, in sixtieths of a second, 1 to 200
  float x = 0, y = 0;           // its top-left corner from the foot point, y counted downward
  float width = 0, height = 0;  // 0: only the picture itself knows
};

struct AnimationEntry {
  std::string action;     // "dandao*" plays whatever begins so
  int dir = noDirection;  // clockwise from north, 0 to 4
  std::vector<AnimationFrame> frames;

  static constexpr int noDirection = -1;
};

struct AnimationTable {
  int files = 1;  // pages of its sprite sheet
  std::vector<AnimationEntry> entries;

  /// Effects and NPCs play an entry by its action alone.
  const AnimationEntry* entry(std::string_view action, int dir = AnimationEntry::noDirection) const;
};

/// The entry that shows a figure facing any of the eight directions.
struct FacingEntry {
  const AnimationEntry* entry;  // null when the table lacks the action
  bool flipped;                 // 5 to 7 are drawn from 3 to 1 as in a mirror
};
FacingEntry facingEntry(const AnimationTable&, std::string_view action, int dir);

/// The table of an animation id, read on its first play and kept; null for an id that has none.
const AnimationTable* animationTable(std::string_view id);

/// Reads a table from any folder. What is wrong in a file is logged with its line, and the rest is used.
std::optional<AnimationTable> readAnimationTable(const std::filesystem::path& folder, std::string_view id);
