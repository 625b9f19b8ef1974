/*
 * Sends what my player asks of the server: entering a map, leaving it by foot or teleport, and
 * walking within it. Requests to leave pass through leaveFor(), which drops them while a map
 * change is under way and may let a port ask the player first. requestEnterMapAgain() raises the
 * flag for such a change, and the walking requests respect it as well.
 */
#include "gamecore/scene/scene_module.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/map/walk_path.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"

namespace SceneModule {
namespace {

// The server's messages hold a cell in one byte: 255 is the largest value that survives, and 256
// would become 0.
std::uint8_t byte(int value) { return static_cast<std::uint8_t>(value); }

// Remembered so that a refused request can be repeated without naming the map again.
int wantedMap = 0;

// A move within this map goes at once. For another map the port may call `go` later, so it must
// own what it needs.
void leaveFor(int mapId, std::function<void()> go) {
  if (GameGlobal.isMapChanging) return;  // the server has taken the player off the last map already
  SkillModule::clear_mapMove();
  mapId == GameGlobal.map.mapId ? go() : scenePorts.askToLeave(std::move(go));
}

bool isHeldHere() { return DataGlobal.isCouldNotUseItem; }

}  // namespace

// --- Other maps ---

void requestEnterMap(int mapId) {
  wantedMap = mapId;
  requestEnterMapAgain();
}
void requestEnterMapAgain() {
  // Set before sending, so that no step or further departure slips out behind the request.
  GameGlobal.isMapChanging = true;  // until the reply
  if (ProtoManager::send(m_map_enter_tos{.map_id = wantedMap}, true)) NetManager::awaitAnswer();
}

void startChangeMap(int mapid, int tx, int ty, bool random_pos) {
  const m_map_change_map_tos ask{.mapid = mapid, .tx = byte(tx), .ty = byte(ty), .random_pos = random_pos};
  // withJourney() runs while the arguments are built, before leaveFor() calls clear_mapMove(), and
  // so comes before the journey is cleared.
  leaveFor(mapid, SkillModule::withJourney(mapid, [ask] {
             // The player may stand on the exit for a while.
             if (ProtoManager::unanswered::asked(ask.messageKey) == 0) ProtoManager::send(ask);
           }));
}

void startTransfer(int mapid, int tx, int ty, int change_type, std::function<void()> onArrival) {
  if (isHeldHere()) return;
  const m_map_transfer_tos ask{
      .mapid = mapid, .tx = byte(tx), .ty = byte(ty), .change_type = byte(change_type)};
  leaveFor(mapid, [ask, onArrival = std::move(onArrival)] {
    // Set only when the teleport is really sent, so refusing to ask leaves the earlier callback
    // alone; a failed send clears it.
    DataGlobal.change_map_callback = ProtoManager::send(ask) ? onArrival : nullptr;
  });
}

void startTransfer2(int mapid, int tx, int ty, int change_type) {
  if (isHeldHere()) return;
  const m_map_transfer_tos ask{
      .mapid = mapid, .tx = byte(tx), .ty = byte(ty), .change_type = byte(change_type)};
  leaveFor(mapid, [ask] {
    // Otherwise the action of an earlier teleport could run on this arrival.
    DataGlobal.change_map_callback = nullptr;
    // The sending itself is handed to the listeners, who call it when the player may go.
    Dispatcher::dispatchEvent(EventType::IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER,
                              [ask] { ProtoManager::send(ask); });
  });
}

// --- This map ---

void walkThrough(int tx, int ty, int dir) {
  if (GameGlobal.isMapChanging) return;  // the server would take it for a cell of the next map
  ProtoManager::send(m_move_walk_tos{{byte(tx), byte(ty), byte(dir)}});
}

void walkPath(std::span<const MapCell> path) {
  // path.back() below needs at least one cell.
  if (path.empty() || GameGlobal.isMapChanging) return;
  ProtoManager::send(m_move_walk_path_tos{
      .tx = byte(path.back().tx), .ty = byte(path.back().ty), .walk_path = walkPathOf(path)});
}

void m_map_flag_touch_tos(std::int32_t actorId) {
  // The leading :: names the message; without it the name would mean this very function.
  ProtoManager::send(::m_map_flag_touch_tos{.actor_id = actorId});
}

}  // namespace SceneModule
