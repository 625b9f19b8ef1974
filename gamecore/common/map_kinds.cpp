#include "gamecore/common/map_kinds.h"

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/game_global.h"

namespace GameUtil {
namespace {

constexpr int idleFarming = 1, stageBoss = 2;  // GameGlobal.guaji_fb_type

int idOf(std::optional<int> mapId) { return mapId.value_or(GameGlobal.map.mapId); }

int copyKind(std::optional<int> mapId = {}) {
  const auto* map = gameconfig::mapServerVO[idOf(mapId)];
  return map ? map->is_copy : 0;
}

const MapClientVoRow* clientRow(std::optional<int> mapId = {}) {
  return gameconfig::mapClientVO[idOf(mapId)];
}

}  // namespace

bool isCopyFBMap() {
  const int kind = copyKind();
  return kind == 1 || kind == 2 || kind == 4 || kind == 8 || kind == 9;
}

bool isKuaFuMap() { return copyKind() == 2; }

bool isHangFbMap(std::optional<int> mapId) {
  const auto* map = clientRow(mapId);
  return copyKind(mapId) == 6 || (map && map->index == 98 && copyKind(mapId) == 1);
}
bool isGuaJiMap(std::optional<int> mapId) {
  return copyKind(mapId) == 6 && GameGlobal.guaji_fb_type == idleFarming;
}
bool isGuanQiaMap(std::optional<int> mapId) {
  return copyKind(mapId) == 6 && GameGlobal.guaji_fb_type == stageBoss;
}

bool isInGuaJiOrPKMap(std::optional<int> mapId) {
  const auto* map = clientRow(mapId);
  return map && map->index == 98;
}

bool isDuelMap() {
  if (isInGuaJiOrPKMap()) return !isGuaJiMap();
  const auto* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  return map && map->is_copy == 1 && map->force_pk_mode > 0;
}

bool isAutoFightMap() {
  const auto* map = clientRow();
  return map && map->isAutoFight != 0;
}

bool isZhanshiFbMap() {
  const auto* map = clientRow();
  return map && map->index == 1 && map->fbType == 1;
}

bool isInPlotFBMap(std::optional<int> mapId) {
  const int id = idOf(mapId);
  return id >= 100004 && id <= 100006;
}

bool isInBossTeamFbMap() { return GameGlobal.map.mapId >= 640001 && GameGlobal.map.mapId <= 640006; }

bool isCanNotSearch() {
  const auto* map = clientRow();
  return !map || !map->canSearchPath;
}

}  // namespace GameUtil
