#include "gamecore/scene/scene_module.h"

#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/map/walk_path.h"

namespace SceneModule {
namespace {
std::uint8_t cellByte(int value) { return static_cast<std::uint8_t>(value); }
}  // namespace

void requestEnterMap(int mapId) { ProtoManager::send(m_map_enter_tos{.map_id = mapId}, true); }

void startChangeMap(int mapid, int tx, int ty, bool random_pos) {
  ProtoManager::send(
      m_map_change_map_tos{.mapid = mapid, .tx = cellByte(tx), .ty = cellByte(ty), .random_pos = random_pos});
}

void walkThrough(int tx, int ty, int dir) {
  ProtoManager::send(m_move_walk_tos{{cellByte(tx), cellByte(ty), cellByte(dir)}});
}

void walkPath(std::span<const MapCell> path) {
  if (path.empty()) return;
  ProtoManager::send(m_move_walk_path_tos{
      .tx = cellByte(path.back().tx), .ty = cellByte(path.back().ty), .walk_path = walkPathOf(path)});
}

}  // namespace SceneModule
