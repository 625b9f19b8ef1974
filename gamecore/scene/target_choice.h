// Whom my player attacks next, what it picks up, and questions about who is near. Those who choose somebody
// to fight also lock him (ElementsManager::lockedTarget), and forget the lock when there is nobody.
#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/player.h"

class Drops;

namespace ElementsManager {

// --- To fight ---

struct Found {
  Figure* target = nullptr;
  int distance = 999999;  // cells
};
/// Keeps to the locked target; else the nearest foe. One within `near` cells is near enough to look no
/// further.
Found getOneTargetToAttackByAutoFight(int near = 1);
Found getOnePlayerToAttackByAutoFight(const std::function<bool(const p_map_role&)>& mayAttack);

/// The next one around at every call, for a player who looks for the one he means. The main screen is told.
void getOneTargetBySel();
/// The nearest of this type.
Monster* getOneTargetMonsterById(int typeId);
Monster* getOneTargetByDisControl(int near = 1);
/// One that stands just so far away; else a nearer one, else a farther one. For skills that charge.
Monster* getOneTargetOutSideByDisControl(int reach = 1);

/// Within six cells, without a lock. The nearest, or any.
Monster* getRandomMonster(bool random);
Player* getRandomPlayer(bool random);

/// Whether my PK mode lets me attack him.
bool filterPlayer(const p_map_role& other);
/// The player himself, or the master of a hero or a pet; null for whoever follows no player in view.
const Player* playerBehind(const Element&);
/// Whether my PK mode or my camp spares it: a hero and a pet with their master.
bool isSpared(const Element&);

// --- To pick up and to gather ---

/// What the player's settings let it pick up by itself: the nearest within `limit` cells, else the best of
/// all.
Drops* getOneDropByDistance(int limit = 6);
/// It would pick up something that lies there if the bag had room.
bool isBagTooFull();
/// Of this type, or of any that is gathered by itself.
Monster* getOneTargetAutoCollect(std::optional<int> typeId = {});
Monster* getOneCollectInMap(ElementId id);

// --- Who is where ---

/// Whether a sweep in this direction would hit two at least.
bool isCanAutoUseBanYue(MapCell cell, int dir);
struct Around {
  int count = 0;
  Monster* last = nullptr;  // one of them
};
/// Monsters on the eight cells around.
Around getMonsterNumByPos(MapCell cell);
/// 999 when the element is not on the map.
int getDistanceRealTime(int type, ElementId id, MapCell from);
bool checkNPCNearby(int npcId);
bool checkPosNearby(MapCell place, int range = 3);
/// Players without a team.
std::vector<const p_map_role*> getNearbyList();
bool curMapIsHaveBossExist();
/// One of my two escort wagons is in view.
bool checkOwnMonsterInVisibleRange();

// --- Kinds of monsters ---

bool isBossMonster(int typeId);
bool isGodWarPlayer(int typeId);
bool isFakePlayer(int typeId);
bool isDaoshiBaobao(int typeId);  // a summoned pet

}  // namespace ElementsManager
