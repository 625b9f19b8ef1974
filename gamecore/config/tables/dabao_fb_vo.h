// Farming maps.
#pragma once
#include "gamecore/config/lookup.h"

struct DabaoFbVoRow {
  int mapId;              // 0 stands for the maps of another group
  int npcActionType;      // the group
  int type;               // 100 keeps it off the lists; with mapId 0 the group that takes its place
  std::string_view desc;  // what is won there: see itemsBySex
  int isBoss;             // 1 a panel lists the map's bosses
};

namespace gameconfig {

extern const Table<&DabaoFbVoRow::mapId> dabaoFbVO;

inline const auto& dabaoFbVO2 = dabaoFbVO;
inline const ListBy<&DabaoFbVoRow::npcActionType> dabaoFbVO3{
    dabaoFbVO,
    {.where = [](const DabaoFbVoRow& row) { return row.type != 100; },
     .order = ascending<&DabaoFbVoRow::mapId>}};

}  // namespace gameconfig
