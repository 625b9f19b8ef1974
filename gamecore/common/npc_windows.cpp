/*
 * Ties a window to the map of its NPC: a listener kept by the window pops it after a change to
 * another map.
 */
#include "gamecore/common/npc_windows.h"

#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"

void ui::closeAwayFromNpc(const Ref<StackView>& window, int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  if (!window || !npc) return;
  window->keep(Dispatcher::addEventListener(EventType::CHANGED_MAP_A, [window, npc] {
    if (GameGlobal.map.mapId != npc->mapid) PanelManager::popView(window);
  }));
}
