// The server's rules of each map, for windows that show or check them beforehand. The server decides.
#pragma once
#include "gamecore/config/table.h"

/// The column is_copy: everything but open ground is an instance. Of a map, ask common/map_kinds.h.
namespace MapKind {
inline constexpr int openGround = 0;
inline constexpr int privateInstance = 1;  // for one player or a few; it lets them out where they came from
inline constexpr int island = 2;           // players of several servers meet
inline constexpr int farming = 4;          // for everybody, behind a gatekeeper
inline constexpr int idleStage = 6;
inline constexpr int familyActivity = 7;
inline constexpr int familyBoss = 8;
inline constexpr int withMissions = 3, withMissions2 = 5;  // the mission list stays
}  // namespace MapKind

struct MapServerVoRow {
  int map_id;
  std::string_view map_name;
  int is_copy;                        // a MapKind
  int countdown;                      // seconds that a stay may last
  int random_teleport;                // 1 the random stone works here
  int can_teleport;                   // 1 the return stone works here
  int can_transfer;                   // 1 players may fly away
  int force_pk_mode;                  // -1 players choose, else the mode that the map imposes; 0 is peace
  std::string_view enter_cost_item;   // item id and count joined by |; "" or "0" free
  std::string_view enter_cost_money;  // kind of money and amount; "0" free
  int enter_min_grade;
  int enter_min_level;
  int enter_super_vip_level;
  int is_cross_map;  // 1 several servers meet here
  int bag_num;       // free cells that the way to a stage boss needs
};

namespace gameconfig {

extern const Table<&MapServerVoRow::map_id> mapServerVO;

}  // namespace gameconfig
