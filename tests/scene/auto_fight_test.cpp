/*
 * Drives automatic fighting and journeys between maps and judges them by the requests that are
 * sent. The first tests place monsters, drops or players, dispatch TO_AUTO_FIGHT and read the
 * attacks, pick-ups and ways asked for. The later ones start a journey with mapMove, answer map
 * changes as the server would and check where it ends and whether its callback ran. The two
 * exclude each other: a journey that has a way switches fighting off, and switching fighting on
 * ends a journey.
 */
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/autofight.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/proto/move.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/target_choice.h"
#include "tests/scene/fight_scene.h"

namespace {

using namespace ElementsManager;
using BattleModule::isAutoFight;
using Dispatcher::dispatchEvent;
using EventType::TO_AUTO_FIGHT;

class AutoFight : public FightScene {};

TEST_F(AutoFight, ItIsSwitchedByItsEventExceptWhereItMustGoOn) {
  standReady();
  std::string told;
  const auto hearing = EventType::NOTIFY_AUTO_FIGHT.listen([&](bool on) { told += on ? "on " : "off "; });
  // An event without a value toggles and one with a value sets. Listeners are told even if nothing
  // changes: on, on again, off, off again.
  for (const std::optional<bool> value : {std::optional<bool>(), {true}, {}, {false}})
    dispatchEvent(TO_AUTO_FIGHT, value);
  EXPECT_EQ(std::exchange(told, ""), "on on off off ");

  // On a selfPlayed map the second event, false, is neither obeyed nor told.
  for (const MapClientVoRow& map : gameconfig::mapClientVO)
    if (map.index == MapStyle::selfPlayed) GameGlobal.map.mapId = map.mapId;
  for (const bool value : {true, false}) dispatchEvent(TO_AUTO_FIGHT, value);
  EXPECT_EQ(told, "on ");
  EXPECT_TRUE(isAutoFight);
}

TEST_F(AutoFight, DropsComeFirstThenTheWantedKindThenTheNearest) {
  standReady(2);
  learn({201});
  addMonster(5, 52, 101);
  Monster& wanted = *add(make<Monster>(monster(6, 54, 101, 100003002)));
  add(make<Drops>(p_map_dropthing{.id = 9, .ismoney = 1, .money = 5, .pos = at(50, 101)}));
  DataGlobal.fightMonsterId = 100003002;
  dispatchEvent(TO_AUTO_FIGHT, true);
  pass(0.5);
  // Taken once, since both questions need the same bytes. Nothing may be attacked until the
  // pick-up has been answered.
  const std::string bytes = sent();
  EXPECT_EQ(askedIn<m_map_dropthing_pick_tos>(bytes).size(), 1u);
  EXPECT_TRUE(askedIn<m_fight_attack_tos>(bytes).empty());
  // The answer frees him to fight. Monster 6 comes before the nearer 5 because its type equals
  // fightMonsterId; once it is dead, 5 is next.
  say(m_map_dropthing_pick_toc{.succ = true, .dropthingid = 9});
  pass(0.3);
  EXPECT_EQ(attacks(), "201>6 ");
  wanted.die();
  pass(1.3);
  EXPECT_EQ(attacks(), "201>5 ");
}

TEST_F(AutoFight, TheWayToADropIsToldOnce) {
  EXPECT_TRUE(standReady().safearea());
  add(make<Drops>(p_map_dropthing{.id = 8, .num = 1, .goodstypeid = 24000101, .pos = at(58, 101)}));
  add(make<Drops>(p_map_dropthing{.id = 9, .ismoney = 1, .money = 5, .pos = at(54, 101)}));
  dispatchEvent(TO_AUTO_FIGHT, true);
  pass(0.7);
  EXPECT_EQ(asked<m_move_walk_path_tos>().size(), 1u);
}

TEST_F(AutoFight, ItWaitsWhileThePlayerSteers) {
  standReady(2);
  learn({201});
  addMonster(5, 53, 101);
  // Even a zero vector means that he steers; nullopt means that he does not. Fighting stays
  // switched on meanwhile and resumes without a second event.
  scenePorts.joystickTarget = [] { return Vec2{}; };
  dispatchEvent(TO_AUTO_FIGHT, true);
  pass(0.5);
  EXPECT_EQ(attacks(), "");
  scenePorts.joystickTarget = [] { return std::nullopt; };
  pass(0.3);
  EXPECT_EQ(attacks(), "201>5 ");
}

TEST_F(AutoFight, APlayerWhoMayNotBeAttackedDoesNotHoldItUp) {
  standReady(2);
  learn({201});
  addMonster(5, 53, 101);
  setSelectElement(add(make<Player>(role(9, 52, 101))));
  dispatchEvent(TO_AUTO_FIGHT, true);
  EXPECT_EQ(attacks(), "201>5 ");
}

/// Strangers' heroes and pets stand in every crowd, and a finger finds them.
TEST_F(AutoFight, WhoeverIsSparedDoesNotHoldItUp) {
  standReady(2);
  learn({201});
  MyPlayer& player = getMyPlayer();
  player.changePosition(66, 101);  // outside the safe area
  add(make<Player>(role(9, 68, 103)));
  auto hero = role(10, 67, 102);
  hero.actor_type = TYPE_HERO;
  hero.master_actor_id = 9;
  // Hero 10 and pet 11 belong to player 9, and ally 12 shares battle_team 1 with me. All three
  // stand one cell away and monster 5 four, so 5 is hit only if they are passed over.
  auto pet = monster(11, 67, 100), ally = monster(12, 67, 101);
  pet.monster_type = Monster::pet;
  pet.roleid = 9;
  mainRole.battle_team = ally.battle_team = 1;
  addMonster(5, 70, 101);
  for (Element* spared :
       {static_cast<Element*>(add(make<Player>(hero))), static_cast<Element*>(add(make<Monster>(pet))),
        static_cast<Element*>(add(make<Monster>(ally)))}) {
    lockedTarget = spared->ref();
    setSelectElement(spared);
    EXPECT_TRUE(isSpared(*spared));
    dispatchEvent(TO_AUTO_FIGHT, true);
    EXPECT_EQ(attacks(), "201>5 ") << spared->id;
    dispatchEvent(TO_AUTO_FIGHT, false);
    // Waits out the common cooldown, or the next round's first blow would not be sent.
    pass(1.1);
  }
  mainRole.pk_mode = PK_ALL;
  EXPECT_FALSE(isSpared(*alreadyHave<Player>(10)));
}

TEST_F(AutoFight, ItPatrolsTheNewMapFromItsFirstMoment) {
  constexpr int patrolled = 640003;
  const auto points = gameconfig::tiles(gameconfig::autofight[patrolled]->walk_paths);
  standReady();
  enter(patrolled, points[0].x, points[0].y);
  sent();
  dispatchEvent(TO_AUTO_FIGHT, true);
  pass(0.9);
  const auto ways = asked<m_move_walk_path_tos>();
  ASSERT_EQ(ways.size(), 1u) << "the way is told once, not at every tick";
  // He already stands on the first point, so the way must lead near the second.
  EXPECT_LE(getGridDistance({ways[0].tx, ways[0].ty}, {points[1].x, points[1].y}), 3);
}

TEST_F(AutoFight, WhomEachPkModeLetsItAttack) {
  mainRole.team_id = 3;
  // My team_id is 3, so 3 is spared and 4 attacked in PK_TEAM. Two players without a family do not
  // count as one family. PK_JUSTICE asks for more than 200 pk_point.
  const struct {
    int mode;
    p_map_role other;
    bool attacked;
  } cases[] = {{PK_PEACE, {}, false},
               {PK_ALL, {}, true},
               {PK_TEAM, {.team_id = 3}, false},
               {PK_TEAM, {.team_id = 4}, true},
               {PK_FAMILY, {}, true},  // neither of us has one
               {PK_JUSTICE, {.pk_point = 200}, false},
               {PK_JUSTICE, {.pk_point = 201}, true}};
  for (const auto& one : cases) {
    mainRole.pk_mode = one.mode;
    EXPECT_EQ(BattleModule::mayAutoFight(one.other), one.attacked) << one.mode;
  }
}

class Journeys : public FightScene {
 protected:
  /// Plays the server's side of each exit that my player walks into. Returns the maps entered.
  std::vector<int> follow(double seconds) {
    std::vector<int> maps;
    // Short steps let each answer come while the journey still runs, so it can go on in the new
    // map; follow(3) makes six of them.
    for (; seconds > 0; seconds -= 0.5) {
      pass(0.5);
      for (const auto& change : asked<m_map_change_map_tos>()) {
        maps.push_back(change.mapid);
        say(arrival(change.mapid, change.tx, change.ty));
      }
    }
    return maps;
  }
};

TEST_F(Journeys, OnThisMapAndToNowhere) {
  MyPlayer& player = standReady();
  int arrived = 0;
  // The return value is no sign of success: it is false here, where he sets out, and true for map
  // 424242, to which there is no way. With distance 2 he stops at 54, two cells short of 56, and
  // the callback runs there.
  EXPECT_FALSE(SkillModule::mapMove({home, {56, 101}, [&] { ++arrived; }, 2}));
  pass(3);
  EXPECT_EQ(std::pair(arrived, player.lastCell.tx), std::pair(1, 54));
  SkillModule::mapMove({.mapId = home, .to = {56, 101}, .distance = 1});
  pass(2);
  EXPECT_EQ(player.lastCell, (MapCell{56, 101})) << "without a callback the distance does not count";

  EXPECT_TRUE(SkillModule::mapMove({.mapId = 424242, .to = {5, 5}}));
  EXPECT_TRUE(shown("该点不能通过寻路直接到达"));
  EXPECT_FALSE(player.isWalkOrRun());
}

TEST_F(Journeys, AJourneyGoesOnBehindTheExitUnlessItWasForgotten) {
  // childMapX and childMapY are the exit's cell on this map; mapid, tar_tx and tar_ty say where it
  // leads.
  const MapTransferRow& exit = *gameconfig::portals[drawn].front();
  for (const bool forgotten : {true, false}) {
    say(arrival(drawn, exit.childMapX,
                exit.childMapY));  // on the exit itself, which is quiet after an arrival
    int arrived = 0;
    SkillModule::mapMove({exit.mapid, {exit.tar_tx, exit.tar_ty}, [&] { ++arrived; }, 1});
    EXPECT_TRUE(SkillModule::mapMove({.mapId = 424242})) << "and changes nothing";
    // This drops the rest of the journey, not the walk into the exit: the map changes either way,
    // but the callback runs only if the journey was kept.
    if (forgotten) SkillModule::clear_mapMove();
    EXPECT_EQ(follow(3), std::vector{exit.mapid});
    EXPECT_EQ(arrived, forgotten ? 0 : 1);
  }
}

TEST_F(Journeys, AJourneyEndsWhatFightsByItselfIfThereIsAWay) {
  const MapTransferRow& exit = *gameconfig::portals[drawn].front();
  say(arrival(drawn, exit.childMapX + 4, exit.childMapY));
  pass(1);
  addMonster(5, exit.childMapX + 5, exit.childMapY);
  dispatchEvent(TO_AUTO_FIGHT, true);
  SkillModule::mapMove({.mapId = 424242, .to = {5, 5}});
  EXPECT_TRUE(isAutoFight);
  SkillModule::mapMove({exit.mapid, {exit.tar_tx, exit.tar_ty}});
  EXPECT_FALSE(isAutoFight);
  EXPECT_EQ(follow(4), std::vector{exit.mapid});
}

TEST_F(Journeys, WhoeverRefusesToLeaveHasGivenItUp) {
  const MapTransferRow& exit = *gameconfig::portals[drawn].front();
  for (const bool agrees : {false, true}) {
    say(arrival(drawn, exit.childMapX, exit.childMapY));
    // Captured by value, since the port keeps the function beyond this round. Not calling leave is
    // the refusal.
    scenePorts.askToLeave = [=](const auto& leave) {
      if (agrees) leave();
    };
    bool arrived = false;
    // The goal lies two cells behind the arrival cell, so there is something left to walk; after a
    // refusal the later arrival must not take it up again.
    SkillModule::mapMove({exit.mapid, {exit.tar_tx + 2, exit.tar_ty}, [&] { arrived = true; }});
    pass(1);
    say(arrival(exit.mapid, exit.tar_tx, exit.tar_ty));  // later, in some other way
    pass(3);
    EXPECT_EQ(arrived, agrees);
  }
}

TEST_F(Journeys, TheFootButtonLeadsToTheEndOfThisJourney) {
  const MapTransferRow& exit = *gameconfig::portals[drawn].front();
  const MapCell goal{exit.tar_tx + 2, exit.tar_ty};
  int arrived = 0;
  const auto fly = [&](int mapId, MapCell to, bool offered) {
    SkillModule::mapMove({mapId, to, [&] { ++arrived; }, 0, offered});
    pass(0.2);
    SkillModule::flyAhead();
    return asked<m_map_transfer_tos>();
  };
  say(arrival(drawn, exit.childMapX + 6, exit.childMapY));
  pass(1);
  EXPECT_TRUE(fly(exit.mapid, goal, false).empty()) << "an escort stays with his cart";
  auto asks = fly(exit.mapid, goal, true);
  ASSERT_EQ(asks.size(), 1u);
  EXPECT_EQ(std::tuple(asks[0].mapid, asks[0].tx, asks[0].ty), std::tuple(exit.mapid, goal.tx, goal.ty));
  say(arrival(exit.mapid, goal.tx, goal.ty));
  pass(2);
  // The transfer ends at the goal itself, so the callback runs on arrival. The first try had the
  // same callback but was replaced, so it adds nothing.
  EXPECT_EQ(arrived, 1);

  const MapCell here = getMyPlayer().lastCell;
  ASSERT_EQ(fly(exit.mapid, {here.tx + 3, here.ty}, true).size(), 1u);
  // Within one map the answer is a new position instead of an arrival, and that has to finish the
  // journey too.
  say(m_map_change_pos_toc{.tx = static_cast<std::uint8_t>(here.tx + 3),
                           .ty = static_cast<std::uint8_t>(here.ty)});
  pass(1);
  EXPECT_EQ(arrived, 2);
}

TEST_F(Journeys, WhateverElseThePlayerDoesEndsAJourney) {
  const MapTransferRow& exit = *gameconfig::portals[drawn].front();
  standReady(2);
  learn({201});
  const MapCell setOut{exit.childMapX + 5, exit.childMapY};
  const auto cut = [] { Dispatcher::dispatchEvent(EventType::GAME_NET_DISCONNECT); };
  // Each case acts 0.3 s after setting out; then the line is cut and he arrives where he began.
  // The first case does nothing and shows that a journey outlives the cut, so a missing map change
  // in the others comes from what was done meanwhile.
  const struct {
    const char* name;
    std::function<void()> meanwhile;
    bool goesOn;
  } cases[] = {
      {"a lost line", [] {}, true},
      {"another map", [&] { say(arrival(home, 50, 101)), pass(1); }, false},
      {"automatic fighting", [] { dispatchEvent(TO_AUTO_FIGHT, true); }, false},
      {"a tap on the map window",
       [&] {
         SkillModule::mapMove({drawn, setOut});
       },
       false},
      {"a blow by hand",
       [&] {
         mainRole.mp = 1000;
         addMonster(5, setOut.tx, setOut.ty);
         SkillModule2::randomAttack(getElement(TYPE_MONSTER, 5));
         pass(1);
       },
       false},
      {"a teleport", [&] { SceneModule::startTransfer(drawn, setOut.tx, setOut.ty); }, false},
      {"a death", [&] { getMyPlayer().isDead = true, dispatchEvent(EventType::ROLE_MAP_STATE_CHANGED, 1); },
       false}};
  for (const auto& one : cases) {
    say(arrival(drawn, setOut.tx, setOut.ty));
    pass(1);
    SkillModule::mapMove({exit.mapid, {exit.tar_tx, exit.tar_ty}});
    pass(0.3);
    one.meanwhile();
    cut();
    // Throws away the requests made before the cut, so that follow counts only what is asked for
    // afterwards.
    sent();
    say(arrival(drawn, setOut.tx, setOut.ty));
    EXPECT_EQ(follow(6).size(), one.goesOn ? 1u : 0u) << one.name;
  }
}

}  // namespace
