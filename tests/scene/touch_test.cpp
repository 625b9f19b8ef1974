/*
 * Sends touches to the stage and checks who takes them: a figure, a drop, a waiting skill, the
 * joystick or the ground. The fixture listens to four events and writes a word for each into one
 * string, so both the events and their order can be compared. An empty string means that something
 * took the tap before it counted as one on the ground. What needs a walk first, such as gathering
 * or talking, shows up later and is checked after more time has passed.
 */
#include "gamecore/manager/core_ports.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/fight_scene.h"

namespace {

class Touching : public FightScene {
 protected:
  // The order of these words in the results is the order in which the events were sent, not that
  // of the subscriptions.
  Touching() {
    listening_.push_back(
        Dispatcher::addEventListener(EventType::TO_AUTO_FIGHT, [this](auto) { said += "fight "; }));
    listening_.push_back(Dispatcher::addEventListener(EventType::SCENE_TOUCH, [this] { said += "touch "; }));
    listening_.push_back(
        Dispatcher::addEventListener(EventType::YASONG_CANCEL_AUTO, [this] { said += "steer "; }));
    listening_.push_back(Dispatcher::addEventListener(EventType::FIND_WAY, [this] { said += "walk "; }));
  }
  /// A tap so many seconds after the last one.
  std::string tap(double later, Vec2 where = {900, 300}) {
    // The wait comes before the clearing, so what is said meanwhile does not count. The result
    // covers the touch itself, not the walk that follows.
    pass(later);
    said.clear();
    engine::Stage::touchBegan(where);
    engine::Stage::touchEnded(where);
    return said;
  }

  std::string said;

 private:
  // Declared after the string its listeners write to, so it is destroyed before it.
  std::vector<Subscription> listening_;
};

TEST_F(Touching, WalksStopsAndIgnoresSlips) {
  MyPlayer& player = enter(home, 50, 101);
  EXPECT_EQ(tap(2), "touch steer walk ");
  EXPECT_TRUE(player.isWalkOrRun());
  // The first tap started a walk. A tap 0.2 seconds later changes nothing, and the one after that,
  // 0.4 seconds from the start, ends the walk.
  EXPECT_EQ(tap(0.2), "touch ") << "a slip";
  EXPECT_EQ(tap(0.2), "touch steer ") << "stops";
  pass(1);
  EXPECT_FALSE(player.isWalkOrRun());
  const MapCell stood = player.lastCell;

  // The two taps lie 84 and 86 units to the right of the stick, on both sides of the edge of its
  // area. The nearer one steers but sends nobody walking.
  scenePorts.joystickPosition = [] { return Vec2{139, 158}; };
  EXPECT_EQ(tap(1, {139 + 84, 158}), "touch steer ") << "meant for the joystick";
  EXPECT_EQ(tap(1, {139 + 86, 158}), "touch steer walk ");

  player.changePosition(stood.tx, stood.ty);
  learn({204});
  SkillModule2::setSelectSkillid(204);
  // The chosen skill uses the tap, so neither the steering nor the walking event follows.
  EXPECT_EQ(tap(1), "touch ") << "a skill took it";
  player.setPlayerMode(PlayerMode::ON_HOOK_MODE);
  EXPECT_EQ(tap(1), "") << "the player leaves it to the client";
  player.setPlayerMode(PlayerMode::NORMAL_MODE);
}

TEST_F(Touching, ASecondTapEndsWhatFightsByItself) {
  enter(home, 50, 101);
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  // These taps are two seconds apart, which is too long for a pair. The next comes after 0.8
  // seconds and ends the automatic fight.
  tap(3);
  tap(2);
  EXPECT_TRUE(BattleModule::isAutoFight) << "too late for a second one";
  EXPECT_EQ(tap(0.8), "touch fight ");
  EXPECT_FALSE(BattleModule::isAutoFight);

  // The same pair of taps ends the repeated attack. No fight event is heard this time, since
  // automatic fighting was already off.
  SkillModule2::startContinueTimer();
  tap(3);
  EXPECT_TRUE(SkillModule2::continuesAttack());
  EXPECT_EQ(tap(0.8), "touch ");
  EXPECT_FALSE(SkillModule2::continuesAttack());
}

TEST_F(Touching, AFingerThatRestsLeadsOn) {
  MyPlayer& player = enter(home, 50, 101);
  pass(2);
  // No touchEnded follows until the end of the test, so the finger stays down through the moves
  // and the stun.
  engine::Stage::touchBegan({700, 300});
  pass(1);
  engine::Stage::touchMoved({700, 500});
  const MapCell before = player.lastCell;
  pass(1.5);
  // Heights on the stage grow upwards and rows of the map downwards, so going from 300 to 500 must
  // lower ty.
  EXPECT_LT(player.lastCell.ty, before.ty) << "up, where the finger has gone";

  const p_actor_buf stun{.buff_id = 5, .buff_type = 102};
  player.buffs.addNewBuff(stun);
  pass(1);
  const MapCell stunned = player.lastCell;
  // No new touch comes after the stun. The resting finger has to set my player walking again by
  // itself.
  player.buffs.removeOldBuff(stun);
  pass(1);
  EXPECT_LT(player.lastCell.ty, stunned.ty) << "also after a stun";
  engine::Stage::touchEnded({700, 500});
  pass(3);
  EXPECT_FALSE(player.isWalkOrRun());
}

TEST_F(Touching, MyOwnFigureHidesNothing) {
  using namespace ElementsManager;
  MyPlayer& player = enter(home, 50, 101);
  travelPorts.send_Collect = [&](std::int64_t id) { said += "gather " + std::to_string(id); };
  EXPECT_EQ(tap(2, player.convertToWorldSpace({0, 90})), "touch steer walk ") << "the ground behind him";
  pass(3);
  // One row above my player, so his figure covers part of the plant. The tap must go through him
  // to reach it.
  auto plant = monster(5, player.lastCell.tx, player.lastCell.ty - 1);
  plant.monster_type = Monster::gathered;
  add(make<Monster>(plant));
  pass(0.5);
  EXPECT_EQ(tap(1, alreadyHave<Monster>(5)->convertToWorldSpace({0, 20})), "gather 5");
}

TEST_F(Touching, WhoeverFollowsMeHidesNothingEither) {
  using namespace ElementsManager;
  MyPlayer& player = enter(home, 50, 101);
  const auto hero = [](ElementId master) -> Figure& {
    p_map_role record = role(5, 53, 101);
    record.actor_type = TYPE_HERO;
    record.master_actor_id = static_cast<double>(master);
    return *add(make<Player>(record));
  };
  const auto summoned = [](int kind, ElementId master) -> Figure& {
    p_map_monster record = monster(6, 53, 101);
    record.monster_type = static_cast<std::uint8_t>(kind);
    record.roleid = static_cast<double>(master);
    return *add(make<Monster>(record));
  };
  // Brings my player back to the same cell, since an earlier tap may have sent him off. An empty
  // answer means the figure took the tap. It is then removed, which frees its id for the next
  // case.
  const auto hides = [&](Figure& one) {
    pass(0.5);
    player.changePosition(50, 101);
    const bool hidden = tap(1, one.convertToWorldSpace({0, 20})).empty();
    one.removeFromParent();
    return hidden;
  };
  constexpr ElementId stranger = 8;
  // The same three kinds are tried with me and with a stranger as master, so the master alone
  // makes the difference between passing the tap on and taking it.
  for (const auto& [master, hidden] : {std::pair{me, false}, {stranger, true}}) {
    EXPECT_EQ(hides(hero(master)), hidden) << master;
    EXPECT_EQ(hides(summoned(Monster::pet, master)), hidden) << master;
    EXPECT_EQ(hides(summoned(Monster::godOfWar, master)), hidden) << master;
  }
}

TEST_F(Touching, AnItemUnderAMonsterIsStillWithinReach) {
  using namespace ElementsManager;
  standReady(2);
  const auto lay = [](int id, int tx) {
    add(make<Drops>(p_map_dropthing{.id = id, .num = 1, .goodstypeid = 24000101, .pos = at(tx, 103)}));
  };
  // Drop 9 is laid before its monster and drop 10 after it, so the result must not depend on which
  // of the two was added first.
  lay(9, 52);
  addMonster(5, 52, 103);
  addMonster(6, 48, 103);
  lay(10, 48);
  pass(0.5);
  for (const int drop : {9, 10}) {
    const auto picked = asked<m_map_dropthing_pick_tos>().size();
    tap(2, alreadyHave<Drops>(drop)->convertToWorldSpace({}));
    pass(4);
    EXPECT_EQ(asked<m_map_dropthing_pick_tos>().size(), picked + 1) << drop;
  }
}

TEST_F(Touching, WhatIsTouchedComesBeforeWhatFightsByItself) {
  using namespace ElementsManager;
  standReady(2);
  learn({201});
  // So much health keeps the foe alive to the end, which leaves the automatic fight a target to
  // return to.
  addMonster(5, 50, 96).mdata.hp = 1e9;
  add(make<Npc>(MapElement{.id = 100003004, .tx = 44, .ty = 104}));
  add(make<Drops>(p_map_dropthing{.id = 9, .num = 1, .goodstypeid = 24000101, .pos = at(55, 102)}));
  int talksTo = 0;
  scenePorts.talkToNpc = [&](int npc) { talksTo = npc; };
  // Without this the automatic fight could fetch the drop itself, and the single request below
  // would not prove that the tap caused it.
  corePorts.getSetting = [](std::string_view) { return 0; };  // picks up nothing by itself
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  pass(1);
  tap(1, alreadyHave<Drops>(9)->convertToWorldSpace({}));
  pass(4);
  EXPECT_EQ(asked<m_map_dropthing_pick_tos>().size(), 1u);
  EXPECT_TRUE(BattleModule::isAutoFight) << "it goes on fighting";
  tap(1, alreadyHave<Npc>(100003004)->convertToWorldSpace({0, 30}));
  pass(5);
  EXPECT_EQ(talksTo, 100003004);
  EXPECT_FALSE(BattleModule::isAutoFight) << "it would lead him away again";
  // The port is global, so the usual one is put back.
  corePorts.getSetting = defaultSetting;
}

TEST_F(Touching, AFigureIsChosenAndWhatIsNoFoeIsNot) {
  using namespace ElementsManager;
  enter(home, 50, 101);
  std::string chosen;
  // Keeps both subscriptions for the length of the test.
  const std::array listening = {Dispatcher::addEventListener(EventType::NOTIFY_ELEMENT_SELECT,
                                                             [&](Element* one) {
                                                               if (one)
                                                                 chosen = "foe " + std::to_string(one->id);
                                                             }),
                                Dispatcher::addEventListener(EventType::CLICK_MINER_MONSTER, [&](int id) {
                                  chosen = "miner " + std::to_string(id);
                                })};
  travelPorts.send_Collect = [&](std::int64_t id) { chosen = "gather " + std::to_string(id); };
  // The same tap leads to three outcomes depending on the kind: 1 is selected as a foe, 17 is
  // reported as a miner, and 2 is gathered. In each case the figure takes the tap, so the fixture
  // hears nothing.
  for (const auto& [kind, expected] : {std::pair{1, "foe 5"}, {17, "miner 5"}, {2, "gather 5"}}) {
    auto record = monster(5, 53, 101);
    record.monster_type = kind;
    Monster& one = *add(make<Monster>(record));
    pass(0.5);
    chosen.clear();
    EXPECT_EQ(tap(1, one.convertToWorldSpace({0, 20})), "");
    pass(2);  // what is gathered is walked to first
    EXPECT_EQ(chosen, expected);
    // Frees id 5, which the next kind uses again.
    remove<Monster>(5);
  }
}

}  // namespace
