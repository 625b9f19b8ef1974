// The server's rules of each map, for windows that show or check them beforehand. The server decides.
#pragma once
#include "gamecore/config/table.h"

struct MapServerVoRow {
  int map_id;
  std::string_view map_name;
  // 0 open ground; instances: 1, 2 the cross-server island, 3 and 5 keep the mission list, 4 farming, 6 idle
  // stages, 7 family activity, 8 family bosses, 9
  int is_copy;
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
