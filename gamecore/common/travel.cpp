#include "gamecore/common/travel.h"

#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"

namespace GameUtil {

void carryToNpcAndOpen(int npcId, CarryOptions options) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  if (!npc) return;
  travelPorts.forceWay();
  travelPorts.startTransfer(npc->mapid, {npc->xpos, npc->ypos}, options.changeType);
  DataGlobal.change_map_callback = [npcId, options = std::move(options)] {
    if (!checkNPCNearMyself(npcId)) return;
    Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.index = options.index, .npcId = npcId});
    if (options.onOpened) options.onOpened();
  };
}

bool checkNPCNearMyself(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  const std::optional<MapCell> me = travelPorts.myCell();
  return npc && me && npc->mapid == GameGlobal.map.mapId && getGridDistance(*me, {npc->xpos, npc->ypos}) <= 3;
}

}  // namespace GameUtil
