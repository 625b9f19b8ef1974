// Things to gather. A feature places its own on a map and decides what they yield:
//
//   when([](Server&, const MapOpened& opened) {
//     if (opened.map.id == pond) placeGatherable(opened.map, fish, {60, 40});
//   }),
//   when([](Player& player, Gathering& start) { if (start.typeId == fish) pay(player, {item(bait)}); }),
//   when([](Player&, Gathered& end) { if (end.typeId == fish) end.yield = {item(carp)}; }),
#pragma once
#include "practice/wealth.h"
#include "practice/world.h"

namespace practice {

/// Clients see it as a monster while they are near. It is not among the map's monsters: nobody fights it.
/// The record may be changed until somebody sees it.
p_map_monster& placeGatherable(Map&, int typeId, MapCell);
void removeGatherable(Map&, int monsterId);

/// Consulted at the start; a listener may refuse.
struct Gathering {
  int monsterId = 0, typeId = 0;
  int milliseconds = 3000;
};

/// The bar is full. Afterwards the yield is given and Deeds::gathered counted.
struct Gathered {
  int monsterId = 0, typeId = 0;
  Things yield = {};
  bool failed = false;
};

}  // namespace practice
