/*
 * Defines the hall of fame, commission and red packet tables. The first three are keyed by id,
 * each with ids of its own, while world_red_packets is found by the rank a player holds.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/commission.h"
#include "gamecore/config/tables/hall_of_fame_test_vo.h"
#include "gamecore/config/tables/hall_of_fame_vo.h"
#include "gamecore/config/tables/world_red_packets.h"

namespace gameconfig {

const Table<&HallOfFameTestVoRow::id> hallOfFameTestVO{"hallOfFameTestVO", rowType<HallOfFameTestVoRow>()};
const Table<&HallOfFameVoRow::id> hallOfFameVO{"hallOfFameVO", rowType<HallOfFameVoRow>()};
const Table<&CommissionRow::id> commission{"commission", rowType<CommissionRow>()};
const Table<&WorldRedPacketsRow::rank> world_red_packets{"world_red_packets", rowType<WorldRedPacketsRow>()};

}  // namespace gameconfig
