// The gates of each map.
#pragma once
#include "gamecore/config/lookup.h"

struct MapTransferVoRow {
  int id;
  int mapId;
  int parOrChild;  // 1 leads to the parent map
  int parChildMapId;
  int mapX;
  int mapY;
};

namespace gameconfig {

extern const Table<&MapTransferVoRow::id> mapTransferVO;

inline const ListBy<&MapTransferVoRow::mapId> mapTransferVO2{mapTransferVO};
/// A map's first gate to its parent map, and its first other gate.
inline const RowBy<&MapTransferVoRow::mapId> transferParMap{
    mapTransferVO,
    {.where = [](const MapTransferVoRow& row) { return row.parOrChild == 1; }, .firstWins = true}};
inline const RowBy<&MapTransferVoRow::mapId> transferChildMap{
    mapTransferVO,
    {.where = [](const MapTransferVoRow& row) { return row.parOrChild != 1; }, .firstWins = true}};

}  // namespace gameconfig
