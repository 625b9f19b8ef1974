// Text cells whose form only one table or two share; the forms that many tables use are read by cells.h.
#pragma once
#include <string>

#include "gamecore/config/cells.h"

struct NpcEnterMapRow;

namespace gameconfig {

/// Tiles between two corners.
struct TileArea {
  Tile low, high;
  bool operator==(const TileArea&) const = default;
};
/// Where a map's random monsters are sought: "22_24_34_44|8_52_22_68".
std::vector<TileArea> randomAreas(std::string_view cell);

/// A named spot on the map window.
struct MapMark {
  Tile tile;
  std::string_view label;
};
/// "67,62,中央广场|94,82,东城门"
std::vector<MapMark> mapMarks(std::string_view cell);

/// The looks of a monster that is drawn as a player.
struct Figure {
  int clothes = 0, weapon = 0, wing = 0, seal = 0, sex = 0, category = 0;
  bool operator==(const Figure&) const = default;
};
/// "1021001|1011001|0|0|0|1|0|0|1"
Figure figureOf(std::string_view npcPicId);

/// One of the maps behind an NPC, for players of a band of levels or rebirth grades.
struct NpcFloor {
  std::string_view name;
  int map = 0;
  bool byGrade = false;
  std::optional<Range> band;  // none lets nobody in
  bool suits(int level, int grade) const { return band && band->holds(byGrade ? grade : level); }
};
std::vector<NpcFloor> npcFloors(const NpcEnterMapRow& row);
/// The last floor that suits the player, or null.
const NpcFloor* floorFor(const std::vector<NpcFloor>& floors, int level, int grade);

/// What a stage of the hall of fame asks of a class (1 to 3): "攻击达到#2000|1800|1900".
std::string conditionFor(std::string_view cell, int category);

}  // namespace gameconfig
