/*
 * Defines ten constant tables, among them qq_groups, tips and errorCode, that other code reaches
 * through the extern declarations in their headers. The quoted name is plain data: renaming a
 * variable leaves it as it was, and the compiler does not compare the two.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/gonglue.h"
#include "gamecore/config/tables/kefu_info.h"
#include "gamecore/config/tables/qq_groups.h"
#include "gamecore/config/tables/qq_groups2.h"
#include "gamecore/config/tables/share.h"
#include "gamecore/config/tables/tips.h"
#include "gamecore/config/tables/tipsview.h"
#include "gamecore/config/tables/tuisong.h"

namespace gameconfig {

const Table<&QqGroupsRow::id> qq_groups{"qq_groups", rowType<QqGroupsRow>()};
// The key is platform where qq_groups has id, so platform alone tells the rows apart.
const Table<&QqGroups2Row::platform> qq_groups2{"qq_groups2", rowType<QqGroups2Row>()};
const Table<&KefuInfoRow::id> kefu_info{"kefu_info", rowType<KefuInfoRow>()};
const Table<&TuisongRow::id> tuisong{"tuisong", rowType<TuisongRow>()};
const Table<&TipsRow::id> tips{"tips", rowType<TipsRow>()};
const Table<&TipsviewRow::ID> tipsview{"tipsview", rowType<TipsviewRow>()};
const Table<&ShareRow::agent_name> share{"share", rowType<ShareRow>()};
const Table<&GonglueRow::xuhao> gonglue{"gonglue", rowType<GonglueRow>()};
const Table<&ErrorCodeRow::codeId> errorCode{"errorCode", rowType<ErrorCodeRow>()};
const Table<&GameDescRow::id> gameDesc{"gameDesc", rowType<GameDescRow>()};

}  // namespace gameconfig
