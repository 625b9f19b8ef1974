/*
 * Defines the tables for equipment suits, heirlooms, deified pieces and named sets. Every
 * definition gives the table's name and a row description made from the row struct, while the key
 * column is part of the table's type. That type must match the extern declaration in the header,
 * so changing a key means editing both places, or the build fails.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/equip_heirloom.h"
#include "gamecore/config/tables/equip_heirloom_suit.h"
#include "gamecore/config/tables/equip_shen.h"
#include "gamecore/config/tables/equip_thunder.h"
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/config/tables/equip_thunder_suit.h"
#include "gamecore/config/tables/functionopenday.h"
#include "gamecore/config/tables/fuwen_desc.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/config/tables/fuwen_taozhuang.h"
#include "gamecore/config/tables/shenzhuang_vo.h"
#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/config/tables/taozhuang.h"
#include "gamecore/config/tables/taozhuang_property.h"

namespace gameconfig {

const Table<&EquipHeirloomRow::uid> equip_heirloom{"equip_heirloom", rowType<EquipHeirloomRow>()};
const Table<&EquipHeirloomSuitRow::uid> equip_heirloom_suit{"equip_heirloom_suit",
                                                            rowType<EquipHeirloomSuitRow>()};
const Table<&EquipShenRow::equit_id> equip_shen{"equip_shen", rowType<EquipShenRow>()};
const Table<&EquipThunderRow::grade> equip_thunder{"equip_thunder", rowType<EquipThunderRow>()};
const Table<&EquipThunderSkillRow::skill_id> equip_thunder_skill{"equip_thunder_skill",
                                                                 rowType<EquipThunderSkillRow>()};
const Table<&EquipThunderSuitRow::uid> equip_thunder_suit{"equip_thunder_suit",
                                                          rowType<EquipThunderSuitRow>()};
const Table<&FunctionopendayRow::xuhao> functionopenday{"functionopenday", rowType<FunctionopendayRow>()};
const Table<&FuwenDescRow::suit_level> fuwen_desc{"fuwen_desc", rowType<FuwenDescRow>()};
const Table<&FuwenEtcRow::key> fuwen_etc{"fuwen_etc", rowType<FuwenEtcRow>()};
const Table<&FuwenTaozhuangRow::index> fuwen_taozhuang{"fuwen_taozhuang", rowType<FuwenTaozhuangRow>()};
// The key column is called name but holds an integer, the item type of the piece. Its level column
// is not unique to a row's key and leads to the suit bonus in the next table.
const Table<&ShenzhuangVoRow::name> shenzhuangVO{"shenzhuangVO", rowType<ShenzhuangVoRow>()};
// Keyed by suit level and not by item, so the level found in a row of shenzhuangVO is what to look
// up here.
const Table<&ShenzhuangTaozhuangVoRow::level> shenzhuang_taozhuangVO{"shenzhuang_taozhuangVO",
                                                                     rowType<ShenzhuangTaozhuangVoRow>()};
// The key is the suit's own number; items are matched through suit_type and grade instead, so a
// suit_id is not to be compared with either.
const Table<&SuitVoRow::suit_id> suitVO{"suitVO", rowType<SuitVoRow>()};
const Table<&TaozhuangRow::id> taozhuang{"taozhuang", rowType<TaozhuangRow>()};
// One set has a row for each step, so id repeats and no serves as the key. The list taozhuangSteps
// gathers the rows of a set and sorts them by num: steps stored as 4, 2, 6 pieces come out as 2,
// 4, 6.
const Table<&TaozhuangPropertyRow::no> taozhuang_property{"taozhuang_property",
                                                          rowType<TaozhuangPropertyRow>()};

}  // namespace gameconfig
