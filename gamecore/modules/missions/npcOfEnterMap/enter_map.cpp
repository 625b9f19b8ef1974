/*
 * Sends the request that fits the kind of map: an instance by its id alone, open ground with the
 * entry coordinates from the client's map table. An open map without a row there is silently not
 * requested.
 */
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/ui/notices.h"

namespace EnterMapController {

void enterMap(int mapId) {
  if (GameGlobal.map.mapId == mapId) return;
  ElementsManager::getMyPlayer().resumeNormal();
  SkillModule::clear_mapMove();
  requestEntry(mapId);
}

void requestEntry(int mapId) {
  if (GameUtil::isInFuben(mapId))
    BossController::m_copy_enter_tos(mapId);
  else if (const MapClientVoRow* map = gameconfig::mapClientVO[mapId])
    SceneModule::startChangeMap(mapId, map->liveMapX, map->liveMapY, map->isRandEnter == 1);
}

bool isOpenDaysEnoughEnterMap(int mapId, bool quiet) {
  // A map without a row has no day limit. With opendays 4, a count of 3 is refused and the tip
  // says 3, while a count of 4 gets in.
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[mapId];
  if (!instance || GameUtil::getFewDaysAfterOpenServer2() >= instance->opendays) return true;
  if (!quiet) ui::showTip(fmt::format("开服{}天后可进入！", instance->opendays - 1));
  return false;
}

}  // namespace EnterMapController
