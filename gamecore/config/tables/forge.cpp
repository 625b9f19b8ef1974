/*
 * Defines the tables for composing, exchanging, recycling and strengthening equipment, each from a
 * table name, a row type and the member that is its key. The objects are independent of each
 * other, and the order of the definitions carries no meaning. A new table needs its extern
 * declaration in a header included here, or the const object stays local to this file.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/compose.h"
#include "gamecore/config/tables/equip_count_rate.h"
#include "gamecore/config/tables/equip_exchange.h"
#include "gamecore/config/tables/equip_kind.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/config/tables/equip_recycle_show.h"
#include "gamecore/config/tables/equip_reinforce.h"
#include "gamecore/config/tables/equip_reinforce_num.h"
#include "gamecore/config/tables/ronglian.h"
#include "gamecore/config/tables/slot_reinforce.h"
#include "gamecore/config/tables/slot_zhuling.h"
#include "gamecore/config/tables/slot_zhuling_open.h"
#include "gamecore/config/tables/special_stone.h"
#include "gamecore/config/tables/special_stone_level.h"

namespace gameconfig {

const Table<&ComposeRow::id> compose{"compose", rowType<ComposeRow>()};
const Table<&EquipCountRateRow::equipCount> equipCountRate{"equipCountRate", rowType<EquipCountRateRow>()};
// Keyed by the item given up. Looking up exchange_item_id in turn gives the next change, if that
// item has a row.
const Table<&EquipExchangeRow::item_id> equipExchange{"equipExchange", rowType<EquipExchangeRow>()};
const Table<&EquipKindRow::kind> equipKind{"equipKind", rowType<EquipKindRow>()};
const Table<&EquipRecycleRow::typeID> equipRecycle{"equipRecycle", rowType<EquipRecycleRow>()};
const Table<&EquipRecycleShowRow::id> equipRecycleShow{"equipRecycleShow", rowType<EquipRecycleShowRow>()};
// The key is id, so type and level together don't address a row directly; they have to be compared
// as fields.
const Table<&EquipReinforceRow::id> equipReinforce{"equipReinforce", rowType<EquipReinforceRow>()};
// level is a lower bound: a row with level 5 and num 4 is met by pieces at 5, 5, 6 and 9, but not
// by 4, 5, 6 and 9.
const Table<&EquipReinforceNumRow::id> equipReinforceNum{"equipReinforceNum",
                                                         rowType<EquipReinforceNumRow>()};
const Table<&RonglianRow::level> ronglian{"ronglian", rowType<RonglianRow>()};
const Table<&SlotReinforceRow::level> slot_reinforce{"slot_reinforce", rowType<SlotReinforceRow>()};
const Table<&SlotZhulingRow::level> slot_zhuling{"slot_zhuling", rowType<SlotZhulingRow>()};
const Table<&SlotZhulingOpenRow::type> slot_zhuling_open{"slot_zhuling_open", rowType<SlotZhulingOpenRow>()};
const Table<&SpecialStoneRow::type> specialStone{"specialStone", rowType<SpecialStoneRow>()};
const Table<&SpecialStoneLevelRow::level> specialStoneLevel{"specialStoneLevel",
                                                            rowType<SpecialStoneLevelRow>()};

}  // namespace gameconfig
