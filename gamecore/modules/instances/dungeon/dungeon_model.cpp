#include "gamecore/modules/instances/dungeon/dungeon_model.h"

#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/my_role.h"

void DungeonModel::saveCopyProgress(const std::vector<p_copy_progress>& list) {
  progress_.clear();
  for (const p_copy_progress& progress : list) progress_[progress.map_id] = progress;
}

int DungeonModel::getFBRemainNumByMapId(int mapId) const {
  const auto found = progress_.find(mapId);
  return found == progress_.end() ? 0 : found->second.remain_times;
}

int DungeonModel::getFBRecoverTimeByMapId(int mapId) const {
  const auto found = progress_.find(mapId);
  return found == progress_.end() ? 0 : found->second.recover_time;
}

bool DungeonModel::exitCaiLiaoFB() const {
  for (const EveryDayFbVoRow* row : gameconfig::cailiaoFBVO) {
    if (row->sweepLevel > myRole.level) continue;
    if (getFBRemainNumByMapId(row->mapId) > 0) return true;
    if (getFBRecoverTimeByMapId(row->mapId) > GameGlobal.serverTime) return true;
  }
  return false;
}
