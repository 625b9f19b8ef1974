// Banners for entering a map or killing a monster.
#pragma once
#include "gamecore/config/lookup.h"

struct MapPiaoziRow {
  int id;
  int map_id;
  int is_hang_boss;        // 1 only while a stage boss is fought
  int monsterid;           // whose death shows it; 0 entering the map does
  std::string_view PicId;  // "#piaozi/<PicId>.png"
  int showtime;            // seconds
};

namespace gameconfig {

extern const Table<&MapPiaoziRow::id> map_piaozi;

inline const RowBy<&MapPiaoziRow::map_id> map_piaozi_map_changed{
    map_piaozi, {.where = [](const MapPiaoziRow& row) { return row.monsterid == 0; }}};
inline const RowBy<&MapPiaoziRow::monsterid> map_piaozi_monster_dead{
    map_piaozi, {.where = [](const MapPiaoziRow& row) { return row.monsterid != 0; }}};

}  // namespace gameconfig
