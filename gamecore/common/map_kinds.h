// Am I in an instance? What kind of map the player is on, by which features refuse what can't be done there.
// Without a map id it is the current map; one without a row in the tables is open ground.
#pragma once
#include <optional>

#include "gamecore/config/tables/map_server_vo.h"

namespace GameUtil {

int kindOfMap(std::optional<int> mapId = {});  // a MapKind

/// An instance of any kind: everything but open ground.
bool isInFuben(std::optional<int> mapId = {});
/// An instance that the player has to leave before he does anything elsewhere. The idle stages, the maps of
/// family activities and the instances that keep the mission list are none: missions lead out of them.
bool isCopyFBMap();

bool isKuaFuMap();                                     // players of several servers meet
bool isHangFbMap(std::optional<int> mapId = {});       // the idle stages, of either kind
bool isGuaJiMap(std::optional<int> mapId = {});        // the idle stages, farming
bool isGuanQiaMap(std::optional<int> mapId = {});      // the idle stages, before a stage boss
bool isInGuaJiOrPKMap(std::optional<int> mapId = {});  // played by itself: idle stages, mirror fights
bool isDuelMap();                                      // a mirror, a stage boss or other players to beat
bool isAutoFightMap();                                 // fighting starts by itself
bool isZhanshiFbMap();                                 // the warriors' instance
bool isInPlotFBMap(std::optional<int> mapId = {});     // the instances of the story
bool isInBossTeamFbMap();
bool isCanNotSearch();  // no way is found for the player here

}  // namespace GameUtil
