// Who walks where, and where the server has somebody else than the map does.
#include "gamecore/common/feature.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/walk_path.h"

using namespace ElementsManager;

namespace {

// Puts the walker on the given cell without a route. My own player is fetched separately; anybody
// else is corrected only if he is on the map.
void correct(const m_move_sync_toc& message) {
  const auto id = static_cast<ElementId>(message.roleid);
  if (id == DataGlobal.myId)
    getMyPlayer().changePosition(message.pos.tx, message.pos.ty);
  else if (Player* player = alreadyHave<Player>(id))
    player->changePosition(message.pos.tx, message.pos.ty);
}

// Starts the route only for a player already on the map; for others the message has no effect.
void walk(const m_move_walk_path_toc& message) {
  Player* player = alreadyHave<Player>(static_cast<ElementId>(message.roleid));
  if (player) player->startRoute(cellsOf(message.walk_path));
}

struct Movement : Feature {
  void init() override {
    on<m_move_sync_toc>(correct);
    on<m_move_walk_path_toc>(walk);
    // A monster's route consists of a single cell, its destination, and the second coordinate
    // comes from z, not y.
    on<m_monster_walk_toc>([](auto& message) {
      if (Monster* monster = alreadyHave<Monster>(message.monsterid))
        monster->startRoute({{message.point.x, message.point.z}});
    });
  }
};
const FeatureOf<Movement> registered{"scene"};

}  // namespace
