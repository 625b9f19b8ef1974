// Walks my player to a cell of any map, from exit to exit.
//
//   SkillModule::mapMove({.mapId = 100001, .to = {40, 52}, .onArrive = [] { ... }, .distance = 1});
//
// A journey outlives the window that started it: `onArrive` must not hold a plain pointer to a node.
#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "native/mc_astar.h"

struct MapTransferRow;
struct WalkOptions;

struct Journey {
  int mapId = 0;
  MapCell to = {};  // (0, 0): being on the map is all
  std::function<void()> onArrive = {};
  int distance = 0;      // how many cells short it may end; counts only with `onArrive`
  bool showFly = false;  // offers the button that takes the player there at once
};

struct MapPlace {
  int mapId = 0;
  MapCell cell;
};

namespace SkillModule {

/// A walk on this map that the player asks for: automatic fighting and a continued attack, which would take
/// it over, end if there is a way. Returns the way as runToPoint does.
std::vector<MapCell> walkTo(MapCell goal, WalkOptions options);

/// The same to any map. True: no exits lead there. The player was told, and whatever he does goes on.
bool mapMove(Journey journey);
/// Takes the player to the end of the journey that offers it, by a free teleport.
void flyAhead();
/// A map is entered. A journey goes on where its own exit has led, and where the player is back after a lost
/// line. Anywhere else it is forgotten.
void mapEntered(bool isBack);
/// Goes on, unless the player has set out for something else since.
void tryMapMove();
/// Forgets the journey to another map; the walk on this one goes on.
void clear_mapMove();
/// My player sets out on foot: if not for the exit of the journey, he has given that up.
void setOutFor(MapCell goal);
/// `leave` takes the player to that map. If he is let go, a journey whose exit leads there goes on.
std::function<void()> withJourney(int mapId, std::function<void()> leave);
/// Ends the walk, and the journey with it.
void forceWay();

/// The exit of one map by which another is reached: a direct one, else the first in the table that leads
/// there.
const MapTransferRow* findExit(int fromMapId, int toMapId);

// To where the tables have somebody. One whom they don't know starts nothing.
using OnCollect = std::function<void(int typeId)>;
void findMonster(int typeId, std::function<void()> onArrive, bool showFly = false);
void findOwnMonster(int mapId, MapCell cell, std::function<void()> onArrive);
void findCollect(int typeId, OnCollect onArrive);
void findCollect_2(int typeId, int mapId, MapCell cell, OnCollect onArrive);
/// To a cell of the map on which the type is found.
void findCollect_3(int typeId, MapCell cell, OnCollect onArrive);
void findNpc(int npcId, std::function<void(int npcId)> onArrive);

std::optional<MapPlace> get_npc_pos(int npcId);
std::optional<MapPlace> get_monster_pos(int typeId);

}  // namespace SkillModule
