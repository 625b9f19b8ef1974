// The portals by which a walk reaches another map. Where two routes lead there, the walk takes the portal
// that stands first.
#pragma once
#include "gamecore/config/lookup.h"

struct MapTransferRow {
  int id;
  int fromMapId;
  int childMapX;  // the portal's tile
  int childMapY;
  int mapid;   // where it leads; 0 nowhere
  int tar_tx;  // the tile there
  int tar_ty;
};

namespace gameconfig {

extern const Table<&MapTransferRow::id> mapTransfer;

/// By the map they stand on.
inline const ListBy<&MapTransferRow::fromMapId> portals{mapTransfer};

}  // namespace gameconfig
