// Taking the player to an NPC, a monster, a map or something to gather: at once by a teleport (carry...), or
// on foot (find...). What is to be done there is done on arrival, and not at all when the player doesn't
// arrive.
//
//   GameUtil::findNpcAndOpen(row.npcId);
//   GameUtil::carryToNpcAndOpen(ringSmith, {.talk = {.index = 3}});
#pragma once
#include <string_view>
#include <vector>

#include "gamecore/common/travel_events.h"
#include "native/mc_astar.h"

namespace GameUtil {

// --- Teleports. `changeType` is how, as the server numbers it; 3 costs the player nothing. ---

struct CarryOptions {
  int changeType = 0;
  OpenClose talk = {};  // what the NPC's window is told
  std::function<void()> onOpened = {};
};
/// Opens the NPC's talk if the player lands beside it.
void carryToNpcAndOpen(int npcId, CarryOptions options = {});
/// The same, also out of the idle stages, once they let the player go.
void visitNpc(int npcId);
void carryToNpc(int npcId, int changeType = 0);
/// The same while a walk goes on.
void carryToNpc2(int npcId, int changeType = 0);

/// To where the monster lives, to fight this kind first. Whoever is there already is told so.
void carryToMonster(int mapId, int monsterTypeId, int changeType = 0);
/// To some place of the map where there are monsters.
void carryToMonsterRandom(int mapId);
void carryToMonsterByPos(int mapId, MapCell to);
/// To where players arrive on the map.
void carryToMap(int mapId, std::function<void()> callback = {});
void carryToCollect(int mapId, int id);

// --- Walks. With `showFly` a button takes the player there at once. ---

/// True: no way leads there, which the player was told.
bool findNpcAndOpen(int npcId, const OpenClose& talk = {}, bool showFly = false);
void findNPC(int npcId, std::function<void()> onArrive = {});
void findMonsterAndAttack(int mapId, int monsterTypeId);
void findRandMonsterAndAttack(int mapId);
/// Gathers it.
void findMonsterAndTouch(int monsterTypeId);

// --- Places ---

/// Within three cells.
bool checkNPCNearMyself(int npcId);
/// The same for any place; the player is told that no teleport is needed.
bool checkMonsterNearMyself(int mapId, MapCell place);

/// A cell among the map's monsters, or where players arrive when the game data names no area. None: there is
/// no such map.
std::optional<MapCell> getRandomPtByMapID(int mapId);
/// The map's gate to its parent map, or its other one; none: it has no such gate.
std::optional<MapCell> zhanshiGatePt(int mapId, bool isParent = false);

/// The place that the player has chosen on the map window, with the way there as the window draws it.
/// Nothing: my player walks to no such place any more.
void setTargetPointInfo(std::optional<MapCell> target, std::vector<MapCell> path = {});

// --- Links ---

/// Follows an "operate" cell of the game data: a link code and an argument, as "285|1". An NPC is travelled
/// to.
void onHandleOperate(std::string_view operate, bool isGuide = false);

}  // namespace GameUtil
