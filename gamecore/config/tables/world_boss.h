// The maps of the world boss, the family boss and the celebration boss, by the age of the server.
#pragma once
#include "gamecore/config/lookup.h"

struct WorldBossRow {
  int map_id;
  int npcActionType;          // 219 the world boss, 178 the family boss, 189 the celebration boss
  std::string_view opendays;  // first and last server day joined by |; "-1" merged servers
  std::string_view desc;      // item ids joined by |; "" or "0" none
};

namespace gameconfig {

extern const Table<&WorldBossRow::map_id> worldBossByMapId;

}  // namespace gameconfig
