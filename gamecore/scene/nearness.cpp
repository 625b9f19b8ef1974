// The questions of target_choice.h about what lies there, who is near and what kind of monster one is.
#include <algorithm>

#include "gamecore/config/setting_constants.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/bag_model.h"

namespace ElementsManager {
namespace {

bool isOneOf(int value, std::initializer_list<int> set) { return std::ranges::count(set, value) > 0; }

// --- Picking up by itself ---

/// As the player has set it.
bool isWanted(const Drops& drop) {
  using namespace SettingConstants;
  // A setting is on when its value is above zero.
  const auto wants = [](Key setting) { return corePorts.getSetting(setting) > 0; };
  if (!drop.canBePicked()) return false;
  if (drop.isMoney()) return wants(JINBI);
  const ItemVoRow* item = gameconfig::itemVO[drop.dropInfo.goodstypeid];
  if (!item) return false;
  constexpr int equipment = 1;
  // Equipment goes by its level alone. With a setting of 60, level 60 is taken and level 50 is
  // left; a piece with gradeNeed above zero counts as level 100.
  if (item->type == equipment)
    return corePorts.getSetting(PICKUP_LEVEL) <= (item->gradeNeed > 0 ? 100 : item->level);
  if (isOneOf(item->kind, {201, 205, 275})) return wants(YAOCAI);
  if (isOneOf(item->kind, {221, 611})) return wants(CAILIAO);
  // Whatever belongs to none of the kinds above is taken when either of these two settings is on.
  return wants(SHIQU) || wants(DAOJU);
}

/// Items before money, and the most wanted items first.
auto rankOf(const Drops& drop) {
  const ItemVoRow* item = gameconfig::itemVO[drop.dropInfo.goodstypeid];
  // The smaller tuple ranks first. false sorts before true, a priority of 5 becomes -5 and so
  // comes before 3, and the type id settles what is still equal.
  return std::tuple(drop.isMoney(), item ? -item->priority : 0, drop.dropInfo.goodstypeid);
}

/// What my player gathers without being asked.
bool isGatheredByItself(int typeId) {
  return isOneOf(typeId, {51002014, 51002015, 53000101, 53000102, 53000103, 53000104, 53000105, 900001001});
}

// The cast is unchecked, so it relies on the list of monsters holding nothing but Monster objects.
template <class Test>
bool anyMonster(Test test) {
  return std::ranges::any_of(detail::all(monsters),
                             [&](const Element* one) { return test(static_cast<const Monster&>(*one)); });
}

// An id without a row gives 0, which matches none of the types asked for at the end of this file.
int typeOf(int monsterTypeId) {
  const MonsterVoRow* row = gameconfig::monsterVO[monsterTypeId];
  return row ? row->type : 0;
}

}  // namespace

// One pass keeps two candidates: the nearest drop closer than the limit, and the best by rank at
// whatever distance. The second counts only when nothing is near enough. Null means that nothing
// here is wanted.
Drops* getOneDropByDistance(int limit) {
  const MapCell me = getMyPlayer().gridPosition();
  // With a full bag, money is the only thing still considered.
  const bool bagFull = BagModel::getInstance().getRemainingSpace() <= 0;
  Drops *near = nullptr, *best = nullptr;
  int nearest = limit;
  for (Drops& drop : getAll<Drops>()) {
    if (alreadyPickUpGoodsid.contains(drop.id) || (bagFull && !drop.isMoney()) || !isWanted(drop)) continue;
    const int distance = getGridDistance(me, drop.gridPosition());
    // The limit itself is outside: with a limit of 5, a drop 4 cells away counts and one at 5 does
    // not. Among equally near drops the rank decides; testing near first keeps a drop exactly at
    // the limit from dereferencing null.
    if (distance < nearest || (near && distance == nearest && rankOf(drop) < rankOf(*near))) {
      near = &drop;
      nearest = distance;
    }
    if (!best || rankOf(drop) < rankOf(*best)) best = &drop;
  }
  return near ? near : best;
}

// A full bag alone is not enough: something other than money that the settings want must also lie
// on the ground.
bool isBagTooFull() {
  if (!BagModel::getInstance().isBagFull()) return false;
  for (const Drops& drop : getAll<Drops>())
    if (!drop.isMoney() && isWanted(drop)) return true;
  return false;
}

// --- Gathering ---

Monster* getOneTargetAutoCollect(std::optional<int> typeId) {
  // The parameter isWanted hides the function of that name above; here it is the caller's own test
  // for a monster.
  const auto nearest = [](auto isWanted) {
    Monster* found = nullptr;
    int best = 0;
    for (Monster& one : getAll<Monster>()) {
      const int distance = getGridDistance(getMyPlayer().lastCell, one.gridPosition());
      // The first match is accepted at whatever distance. An equal distance is not skipped, so of
      // two equally near monsters the later one wins.
      if (!isGatheredByItself(one.getTypeId()) || !isWanted(one) || (found && distance > best)) continue;
      found = &one;
      best = distance;
    }
    return found;
  };
  // The requested type comes first however far away it is; another kind is chosen only when none
  // of that type is there.
  Monster* ofType =
      typeId ? nearest([&](const Monster& one) { return one.getTypeId() == *typeId; }) : nullptr;
  return ofType ? ofType : nearest([](const Monster&) { return true; });
}

Monster* getOneCollectInMap(ElementId id) {
  Monster* monster = alreadyHave<Monster>(id);
  return monster && monster->isCollect() ? monster : nullptr;
}

// --- Who is where ---

int getDistanceRealTime(int type, ElementId id, MapCell from) {
  // What can be gathered is kept among the monsters, so TYPE_COLLECT is looked up there.
  const Element* element = type == TYPE_COLLECT ? alreadyHave<Monster>(id)
                           : isOneOf(type, {TYPE_MONSTER, TYPE_GOD_OF_WAR, TYPE_NPC, TYPE_FLAG, TYPE_PORTAL})
                               ? getElement(type, id)
                           : type == TYPE_PLAYER ? alreadyHave<Player>(id)
                                                 : nullptr;
  // An element that is not here, or a type not listed above, gives 999, which fails a comparison
  // with an ordinary range.
  return element ? getGridDistance(from, element->gridPosition()) : 999;
}

bool checkNPCNearby(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  const ElementposRow* place = npc ? gameconfig::elementpos3[4][npc->mapid][npc->id] : nullptr;
  // Cells of different maps cannot be compared, so the map is checked before the distance. A
  // missing row in either table ends as false.
  return place && npc->mapid == GameGlobal.map.mapId && checkPosNearby({place->tx, place->ty});
}

bool checkPosNearby(MapCell place, int range) {
  return getGridDistance(getMyPlayer().gridPosition(), place) <= range;
}

// The pointers lead into the players themselves, so the list must not be kept beyond their
// lifetime.
std::vector<const p_map_role*> getNearbyList() {
  std::vector<const p_map_role*> alone;
  for (const Player& one : getAll<Player>())
    if (one.mdata.team_id == 0 && !isOneOf(one.mdata.actor_type, {TYPE_MIRROR, TYPE_HERO}))
      alone.push_back(&one.mdata);
  return alone;
}

bool curMapIsHaveBossExist() {
  return anyMonster([](const Monster& one) {
    // A monster without a row in the table has no colour to compare and is passed over.
    return !one.isDead && one.mtype && one.mtype->displayColor == Monster::bossColor;
  });
}

bool checkOwnMonsterInVisibleRange() {
  return anyMonster([](const Monster& one) {
    // For these monsters roleid is compared with my own id, which tells mine from those of others.
    return static_cast<ElementId>(one.mdata.roleid) == DataGlobal.myId &&
           isOneOf(one.getTypeId(), {12006001, 12006002});
  });
}

// --- Kinds of monsters ---

bool isBossMonster(int typeId) {
  // An unknown type is no boss.
  const MonsterVoRow* row = gameconfig::monsterVO[typeId];
  return row && row->bossType != 0;
}
bool isGodWarPlayer(int typeId) { return typeOf(typeId) == 10; }
bool isFakePlayer(int typeId) { return typeOf(typeId) == 11; }
bool isDaoshiBaobao(int typeId) { return typeOf(typeId) == 14; }

}  // namespace ElementsManager
