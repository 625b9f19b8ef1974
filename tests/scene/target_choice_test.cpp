/*
 * Checks how a target is chosen: by automatic fighting, by the search button, by skills that
 * charge or sweep, and by chance. My player stands at 50,101, so a foe in column 55 of the same
 * row is five cells away. The choices depend on global state, namely the locked target, the map id
 * and the role's mode, team and family. A test sets these before it asks, and one choice can
 * influence the next through the lock.
 */
#include "gamecore/scene/target_choice.h"

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class TargetChoice : public MapScene {
 protected:
  TargetChoice() { enter(home, 50, 101); }

  static Monster& foe(int id, int tx, int ty = 101, int kind = 1) {
    auto record = monster(id, tx, ty);
    record.monster_type = kind;
    return *add(make<Monster>(record));
  }
  static Player& other(int id, int tx, int ty = 101) { return *add(make<Player>(role(id, tx, ty))); }
  // 0 stands for no target, which lets a failed choice be compared like any other.
  static ElementId idOf(const Element* one) { return one ? one->id : 0; }
};

TEST_F(TargetChoice, FightingByItselfTakesTheNearestFoe) {
  foe(1, 58);
  foe(2, 55);
  // The miner, the pet and the cart of my own family are nearer than foe 2 but are passed over, so
  // the choice falls on 55 rather than 58.
  foe(3, 52, 101, Monster::miner);
  foe(4, 52, 101, Monster::pet);
  auto ours = monster(5, 51, 101), theirs = monster(6, 54, 101);
  mainRole.family_id = 9;
  ours.monster_type = theirs.monster_type = Monster::familyCart;
  ours.family_id = 9;
  add(make<Monster>(ours));
  EXPECT_EQ(idOf(getOneTargetToAttackByAutoFight().target), 2);
  // The new foe is one cell away. The target chosen before is kept all the same, so that fighting
  // does not jump between foes.
  foe(7, 51);
  EXPECT_EQ(idOf(getOneTargetToAttackByAutoFight().target), 2) << "one after the other";
  EXPECT_EQ(getOneTargetToAttackByAutoFight().distance, 1);
  remove<Monster>(2);
  remove<Monster>(7);
  add(make<Monster>(theirs));
  EXPECT_EQ(idOf(getOneTargetToAttackByAutoFight().target), 6) << "the cart of another family";
  removeAllElements();
  EXPECT_FALSE(getOneTargetToAttackByAutoFight().target);
  EXPECT_FALSE(lockedTarget);

  other(20, 53);
  EXPECT_FALSE(getOneTargetToAttackByAutoFight().target);
  // Looks up a map of this style in the table instead of fixing an id. There players are targets,
  // while on the map before the same player was ignored.
  for (const MapClientVoRow& map : gameconfig::mapClientVO)
    if (map.index == MapStyle::selfPlayed) GameGlobal.map.mapId = map.mapId;
  EXPECT_EQ(idOf(getOneTargetToAttackByAutoFight().target), 20) << "on the idle stages";
}

TEST_F(TargetChoice, NewcomersFindShelter) {
  // The levels sit on both sides of the limit. On map 51003 the player of level 79 is spared
  // although he is nearer, and on the home map he is chosen.
  other(1, 52).mdata.level = 79;
  other(2, 55).mdata.level = 80;
  const auto all = [](auto&) { return true; };
  GameGlobal.map.mapId = 51003;
  EXPECT_EQ(idOf(getOnePlayerToAttackByAutoFight(all).target), 2);
  // Clears the first choice, so that it cannot carry over into the second.
  lockedTarget = {};
  GameGlobal.map.mapId = home;
  EXPECT_EQ(idOf(getOnePlayerToAttackByAutoFight(all).target), 1);
}

TEST_F(TargetChoice, SearchingComesToEverybodyInTurn) {
  foe(1, 53);
  foe(2, 52);
  other(3, 51);
  std::string found;
  const auto listening =
      Dispatcher::addEventListener(EventType::SELECT_ELEMENT_CHANGED, [&](const auto& choice) {
        // An exclamation mark is added when noElementView is false.
        found += std::to_string(choice.elementId) + (choice.noElementView ? " " : "! ");
      });
  GameGlobal.map.mapId = drawn;
  // Monster 2 is two cells away and monster 1 three, so the search starts with the nearer one,
  // moves on and then comes back. Player 3 is nearest but left out.
  for (int i = 0; i < 3; ++i) getOneTargetBySel();
  EXPECT_EQ(found, "2 1 2 ") << "in peace players are left alone";
  found.clear();
  mainRole.pk_mode = PK_ALL;
  for (int i = 0; i < 3; ++i) getOneTargetBySel();
  EXPECT_EQ(found, "3! 3! 1 ");
}

TEST_F(TargetChoice, SkillsThatChargeWantARun) {
  // Ids start from 1 in each call, so the elements of the call before have to go first. The result
  // is a distance, or -1 without a target.
  const auto taken = [](std::initializer_list<int> distances) {
    removeAllElements();
    int id = 0;
    for (const int distance : distances) foe(++id, 50 + distance);
    const Monster* chosen = getOneTargetOutSideByDisControl(6);
    return chosen ? getGridDistance(chosen->lastCell, {50, 101}) : -1;
  };
  // With a reach of 6, the foe at 4 is preferred to those at 2 and 9, and 6 itself still counts as
  // within reach. A foe on my own cell gives no room to run, so 9 is taken although it is farther
  // than the reach.
  EXPECT_EQ(taken({2, 4, 9}), 4);
  EXPECT_EQ(taken({2, 6, 9}), 6);
  EXPECT_EQ(taken({0, 9, 11}), 9);
  EXPECT_EQ(taken({}), -1);
}

TEST_F(TargetChoice, SweepsAndAreas) {
  // One foe is not enough for a sweep. With a second one beside me it pays off in direction 0, but
  // not in direction 4, which points the other way.
  foe(1, 50, 100);
  EXPECT_FALSE(isCanAutoUseBanYue({50, 101}, 0));
  Player& beside = other(2, 51, 101);
  EXPECT_TRUE(isCanAutoUseBanYue({50, 101}, 0));
  EXPECT_FALSE(isCanAutoUseBanYue({50, 101}, 4)) << "behind me";
  beside.mdata.master_actor_id = me;
  EXPECT_FALSE(isCanAutoUseBanYue({50, 101}, 0)) << "my own hero";

  foe(3, 51, 102);
  foe(4, 50, 101);
  EXPECT_EQ(getMonsterNumByPos({50, 101}).count, 2) << "not the one in the middle";
}

TEST_F(TargetChoice, WhoMayBeAttacked) {
  mainRole.team_id = 1;
  auto mate = role(5, 52, 101), stranger = role(6, 52, 101);
  mate.team_id = 1;
  // Membership of a team protects in PK_TEAM alone: PK_ALL and PK_JUSTICE allow an attack on the
  // mate, and PK_PEACE spares the stranger too.
  const struct {
    int mode;
    bool mate, stranger;
  } cases[] = {
      {PK_PEACE, false, false}, {PK_ALL, true, true}, {PK_TEAM, false, true}, {PK_JUSTICE, true, true}};
  for (const auto& one : cases) {
    mainRole.pk_mode = static_cast<std::uint8_t>(one.mode);
    EXPECT_EQ(filterPlayer(mate), one.mate) << one.mode;
    EXPECT_EQ(filterPlayer(stranger), one.stranger) << one.mode;
  }
  // The loop ended in PK_JUSTICE, where the stranger could be attacked. Having me as master is
  // therefore what protects him now.
  stranger.master_actor_id = me;
  EXPECT_FALSE(filterPlayer(stranger));
}

TEST_F(TargetChoice, AnybodyWithinSixCells) {
  foe(1, 52);
  foe(2, 54);
  foe(3, 57);
  std::set<ElementId> seen;
  // The foes are 2, 4 and 7 cells away, so the third must not turn up. Sixty draws make it
  // practically certain that both of the others do, if the draw is even.
  for (int i = 0; i < 60; ++i) seen.insert(idOf(getRandomMonster(true)));
  EXPECT_EQ(seen, (std::set<ElementId>{1, 2}));
  EXPECT_FALSE(getRandomPlayer(true));
  EXPECT_EQ(getDistanceRealTime(TYPE_MONSTER, 3, {50, 101}), 7);
  // 999 is the answer for an element that is not there.
  EXPECT_EQ(getDistanceRealTime(TYPE_MONSTER, 9, {50, 101}), 999);
}

}  // namespace
