/*
 * Decides by the map table whether the player is on a cross-server map, and turns features away
 * there with an offer to go back.
 */
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/ui.h"

bool CrossExpeditionModel::isInYuanYangDaoRule() {
  const MapServerVoRow* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  return map && map->is_cross_map == 1;
}

bool CrossExpeditionModel::canOpenFunction(std::function<void()> onLeave) {
  if (!isInYuanYangDaoRule()) return true;
  // Runs long after canOpenFunction has returned false. Without the ferryman's row nothing
  // happens, and onLeave isn't called either; otherwise it runs before the trip.
  const auto leave = [onLeave = std::move(onLeave)] {
    if (!gameconfig::npcBaseVo[ferryman]) return;
    notify(onLeave);
    TimerManager::addTimeOut([] { GameUtil::carryToNpcAndOpen(ferryman); }, 0.2);
  };
  ui::createAlertView(
      {.desc = markup("远洋岛中无法直接参加活动<br/>请先返回{}", HtmlUtil::font("东城", "#0edb34", 18)),
       .btns = {{"取 消"}, {"东城船夫", leave}},
       .size = {297, 223}});
  return false;
}
