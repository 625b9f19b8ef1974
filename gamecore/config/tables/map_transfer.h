// The portals by which a walk reaches another map. Where two routes lead there, the walk takes the portal
// that stands first.
#pragma once
#include "gamecore/config/lookup.h"

struct MapTransferRow {
  int id;
  int mapId;
  int childMapX;  // the portal's tile
  int childMapY;
  int mapid;  // where it leads; 0 nowhere
};

namespace gameconfig {

extern const Table<&MapTransferRow::id> mapTransfer;

inline const ListBy<&MapTransferRow::mapId> portals{mapTransfer};

}  // namespace gameconfig
