/*
 * Picks whom my player fights. The automatic searches keep a locked foe as long as it is not
 * spared; otherwise they measure grid distances to the figures that pass a test, take the nearest
 * and lock it, or drop the lock when none passed. The other locking searches ignore the old lock
 * and replace it, while the random picks and the questions about surrounding cells leave it alone.
 * Who counts as an ally depends on my PK mode, team, family and camp in myRole.
 */
#include "gamecore/scene/target_choice.h"

#include <algorithm>
#include <array>
#include <random>

#include "gamecore/common/map_kinds.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/cells.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/chance.h"

namespace ElementsManager {
namespace {

// Newcomers find shelter from automatic fighting here.
constexpr int shelters[] = {51003, 51007, 51012, 51040, 51041, 51043, 51044};
constexpr int grownUp = 80;  // the level from which one finds none
constexpr int peacefulArenas[] = {MapId::fortressCity, MapId::village};  // players can be chosen in peace too

int fromMe(const Element& one) { return getGridDistance(getMyPlayer().lastCell, one.gridPosition()); }

/// What is no foe although it may be struck: pets, carts of my family, miners.
bool isExcluded(const Monster& monster) {
  constexpr int kinds[] = {2, 8, Monster::pet, 16, Monster::miner};
  constexpr int protectedState = 10;
  return std::ranges::count(kinds, monster.mdata.monster_type) > 0 || monster.mdata.state == protectedState ||
         (monster.is(Monster::familyCart) && monster.mdata.family_id == myRole.family_id);
}

// Team 0 means no camp, so two figures that both carry 0 are not allies.
bool isOfMyCamp(const Monster& monster) {
  return monster.mdata.battle_team != 0 && monster.mdata.battle_team == myRole.battle_team;
}

/// A monster that belongs to nobody and is no ally.
bool isFree(const Monster& monster) {
  return !monster.isDead && monster.isRealMonster() && monster.mdata.roleid == 0 && !isOfMyCamp(monster);
}

/// Of equally near ones the first.
template <class Kind, class Test>
Found nearest(Test test, int near = -1) {
  // A figure that fails the test gets the best distance so far and so drops out at the next line.
  // With distances 4, 2, 2, 1 and near 1, the best goes from 4 to the first 2 to 1, and the loop
  // stops there. The default near of -1 looks at them all.
  Found best;
  for (Kind& one : getAll<Kind>()) {
    const int distance = test(one) ? fromMe(one) : best.distance;
    if (distance >= best.distance) continue;
    best = {&one, distance};
    if (distance <= near) break;
  }
  return best;
}

// An empty result clears the lock, so the lock and the returned target agree after each search.
Found lock(Found found) {
  lockedTarget = found.target ? found.target->ref() : ElementRef();
  return found;
}

// The cast is unchecked: pass only what a search among monsters has found.
Monster* monsterOf(Found found) { return static_cast<Monster*>(found.target); }

/// The locked one, unless he has become an ally.
Figure* lockedFoe() {
  auto* locked = dynamic_cast<Figure*>(getLockTarget());
  return locked && !isSpared(*locked) ? locked : nullptr;
}

}  // namespace

// --- Fighting by itself ---

Found getOneTargetToAttackByAutoFight(int near) {
  // The 1 is fixed, not measured: a locked foe counts as near wherever it stands.
  if (Figure* locked = lockedFoe()) return {locked, 1};
  const Found monster = nearest<Monster>(
      [](const Monster& one) {
        constexpr double nobodys = 0, everybodys = -2;
        // Owner -2 is accepted here besides 0, whereas isFree takes 0 alone.
        const double owner = one.mdata.roleid;
        return !one.isDead && one.isRealMonster() && (owner == nobodys || owner == everybodys) &&
               !isOfMyCamp(one) && !isExcluded(one);
      },
      near);
  // Players come into question only when no monster was found, and only on maps of these kinds.
  if (monster.target || !GameUtil::isInGuaJiOrPKMap()) return lock(monster);
  return lock(nearest<Player>([](const Player& one) { return !one.isMine(); }));
}

Found getOnePlayerToAttackByAutoFight(const std::function<bool(const p_map_role&)>& mayAttack) {
  if (Figure* locked = lockedFoe()) return {locked, 1};
  // On a shelter map a player of level 79 is passed over and one of level 80 is not.
  const bool shelter = std::ranges::count(shelters, GameGlobal.map.mapId) > 0;
  return lock(nearest<Player>(
      [&](const Player& one) {
        return !one.isDead && !one.isMine() && mayAttack(one.mdata) &&
               (!shelter || one.mdata.level >= grownUp);
      },
      1));
}

// --- Chosen by the player ---

void getOneTargetBySel() {
  // Cleared first, so that nothing stays locked when no candidate turns up and the function
  // returns early.
  clearLockedTarget();
  const bool peace = myRole.pk_mode == PK_PEACE;
  const bool arena = std::ranges::count(peacefulArenas, GameGlobal.map.mapId) > 0;
  Figure* best = nullptr;
  // Those who were chosen least, then my favourite kind, then the nearest.
  std::tuple<int, bool, int> bestRank;
  const auto consider = [&](Figure& one, bool isPlayer) {
    // Tuples compare from the left and false sorts before true, so monsters lead in peace and
    // players in the other modes. Outside peace an unchosen player 5 cells away, (0, false, 5),
    // beats an unchosen monster next to me, (0, true, 1).
    const std::tuple rank(one.m_nSelNum, isPlayer == peace, fromMe(one));
    if (best && rank >= bestRank) return;
    best = &one;
    bestRank = rank;
  };
  for (Player& one : getAll<Player>())
    if (!one.isDead && (peace ? arena : BattleModule::mayAutoFight(one.mdata))) consider(one, true);
  for (Monster& one : getAll<Monster>())
    if (isFree(one)) consider(one, false);
  if (!best) return;
  // This count makes the choice move on: the player above becomes (1, false, 5), and the next call
  // prefers the monster with (0, true, 1).
  ++best->m_nSelNum;
  lockedTarget = best->ref();
  const auto* monster = dynamic_cast<Monster*>(best);
  const bool ordinary = monster && monster->mtype && monster->mtype->displayColor != Monster::bossColor;
  Dispatcher::dispatchEvent(EventType::SELECT_ELEMENT_CHANGED, {best->eletype, best->id, ordinary});
}

Monster* getOneTargetMonsterById(int typeId) {
  clearLockedTarget();
  return monsterOf(
      lock(nearest<Monster>([=](const Monster& one) { return isFree(one) && one.getTypeId() == typeId; })));
}

Monster* getOneTargetByDisControl(int near) { return monsterOf(lock(nearest<Monster>(isFree, near))); }

Monster* getOneTargetOutSideByDisControl(int reach) {
  // Inside looks for the largest distance below reach and starts at 0, outside for the smallest
  // above it. With reach 3 and monsters at 1, 2 and 5 they end at 2 and 5, and the 2 wins; one at
  // exactly 3 ends the search at once.
  Found inside{nullptr, 0}, outside;
  for (Monster& one : getAll<Monster>()) {
    if (!isFree(one)) continue;
    const int distance = fromMe(one);
    if (distance == reach) return monsterOf(lock({&one, distance}));
    Found& side = distance < reach ? inside : outside;
    if (distance < reach ? distance > side.distance : distance < side.distance) side = {&one, distance};
  }
  return monsterOf(lock(inside.target ? inside : outside));
}

// --- Anybody ---

namespace {

std::minstd_rand& chance() {
  static std::minstd_rand dice{freshSeed()};
  return dice;
}

template <class Kind, class Test>
Kind* anyInRange(bool random, Test test) {
  constexpr int range = 6;
  // One list for each distance from 0 to 6; whatever fails the test is given 7 and skipped. The
  // second vector names each occupied distance once.
  std::array<std::vector<Kind*>, range + 1> byDistance;
  std::vector<int> distances;
  for (Kind& one : getAll<Kind>()) {
    const int distance = test(one) ? fromMe(one) : range + 1;
    if (distance > range) continue;
    if (byDistance[distance].empty()) distances.push_back(distance);
    byDistance[distance].push_back(&one);
  }
  if (distances.empty()) return nullptr;
  if (!random) return byDistance[*std::ranges::min_element(distances)][0];
  // The distance is drawn first, then a figure at that distance, which favours thinly occupied
  // ones. With one figure at 1 and three at 4, the first comes up about half the time and each of
  // the others about one time in six.
  const auto& there = byDistance[distances[chance()() % distances.size()]];
  return there[chance()() % there.size()];
}

}  // namespace

Monster* getRandomMonster(bool random) {
  return anyInRange<Monster>(random, [](const Monster& one) { return isFree(one) && !isExcluded(one); });
}
Player* getRandomPlayer(bool random) {
  return anyInRange<Player>(random, [](const Player& one) { return !one.isDead && filterPlayer(one.mdata); });
}

bool filterPlayer(const p_map_role& other) {
  constexpr int untouchable = 12;
  // This comes before the modes, so my own hero is refused in all of them.
  if (other.state == untouchable || static_cast<ElementId>(other.master_actor_id) == DataGlobal.myId)
    return false;
  switch (myRole.pk_mode) {
    case PK_PEACE:
      return false;
    case PK_TEAM:
      return myRole.team_id == 0 || myRole.team_id != other.team_id;
    case PK_FAMILY:
      return myRole.family_id == 0 || myRole.family_id != other.family_id;
    case PK_BATTLE:
      // Here 0 is no exception: two players with battle team 0 spare each other.
      return myRole.battle_team != other.battle_team;
    default:
      return true;
  }
}

const Player* playerBehind(const Element& one) {
  const auto* monster = dynamic_cast<const Monster*>(&one);
  const auto* player = dynamic_cast<const Player*>(&one);
  // Heroes are Player objects too, told apart by eletype, so a hero has to be exchanged for its
  // master.
  if (player && player->eletype == TYPE_HERO)
    player = alreadyHave<Player>(static_cast<ElementId>(player->mdata.master_actor_id));
  else if (monster && monster->isSummoned())
    player = alreadyHave<Player>(static_cast<ElementId>(monster->mdata.roleid));
  return player && player->eletype == TYPE_PLAYER ? player : nullptr;
}

bool isSpared(const Element& one) {
  const auto* monster = dynamic_cast<const Monster*>(&one);
  // When the master is not in view this is null, and only the camp can still spare a pet.
  const Player* player = playerBehind(one);
  return (monster && isOfMyCamp(*monster)) || (player && !filterPlayer(player->mdata));
}

// --- A sweep, an area ---

bool isCanAutoUseBanYue(MapCell cell, int dir) {
  // The half moon before the figure, by the direction it looks in; diagonal ones count as the one before.
  constexpr MapCell halfMoons[4][5] = {{{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}},
                                       {{0, -1}, {1, -1}, {1, 0}, {0, 1}, {1, 1}},
                                       {{-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}},
                                       {{-1, -1}, {0, -1}, {-1, 0}, {-1, 1}, {0, 1}}};
  int hit = 0;
  // Halving joins each diagonal to the direction before it: 4 and 5 both use row 2, 7 uses row 3.
  // A direction outside 0 to 7 falls back to row 2.
  for (const MapCell offset : halfMoons[dir >= 0 && dir < 8 ? dir / 2 : 2]) {
    const MapCell place{cell.tx + offset.tx, cell.ty + offset.ty};
    const auto monsterId = getMonsterByPos(place), roleId = getRoleByPos(place);
    const Monster* monster = monsterId ? alreadyHave<Monster>(*monsterId) : nullptr;
    const Player* role = roleId ? alreadyHave<Player>(*roleId) : nullptr;
    // A cell that holds both a free monster and another player adds two and is enough by itself.
    hit += (monster && isFree(*monster)) + (role && !role->isMine());
    if (hit >= 2) return true;
  }
  return false;
}

Around getMonsterNumByPos(MapCell cell) {
  Around around;
  for (int dir = 0; dir < 8; ++dir) {
    const MapCell offset = directionOffset(dir);
    const auto id = getMonsterByPos({cell.tx + offset.tx, cell.ty + offset.ty});
    Monster* monster = id ? alreadyHave<Monster>(*id) : nullptr;
    if (monster && monster->isRealMonster() && monster->mdata.roleid == 0) {
      ++around.count;
      // The highest direction wins: with monsters in directions 2 and 5, count is 2 and last is
      // the one in 5.
      around.last = monster;
    }
  }
  return around;
}

}  // namespace ElementsManager
