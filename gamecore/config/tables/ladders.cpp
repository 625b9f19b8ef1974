/*
 * Defines the tables of ranks, seals, mounts, wings and other ladders of progress. Each object
 * pairs a key member with a table name and the row type that rowType makes. Some variables end in
 * Rows while their table names don't, so search for the quoted name when tracing a table and for
 * the variable when tracing its users.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/guanyin.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/mount2.h"
#include "gamecore/config/tables/mount222.h"
#include "gamecore/config/tables/neigong.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/config/tables/school_base.h"
#include "gamecore/config/tables/soul_vo.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/config/tables/zhanshen_suit.h"

namespace gameconfig {

// The plain name guanwei belongs to the lookup by level and star built over this table; index this
// one by id only.
const Table<&GuanweiRow::id> guanweiRows{"guanwei", rowType<GuanweiRow>()};
const Table<&GuanyinRow::id> guanyin{"guanyin", rowType<GuanyinRow>()};
// Here the row type is named differently from both the variable and the table, and the key is its
// serial.
const Table<&GodStoneLevelRow::serial> mount222{"mount222", rowType<GodStoneLevelRow>()};
const Table<&MountRow::id> mountRows{"mount", rowType<MountRow>()};
const Table<&Mount2Row::id> mount2{"mount2", rowType<Mount2Row>()};
const Table<&NeigongRow::level> neigong{"neigong", rowType<NeigongRow>()};
const Table<&SchoolRow::id> school{"school", rowType<SchoolRow>()};
const Table<&SchoolBaseRow::type> school_base{"school_base", rowType<SchoolBaseRow>()};
const Table<&SoulVoRow::level> soulVO{"soulVO", rowType<SoulVoRow>()};
const Table<&WingVoRow::id> wingRows{"wingVO", rowType<WingVoRow>()};
const Table<&XfireVoRow::id> xfireRows{"xfireVO", rowType<XfireVoRow>()};
const Table<&ZhanshenRow::zhanshen_id> zhanshen{"zhanshen", rowType<ZhanshenRow>()};
const Table<&ZhanshenLevelRow::id> zhanshenLevelRows{"zhanshen_level", rowType<ZhanshenLevelRow>()};
const Table<&ZhanshenSuitRow::suit_level> zhanshen_suit{"zhanshen_suit", rowType<ZhanshenSuitRow>()};

}  // namespace gameconfig
