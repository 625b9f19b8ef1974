/*
 * Keeps the state of the current instance and sorts maps into kinds, in part by config rows and in
 * part by fixed ids. The exit style is stored with the id of the map it was set on and is valid
 * only while the player is there. A map without a row in the table that is asked belongs to none
 * of that table's kinds, so those tests give false.
 */
#include "gamecore/modules/instances/boss/boss_model.h"

#include "gamecore/common/calendar.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/dabao_fb_vo.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/world_boss.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/stores/my_role.h"

namespace {

bool hasCopyType(int map, int copyType) {
  const auto* row = gameconfig::everyDayFBVO[map];
  return row && row->copyType == copyType;
}

bool isFarmingMapOf(int map, int npcActionType) {
  const auto* row = gameconfig::dabaoFbVO[map];
  return row && row->npcActionType == npcActionType;
}

// On a merged server only rows with "-1" are open. Elsewhere the cell must hold exactly two
// numbers, the first and last day, both included: with 1 and 7, day 7 is open and day 8 is not.
bool isOpenToday(const WorldBossRow& row) {
  if (GameGlobal.isMerge.value_or(false)) return row.opendays == "-1";
  const auto days = gameconfig::numbers(row.opendays);
  const int today = GameUtil::getFewDaysAfterOpenServer();
  return days.size() == 2 && days[0] <= today && today <= days[1];
}

}  // namespace

void BossModel::setCurBossStyle(BossStyle style) {
  style_ = style;
  styleMap_ = GameGlobal.map.mapId;
}

std::optional<BossStyle> BossModel::getCurBossStyle() const {
  return styleMap_ == GameGlobal.map.mapId ? style_ : std::nullopt;
}

// Makes the forgetting permanent. Without it, a style set on map A would read as empty on map B
// but count again on a return to A, because styleMap_ would match once more.
void BossModel::mapEntered() { style_ = getCurBossStyle(); }

void BossModel::guaiInfo(const m_world_boss_fb_info_toc& record) {
  Dispatcher::dispatchEvent(EventType::UPDATE_GUAI_INFO, record);
}

// The first row that matches in table order wins, even if more are open today.
const WorldBossRow* BossModel::getCurBossVo(int npcActionType) {
  for (const WorldBossRow& row : gameconfig::worldBossByMapId)
    if (row.npcActionType == npcActionType && isOpenToday(row)) return &row;
  return nullptr;
}

bool BossModel::isActivityIsOpen(int npcId) const {
  for (const auto& [id, state] : actlist_list) {
    const auto* row = gameconfig::activity[id];
    // An ended activity can still be in the list, so being listed is not enough, and an id without
    // a config row is passed over.
    if (state == running && row && row->npcId == npcId) return true;
  }
  return false;
}

std::string BossModel::getActivityTimeByNpcType(int npcId) {
  std::string text;
  int count = 0;
  for (const ActivityRow* row : gameconfig::activitytable3) {
    if (row->npcId != npcId) continue;
    // The first and third entries are followed by spaces, the second and fourth by a line break.
    // The text therefore ends in a separator, and is empty if the NPC has no activity.
    text.append(row->startTime).append("-").append(row->endTime).append(++count % 2 ? "     " : "\n");
  }
  return text;
}

bool BossModel::isCanEntryWorldBoss() { return myRole.level >= 60; }

bool BossModel::isInDailyFb(int map) { return hasCopyType(map, 1); }
bool BossModel::isInFengMoLing(int map) { return hasCopyType(map, 2); }
bool BossModel::isInGodStoneFb(int map) { return hasCopyType(map, 3); }
bool BossModel::isInPersonalBossFb(int map) { return hasCopyType(map, 5); }

bool BossModel::isInShowBossInfoFbMap(int map) {
  const auto* row = gameconfig::dabaoFbVO[map];
  return row && row->isBoss == 1;
}

bool BossModel::isInNewerDaBaoFbMap(int map) { return isFarmingMapOf(map, 1003); }
bool BossModel::isInXuKongHaiYuFbMap(int map) { return isFarmingMapOf(map, 223); }
bool BossModel::isInZhuanShengShenDianFbMap(int map) { return isFarmingMapOf(map, 227); }
bool BossModel::isInGuaJiMap(int map) { return isFarmingMapOf(map, 1002) || isFarmingMapOf(map, 226); }

bool BossModel::isInFbBossMap(int map) {
  const auto* row = gameconfig::mapClientVO[map];
  return row && (row->index == MapStyle::bosses || row->index == MapStyle::bosses2);
}

// Passes ids 10000 apart, from 700001 to 780001: 710001 leaves remainder 1 and passes, 710002
// leaves 2 and does not.
bool BossModel::isInYeWaiFbMap(int map) { return map >= 700001 && map <= 780001 && map % 10000 == 1; }

bool BossModel::isInMiJingShiLianMap() { return GameGlobal.map.mapId == MapId::secretTrial; }
bool BossModel::isInBattleOfHonorMap() { return GameGlobal.map.mapId == MapId::survivorArena; }
bool BossModel::isInKuaFuBaoXiangMap() { return GameGlobal.map.mapId == MapId::chestArena; }
bool BossModel::isInKuaFu3V3Map() { return GameGlobal.map.mapId == MapId::trioArena; }
