/*
 * Answers questions about the island's opening and about where the player stands, from the current
 * map, the server's time and the config tables.
 */
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"

#include <algorithm>

#include "gamecore/common/map_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_lingshoushengdian.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"

bool CrossExpeditionModel::isInYuanYangDao() { return GameUtil::isKuaFuMap(); }

std::string CrossExpeditionModel::getBtnTip() const {
  constexpr std::int64_t day = 86400;
  const std::int64_t left = openTime - GameGlobal.serverTime;
  // Rounds up to whole days: 86401 seconds left give (86401 + 86399) / 86400 = 2, and a single
  // second still gives 1.
  return left > 0 ? std::to_string((left + day - 1) / day) + "天后开启" : "进行中";
}

CrossExpeditionModel::TemplePos CrossExpeditionModel::getShengDianPos() {
  if (GameGlobal.map.mapId == templeHall) return TemplePos::hall;
  return isInFourHouse() ? TemplePos::temple : TemplePos::elsewhere;
}

bool CrossExpeditionModel::isInFourHouse() {
  return std::ranges::count(templeMaps(), GameGlobal.map.mapId) > 0;
}

// The order matters: the hall's panel pairs these maps with the entrances by position.
std::vector<std::int64_t> CrossExpeditionModel::templeMaps() {
  const auto* row = gameconfig::cross_lingshoushengdian[1];
  return gameconfig::numbers(row ? row->map_list : "");
}
