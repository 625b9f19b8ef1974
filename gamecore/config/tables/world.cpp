/*
 * Defines the tables about maps, transfers, NPCs, monsters and traps. Each definition ties
 * together the member that serves as key, the name of the table and the row description that
 * rowType makes from the struct. The struct stands in both the key and the rowType call, so a
 * change of row type touches both. Other code reaches the tables through the extern declarations
 * of the headers.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/autofight.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_enter_ext.h"
#include "gamecore/config/tables/map_piaozi.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/config/tables/map_transfer_consume.h"
#include "gamecore/config/tables/map_transfer_vo.h"
#include "gamecore/config/tables/mapdynamicelements.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/monster_wave.h"
#include "gamecore/config/tables/newcomer_roll.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/npc_enter_map.h"
#include "gamecore/config/tables/tipsvipfunc.h"
#include "gamecore/config/tables/trap.h"
#include "gamecore/config/tables/world_map_list.h"

namespace gameconfig {

const Table<&MapClientVoRow::mapId> mapClientVO{"mapClientVO", rowType<MapClientVoRow>()};
const Table<&MapServerVoRow::map_id> mapServerVO{"mapServerVO", rowType<MapServerVoRow>()};
const Table<&MapEnterExtRow::map_id> mapEnterExt{"mapEnterExt", rowType<MapEnterExtRow>()};
const Table<&TipsvipfuncRow::map_id> tipsvipfunc{"tipsvipfunc", rowType<TipsvipfuncRow>()};
// The header's inline worldMapTable is defined ahead of this table. Where both are initialised at
// run time, it is therefore built first, and its constructor can keep a reference to the table but
// not read rows from it.
const Table<&WorldMapListRow::map_id> worldMapList{"worldMapList", rowType<WorldMapListRow>()};
const Table<&MapTransferVoRow::id> mapTransferVO{"mapTransferVO", rowType<MapTransferVoRow>()};
const Table<&MapTransferRow::id> mapTransfer{"mapTransfer", rowType<MapTransferRow>()};
const Table<&MapTransferConsumeRow::map_id> mapTransferConsume{"mapTransferConsume",
                                                               rowType<MapTransferConsumeRow>()};
const Table<&NewcomerRollRow::id> newcomerRoll{"newcomerRoll", rowType<NewcomerRollRow>()};
const Table<&MapPiaoziRow::id> map_piaozi{"map_piaozi", rowType<MapPiaoziRow>()};
// The variable's name differs from the table's name in the string; renaming one does not call for
// renaming the other.
const Table<&MapdynamicelementsRow::ID> mapdynamicelementsRows{"mapdynamicelements",
                                                               rowType<MapdynamicelementsRow>()};
const Table<&ElementposRow::sort> elementpos{"elementpos", rowType<ElementposRow>()};
const Table<&NpcBaseVoRow::id> npcBaseVo{"npcBaseVo", rowType<NpcBaseVoRow>()};
const Table<&NpcEnterMapRow::npc_id> npcEnterMap{"npcEnterMap", rowType<NpcEnterMapRow>()};
const Table<&MonsterVoRow::typeid_> monsterVO{"monsterVO", rowType<MonsterVoRow>()};
const Table<&MonsterWaveRow::serial> monsterWave{"monsterWave", rowType<MonsterWaveRow>()};
const Table<&TrapRow::trap_type> trap{"trap", rowType<TrapRow>()};
const Table<&AutofightRow::mapid> autofight{"autofight", rowType<AutofightRow>()};

}  // namespace gameconfig
