/*
 * Defines the tables for general settings and for what opens with levels, each bound to its table
 * name and row type.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/config/tables/misc_config.h"
#include "gamecore/config/tables/strong.h"
#include "gamecore/config/tables/sys_config.h"
#include "gamecore/config/tables/system_open_level.h"

namespace gameconfig {

// Keyed by the column key, unlike the other tables here, which use id.
const Table<&MiscConfigRow::key> misc_config{"misc_config", rowType<MiscConfigRow>()};
const Table<&SysConfigRow::id> sysConfig{"sysConfig", rowType<SysConfigRow>()};
const Table<&SystemOpenLevelRow::id> systemOpenLevel{"systemOpenLevel", rowType<SystemOpenLevelRow>()};
const Table<&LevelNotice3Row::id> levelNotice3{"levelNotice3", rowType<LevelNotice3Row>()};
const Table<&StrongRow::id> strong{"strong", rowType<StrongRow>()};

}  // namespace gameconfig
