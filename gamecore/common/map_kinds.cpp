/*
 * Classifies maps by two tables, the server's row for the kind of instance and the client's row
 * for how it is played, and in places by fixed id ranges or the state in GameGlobal. Most
 * questions build on kindOfMap or clientRow, which fall back to the current map.
 */
#include "gamecore/common/map_kinds.h"

#include <algorithm>

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/game_global.h"

namespace GameUtil {
namespace {

constexpr int idleFarming = 1, stageBoss = 2;  // GameGlobal.guaji_fb_type

int idOf(std::optional<int> mapId) { return mapId.value_or(GameGlobal.map.mapId); }

const MapClientVoRow* clientRow(std::optional<int> mapId = {}) {
  return gameconfig::mapClientVO[idOf(mapId)];
}

}  // namespace

int kindOfMap(std::optional<int> mapId) {
  const auto* map = gameconfig::mapServerVO[idOf(mapId)];
  return map ? map->is_copy : MapKind::openGround;
}

// Relies on openGround having the lowest number of the kinds.
bool isInFuben(std::optional<int> mapId) { return kindOfMap(mapId) > MapKind::openGround; }

bool isCopyFBMap() {
  constexpr int leftByMissions[] = {MapKind::withMissions, MapKind::withMissions2, MapKind::idleStage,
                                    MapKind::familyActivity};
  return isInFuben() && std::ranges::count(leftByMissions, kindOfMap()) == 0;
}

bool isKuaFuMap() { return kindOfMap() == MapKind::island; }

bool isHangFbMap(std::optional<int> mapId) {
  const int kind = kindOfMap(mapId);
  // A private instance counts only if its client row marks it as self-played.
  return kind == MapKind::idleStage || (kind == MapKind::privateInstance && isInGuaJiOrPKMap(mapId));
}
bool isGuaJiMap(std::optional<int> mapId) {
  // guaji_fb_type is global state and does not depend on mapId: asked about another idle stage,
  // this still answers by the current type. The same goes for isGuanQiaMap.
  return kindOfMap(mapId) == MapKind::idleStage && GameGlobal.guaji_fb_type == idleFarming;
}
bool isGuanQiaMap(std::optional<int> mapId) {
  return kindOfMap(mapId) == MapKind::idleStage && GameGlobal.guaji_fb_type == stageBoss;
}

bool isInGuaJiOrPKMap(std::optional<int> mapId) {
  const auto* map = clientRow(mapId);
  return map && map->index == MapStyle::selfPlayed;
}

bool isDuelMap() {
  // On a self-played map everything but farming is a duel; other maps need a private instance with
  // a forced PK mode.
  if (isInGuaJiOrPKMap()) return !isGuaJiMap();
  const auto* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  return map && map->is_copy == MapKind::privateInstance && map->force_pk_mode > 0;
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
  // A map without a client row counts as not searchable, while isAutoFightMap answers false for
  // it.
  return !map || !map->canSearchPath;
}

}  // namespace GameUtil
