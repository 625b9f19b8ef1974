// What kind of map the player is on, by which features refuse what can't be done there. Without a map id it
// is the current map.
#pragma once
#include <optional>

namespace GameUtil {

bool isCopyFBMap();                                    // an instance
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
