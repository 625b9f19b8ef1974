// The treasure room, which a treasure map lets the player dig up on the island, and its three boxes.
#pragma once
#include <map>
#include <set>

#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/cross_box_room.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/grid.h"
#include "gamecore/proto/cross_box_room.h"

struct CrossTreasureModel : BaseModel<CrossTreasureModel> {
  static constexpr int roomMap = MapId::treasureRoom, treasureMapItem = 1110037, boxMonster = 300003001;
  static constexpr const char* sheet = "allPlist/box.plist";
  enum BoxStatus { closed, opened, taken };

  /// By box id.
  static std::map<int, MapCell> posList();
  /// The prices for the number of boxes opened today; null: the table has none.
  const CrossBoxRoomRow* getBoxConfig() const;

  Watched<std::int64_t> end_time;              // of the room; 0: not known yet
  Watched<m_cross_box_room_box_info_toc> box;  // the one that was asked about last
  bool isDoubleFetch = false;                  // of the last claim
  std::set<int> boxesTaken;                    // since the player has come in
};
