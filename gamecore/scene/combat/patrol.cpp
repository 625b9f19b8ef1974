// Where automatic fighting walks while there is nobody to attack.
#include <map>

#include "gamecore/common/map_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/autofight.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/elements/my_player.h"

namespace {

struct Patrol {
  std::vector<gameconfig::Tile> points;
  std::size_t next = 0;
};

Patrol& patrolOf(const AutofightRow& row) {
  static std::map<int, Patrol> patrols;
  const auto [place, isNew] = patrols.try_emplace(row.mapid);
  if (isNew) place->second.points = gameconfig::tiles(row.walk_paths);
  return place->second;
}

/// Automatic fighting asks five times a second; the way is looked for, and told to the server, only once.
/// False: there is none.
bool walkTo(MapCell goal, int distance, std::function<void()> arrived) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  if (me.isBoundFor(goal) || me.isDead || me.buffs.frozen()) return true;
  const bool near = getGridDistance(me.lastCell, goal) <= distance;
  const WalkOptions walk{.distance = distance, .considerEnd = true, .callBack = std::move(arrived)};
  return !me.runToPoint(goal.tx, goal.ty, walk).empty() || near;
}

}  // namespace

void SkillModule2::autoSearchMonster() {
  if (GameUtil::isHangFbMap()) {
    if (const auto point = combatPorts.get_guaji_point()) walkTo(*point, 0, {});
    return;
  }
  const AutofightRow* row = gameconfig::autofight[GameGlobal.map.mapId];
  if (!row) return;
  Patrol& patrol = patrolOf(*row);
  if (patrol.points.empty()) return;
  const gameconfig::Tile point = patrol.points[patrol.next];
  const auto goOn = [&patrol, after = (patrol.next + 1) % patrol.points.size()] { patrol.next = after; };
  if (!walkTo({point.x, point.y}, 3, goOn)) goOn();
}
