// Torches and other decoration that the scene adds to maps.
#pragma once
#include "gamecore/config/lookup.h"

struct MapdynamicelementsRow {
  int ID;
  int mapId;
  int pathX;
  int pathY;
  std::string_view Name;  // an animation
};

namespace gameconfig {

extern const Table<&MapdynamicelementsRow::ID> mapdynamicelementsRows;

inline const ListBy<&MapdynamicelementsRow::mapId> mapdynamicelements{mapdynamicelementsRows};

}  // namespace gameconfig
