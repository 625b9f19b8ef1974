/*
 * Keeps the chosen walking goal and its path in the global game state, and announces when the goal
 * is withdrawn.
 */
#include "gamecore/scene/walking_target.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/scene/scene_events.h"

void GameUtil::setTargetPointInfo(std::optional<MapCell> target, std::vector<MapCell> path) {
  GameGlobal.targetPoint = target;
  // The length must be read before the path is moved away.
  GameGlobal.targetPathLen = static_cast<int>(path.size());
  GameGlobal.targetPath = std::move(path);
  if (!target) Dispatcher::dispatchEvent(EventType::SMALL_MAP_CLEAR_PATH);
}
