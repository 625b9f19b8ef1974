/*
 * Files each daily mission record under its kind and works out the red points of the daily panel.
 * An id leads through the daily_mission table to its group, and the group to one of three places;
 * storing and looking up share that path. The red point tests read these records, the dungeon
 * model and the TD boss data. Three of them also dispatch their result, so asking them has an
 * effect beyond the answer.
 */
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/stores/my_role.h"

namespace {

// A reached mission counts even with no times left, because its reward is still to be claimed. Id
// 0 means no record yet.
bool hasSomethingToDo(const p_daily_mission& record) {
  return record.id != 0 && (record.remain_times > 0 || record.status == DailyStatus::reached);
}

bool reportedAs(int hint, bool hasNotice) {
  // Dispatched for false as well as true, so a hint can be removed as well as added.
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {hint, hasNotice});
  return hasNotice;
}

}  // namespace

p_daily_mission* DailyFBModel::recordOf(int missionId) {
  const auto* row = gameconfig::daily_mission[missionId];
  // A missing row becomes group 0, which matches no case and so ends in the warning and null.
  switch (row ? row->group_id : 0) {
    case star:
      return &starMission;
    case bounty:
      return &xuanShangMission;
    case mining:
      return &wakuangMission;
  }
  Log::warn("dailyFB", "daily mission {} is not in the tables", missionId);
  return nullptr;
}

bool DailyFBModel::store(const p_daily_mission& record) {
  p_daily_mission* place = recordOf(record.id);
  if (!place) return false;
  *place = record;
  // Pads missing counts with 0 and drops extras, so readers may use listener_args[0] and [1]
  // without a size test.
  place->listener_args.resize(2);
  return true;
}

bool DailyFBModel::getCaiLiaoFBNotice() const {
  return reportedAs(23, DungeonModel::getInstance().isNotice());
}

bool DailyFBModel::getFengShenGuoNotice() const {
  const auto* map = gameconfig::mapClientVO[MapId::guardDungeon];
  // The guard dungeon is open only if its map has a row, the player's level suffices and enough
  // days have passed.
  const bool open = map && myRole.level >= map->turnMapAble &&
                    EnterMapController::isOpenDaysEnoughEnterMap(MapId::guardDungeon, true);
  // Once open, either reason is enough: with 0 entries left, a got_exp above 0 still gives the red
  // point.
  return reportedAs(22, open && (DungeonModel::getInstance().getFBRemainNumByMapId(MapId::guardDungeon) > 0 ||
                                 TDBossFBModel::getInstance().getData().got_exp > 0));
}

bool DailyFBModel::getZhanYaoFuMoNotice() const { return reportedAs(21, hasSomethingToDo(starMission)); }
bool DailyFBModel::getXuanShangBianYiNotice() const { return hasSomethingToDo(xuanShangMission); }
bool DailyFBModel::getWaKuangNotice() const { return hasSomethingToDo(wakuangMission); }

bool DailyFBModel::isNotice() const {
  return getCaiLiaoFBNotice() || getFengShenGuoNotice() || getZhanYaoFuMoNotice() ||
         getXuanShangBianYiNotice() || getWaKuangNotice();
}

bool DailyFBModel::isInFengMoGuMap() { return GameGlobal.map.mapId == MapId::guardDungeon; }

bool DailyFBModel::isInCaiLiaoMap() {
  // A map that is not a daily instance has no row, which counts as not being in one.
  const auto* row = gameconfig::everyDayFBVO[GameGlobal.map.mapId];
  return row && row->copyType == CopyType::material;
}
