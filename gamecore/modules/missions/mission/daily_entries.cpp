/*
 * Makes up mission entries for daily activities, which have no row in a mission table. Each getter
 * reads the current state from a model and returns a fresh entry, or null when there is nothing to
 * list. The three missions taken from an NPC differ only in data, NPC and wording and share
 * entryOf; the two dungeons have conditions of their own and go straight to newEntry.
 */
#include "gamecore/modules/missions/mission/daily_entries.h"

#include "gamecore/common/game_names.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/missions/mission/mission_descriptions.h"
#include "gamecore/stores/my_role.h"

using namespace MissionConstant;

namespace DailyMissionEntries {
namespace {

// The empty row is static because the entry keeps its address after this function returns. All
// entries have the same id, so npcId and id2 are what tell them apart.
MissionPtr newEntry(int npcId, int status, Markup description, int dailyId = 0) {
  static const MissionRow noRow{};
  return std::make_shared<const MissionVO>(
      MissionVO{.row = &noRow,
                .id = 100001,
                .type = MISSION_TYPE_DAILY,
                .current_status = status,
                .missDes = std::move(description),
                .follow_link_param = {.kind = MissionLink::DAILY_MISSION},
                .id2 = dailyId,
                .npcId = npcId});
}

/// For a mission that the player has taken and may still do.
MissionPtr entryOf(const p_daily_mission& daily, int npcId, const std::string& task) {
  // A run that is still recovering counts, too: with none left, a recovery time of 500 and a
  // server time of 400, the mission stays listed.
  const bool hasRuns = daily.remain_times > 0 || daily.next_recover_time > GameGlobal.serverTime;
  if (daily.id == 0 || !hasRuns || daily.status <= STATUS_ACCEPT) return nullptr;
  Markup description;
  if (daily.status == STATUS_FINISH) {
    description = missionText::seeNpc(daily.status, GameUtil::getNpcName(npcId));
  } else if (daily.status == STATUS_INDO) {
    std::vector<int> counts = daily.listener_args;
    // Works on a copy and pads it, so that both counts can be read: {3} becomes 3/0 and an empty
    // list 0/0.
    counts.resize(2);
    description =
        missionText::verb(task + "(") + missionText::red(fmt::format("{}/{}", counts[0], counts[1])) + ")";
  }
  return newEntry(npcId, daily.status, std::move(description), daily.id);
}

}  // namespace

MissionPtr getZhanYaoFuMoMission() {
  return entryOf(DailyFBModel::getInstance().getDailyStarMission(), DailyFBModel::starNpc, "击杀随机怪物");
}

MissionPtr getXuanShangBianYiMission() {
  return entryOf(DailyFBModel::getInstance().getDailyXuanShangMission(), DailyFBModel::bountyNpc,
                 "击杀变异精英");
}

MissionPtr getWaKuangMission() {
  return entryOf(DailyFBModel::getInstance().getDailyWakuangMission(), DailyFBModel::miningNpc, "挖矿");
}

MissionPtr getFengMoGuoMission() {
  constexpr int mapId = MapId::guardDungeon;
  const DungeonModel& dungeons = DungeonModel::getInstance();
  const EveryDayFbVoRow* row = gameconfig::everyDayFBVO[mapId];
  if (!row || myRole.level < row->sweepLevel) return nullptr;
  // Hidden only when no run is left and none is recovering, the same rule as in entryOf.
  if (dungeons.getFBRemainNumByMapId(mapId) <= 0 &&
      dungeons.getFBRecoverTimeByMapId(mapId) <= GameGlobal.serverTime)
    return nullptr;
  // Experience still to be collected turns the entry into a finished one; otherwise it shows as
  // open to be taken.
  const bool expWaits = TDBossFBModel::getInstance().getData().got_exp > 0;
  return newEntry(TDBossFBModel::npcId, expWaits ? STATUS_FINISH : STATUS_ACCEPT,
                  "挑战 " + missionText::green("封神谷"));
}

MissionPtr getCaiLiaoMission() {
  if (!DungeonModel::getInstance().exitCaiLiaoFB()) return nullptr;
  return newEntry(DailyFBModel::materialNpc, STATUS_ACCEPT, "挑战 " + missionText::green("材料副本"));
}

}  // namespace DailyMissionEntries
