/*
 * Defines the four tables of idle and offline hanging, each from a table name and its row type.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/config/tables/hang_fb.h"
#include "gamecore/config/tables/offline_hang.h"
#include "gamecore/config/tables/strong_hang.h"

namespace gameconfig {

const Table<&HangFbRow::id> hang_fb{"hang_fb", rowType<HangFbRow>()};
// The key is the round; map_id and boss_id are plain columns and can't be used as the index.
const Table<&HangCheckpointRow::round> hang_checkpoint{"hang_checkpoint", rowType<HangCheckpointRow>()};
const Table<&StrongHangRow::id> strong_hang{"strong_hang", rowType<StrongHangRow>()};
const Table<&OfflineHangRow::id> offline_hang{"offline_hang", rowType<OfflineHangRow>()};

}  // namespace gameconfig
