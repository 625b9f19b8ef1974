// Skills and fights against the practice server.
#include <cstdlib>

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/modules/skills/teji/teji_model.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/zhanshen.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "practice/rules.h"
#include "tests/modules/skills/dragging.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace ElementsManager;
using Dispatcher::dispatchEvent;
using SkillModule::learned;

// Each test enters the world with the player it needs before it uses these helpers, which ask the
// server about him.
struct Played : GameTest {
  static constexpr int field = 640003, beast = 12000101;  // a map with a patrol, and a weak monster

  /// A map of the player's own, with monsters of this health seven cells from where he arrives. He fights
  /// when the test says so.
  void goToField(int monsters, double health, int creaturesFollowing = 0) {
    // The row of the table itself is changed, and the change outlasts the test. Every call sets it
    // to 0 again, so a test that wants another value must write it after this helper.
    const_cast<MapClientVoRow*>(gameconfig::mapClientVO[field])->isAutoFight = 0;
    practice::Map& map = practice::openInstance(onServer(), field, 0, practice::From::anywhere);
    for (int i = 0; i < monsters; ++i) {
      practice::Monster& monster = *map.spawn(beast, {25, 22}, false);
      // Puts the monsters in rows of two: the first five stand at 25,22, 26,22, 25,23, 26,23 and
      // 25,24.
      monster.info.pos = practice::posOf({25 + i % 2, 22 + i / 2});
      monster.info.hp = monster.info.max_hp = health;
      monster.wait = 60;
    }
    practice::sendTo(onServer(), map, {18, 22});
    // Waits for the client, not the server, to know the map and its creatures. A pet or a war god
    // is a Monster element too, so one that follows must be announced in creaturesFollowing, or
    // the count would never match.
    ASSERT_TRUE(until([&] {
      return GameGlobal.map.mapId == field && std::ssize(getAll<Monster>()) == monsters + creaturesFollowing;
    }));
    pass(1.5);
  }
  /// One press on the attack button strikes again and again.
  void enterAContinuedAttack() {
    // Holds ASSERTs, which would only leave this helper; the tests therefore wrap the call in
    // ASSERT_NO_FATAL_FAILURE. With a million health each, the monsters outlast the blows.
    enter({.level = 60, .category = 2});
    goToField(2, 1e6);
    touch(firstMonster().convertToWorldSpace({0, 20}));
    press(byPicture("#common/skillbj.png"));
    // A second request after a single press is the proof that the attack repeats.
    ASSERT_TRUE(until([&] { return sent<m_fight_attack_tos>().size() >= 2; }));
  }
  static Monster& firstMonster() { return *getAll<Monster>().begin(); }
  // The numbers of a fight are AtlasLabels in the top layer of the scene, so one such node is
  // enough.
  static bool numberRises() {
    return std::ranges::any_of(player::look(*SceneView::getInstance().topLayer), [](auto& seen) {
      return dynamic_cast<engine::AtlasLabel*>(seen.node) != nullptr;
    });
  }
  static int fireWalls() {
    int count = 0;
    for (const OthersEle& one : getAll<OthersEle>()) count += one.trapType == 1;
    return count;
  }
  // Only for a skill that is learned, since the pointer from learned is followed at once.
  static bool cools(int skill) { return SkillModule::isCooling(*learned(skill)); }
  static int heroesShown() {
    int count = 0;
    // Other players and their heroes are Player elements as well, so both the type and the owner
    // are checked.
    for (const Player& one : getAll<Player>()) count += one.eletype == TYPE_HERO && one.isMine();
    return count;
  }
  void cutAndReconnect() {
    server().command("cut");
    ASSERT_TRUE(until([] { return !GameGlobal.alreadyEnterGame; }));
    // The result is ignored, because either outcome is fine; the ASSERT below decides whether the
    // client is back.
    until([] { return GameGlobal.alreadyEnterGame || sees("重连"); });  // a request reconnects unasked
    if (sees("重连")) press("重连");
    ASSERT_TRUE(until([] { return GameGlobal.alreadyEnterGame; }));
    pass(2);
  }
  // Finds the button by the picture of what the slot holds, so the slot must be filled and its
  // picture in sight.
  void pressHotkey(int slot) { press(byPicture(SkillModel::getIconById(Hotkeys::get(slot)))); }
};

TEST_F(Played, FromTheSkillWindowToASecretSkillAndAnotherMap) {
  enter({.level = 19, .silver = 25'000, .boundSilver = 0, .category = 2});
  open(EventType::OPEN_CLOSE_SKILL_VIEW);
  press("一键升级", beside("极玄冰刺"));
  // One step costs 10,000 here: the skill goes to level 2 and the silver from 25,000 to 15,000.
  EXPECT_EQ(learned(203)->cur_level, 2);
  EXPECT_EQ(myRole.silver, 15'000);
  // The slot is filled by hand as a player would do it; pressHotkey(3) below depends on it.
  dragOnto(*this, find(byKey("icon"), beside("极玄冰刺")), find(byKey("slot3")));
  ASSERT_EQ(Hotkeys::get(3), 203);
  close(EventType::OPEN_CLOSE_SKILL_VIEW);

  // A monster out of range.
  goToField(2, 400);
  touch(firstMonster().convertToWorldSpace({-20, 20}));  // on the side away from its neighbour
  const int mana = myRole.mp;
  pressHotkey(3);
  // Cooling shows that the cast was made. From 18,22 he has taken a single step to 19,22, so he
  // walks only until the target is in range.
  ASSERT_TRUE(until([] { return cools(203); }));
  EXPECT_EQ(getMyPlayer().lastCell, (MapCell{19, 22}));
  EXPECT_LT(myRole.mp, mana);
  EXPECT_TRUE(until(numberRises, 1));

  // Automatic fighting lays a fire wall, kills, picks up and patrols. The monsters live to see the wall.
  for (practice::Monster& monster : onServer().map->monsters) monster.info.hp *= 3;
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(until([] { return fireWalls() == 5; }));
  ASSERT_TRUE(until([&] { return onServer().map->monstersAlive() == 0; }, 90));
  // Dropped under his feet after the last monster is dead, so the money can only go by being
  // picked up.
  onServer().map->drop({.ismoney = 1, .num = 1, .money = 7}, getMyPlayer().lastCell);
  EXPECT_TRUE(until([&] {
    return std::ranges::none_of(onServer().map->drops, [](auto& drop) { return drop.second.ismoney > 0; });
  }));
  // Within three cells of 44,24 is far from the place of the fight, so he must have set out on
  // patrol. The walls have burnt out by then.
  EXPECT_TRUE(until([] { return getGridDistance(getMyPlayer().lastCell, {44, 24}) <= 3; }, 40));
  EXPECT_EQ(fireWalls(), 0);
  press(byKey("autoFightBtn"));

  server().command("level 20");
  EXPECT_TRUE(until([] { return sees("你学习了新的技能") && sees("极冰破碎"); }, 1));
  pass(5);

  open(EventType::OPEN_CLOSE_TEJI_VIEW);
  press("领 取");
  // The server command fulfils the mission that is running, and half a second lets the news reach
  // the window before the press. Each press must bring up the next number, from 1 of 5 to 5 of 5.
  for (int mission = 1; mission <= 5; ++mission) {
    ASSERT_TRUE(sees(fmt::format("秘技任务({}/5)", mission)));
    server().command("teji");
    pass(0.5);
    press("完 成");
  }
  press("激 活");
  EXPECT_TRUE(sees("激活成功") && learned(206));
  pass(4);
  close(EventType::OPEN_CLOSE_TEJI_VIEW);

  // Two exits, and a skill with a long cooldown at the end of the way.
  practice::sendTo(onServer(), 100003, {32, 62});
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100003; }));
  bool arrived = false;
  SkillModule::mapMove({100002, {89, 30}, [&] { arrived = true; }});
  ASSERT_TRUE(until([&] { return arrived; }, 60)) << "the way passes the exit that leads back";
  // Nothing sent has been forgotten since the test began, and the earlier moves were made by the
  // server, so the two requests are the two exits of this walk.
  EXPECT_EQ(sent<m_map_change_map_tos>().size(), 2u);
  // The cooldown is cleared on both sides, on the server by the command and in the client by a
  // cooling of zero. Otherwise one left from the automatic fight could hinder the cast or pass for
  // it.
  server().command("cooled");
  CoolingManager::startCooling(202, 0);
  SkillModule2::manualSkill(202);
  ASSERT_TRUE(until([] { return cools(202); }));

  // The client forgets; a new login brings it back.
  CoolingManager::startCooling(202, 0);
  // With the cooldown and the skills wiped from the client, level 2 of skill 203 and the cooling
  // of 202 can only come from the server after the new login.
  CombatSkills::getInstance().skill_list.clear();
  cutAndReconnect();
  ASSERT_TRUE(learned(203));
  EXPECT_EQ(learned(203)->cur_level, 2);
  EXPECT_TRUE(cools(202));
}

TEST_F(Played, UpgradingAllRaisesEachSkillByAStep) {
  enter({.level = 9, .silver = 45'000, .boundSilver = 0});
  open(EventType::OPEN_CLOSE_SKILL_VIEW);
  const int power = myRole.combat_power;
  press("全部升级");
  // The first press raises three skills for 30,000 and leaves 15,000. The second has enough for
  // one more at 10,000, so 5,000 remain, and the third finds too little for any.
  EXPECT_EQ(count("LV:2"), 3);
  EXPECT_EQ(myRole.silver, 15'000);
  pass(0.5);
  EXPECT_GT(myRole.combat_power, power);
  press("全部升级");
  EXPECT_EQ(count("LV:3"), 1);
  EXPECT_EQ(myRole.silver, 5'000);
  EXPECT_FALSE(SkillModel::getInstance().hasNotice());
  pass(0.5);
  press("全部升级");
  EXPECT_TRUE(sees("不足"));
  server().command("skills 7");  // a full list, as after a reconnection
  EXPECT_TRUE(comesToSee("LV:7", 1));
}

TEST_F(Played, ASecretMissionCountsWhatItsLinkLeadsTo) {
  enter({.veteran = true});
  open(EventType::OPEN_CLOSE_TEJI_VIEW);
  press("领 取");
  // The progress is read first and the next one expected, so the test does not depend on where the
  // mission starts.
  const int before = TejiModel::getInstance().getMissionInfo(1, 106)->progress;
  practice::did(onServer(), "challengedNearby");
  pass(0.2);
  EXPECT_TRUE(sees(fmt::format("挑战附近玩家8次({}/8)", before + 1)));
  // Three missions are finished so that the fourth is the current one. The message after the loop
  // then gives it an unfinished state, 10 of 100, in which the window offers the way to go.
  for (int mission = 1; mission <= 3; ++mission) {
    server().command("teji");
    pass(0.5);
    press("完 成");
  }
  pass(0.5);
  say(m_teji_skill_mission_info_toc{0, 106, 4, 0, 10, 100});
  press("前 往", beside("强化总等级"));
  EXPECT_TRUE(sees("强 化"));
  EXPECT_FALSE(sees("秘技任务"));
}

TEST_F(Played, ADoubleTouchUpgradesTwiceAndLeavesTheSecretSkillsOpen) {
  enter({.veteran = true});
  const auto touchTwice = [this](Ref<> button) {
    // The place is worked out once, before the first touch, as the button may have moved or gone
    // by the second.
    const Vec2 place = button->convertToWorldSpace({10, 10});
    touch(place);
    player::tapAgain(place);
    pass(0.5);
  };
  open(EventType::OPEN_CLOSE_SKILL_VIEW);
  touchTwice(find("一键升级", beside("剑刃")));
  touchTwice(find("全部升级"));
  // Two buttons touched twice make four requests; a swallowed second touch would leave fewer.
  EXPECT_EQ(sent<m_skill_upgrade_tos>().size(), 4u);

  press("秘\n技");
  touchTwice(find("领 取"));
  EXPECT_TRUE(sees("秘技任务(1/5)") && sees("前 往")) << "the reply puts that button under the finger";
}

TEST_F(Played, TheSideTabsLeadThroughTheFourWindowsOfSkills) {
  enter({.veteran = true});
  open(EventType::OPEN_CLOSE_SKILL_VIEW);
  for (const char* tab : {"内\n功", "绝\n招", "秘\n技", "技\n能"}) {
    press(tab);
    // A single close button means that the window before has gone and not just been covered.
    EXPECT_EQ(count(byPicture("#common/close1.png")), 1) << tab;
    EXPECT_EQ(sees("快捷键设置"), tab == std::string_view("技\n能")) << tab;
  }
}

TEST_F(Played, AContinuedAttackEndsQuietlyWithItsMap) {
  ASSERT_NO_FATAL_FAILURE(enterAContinuedAttack());
  practice::sendTo(onServer(), 100003, {32, 62});
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == 100003; }));
  // The requests of the old map are dropped, so any attack found below was made after the change.
  // Three seconds leave room for several further strokes.
  forgetSent();
  EXPECT_FALSE(comesToSee("没有攻击目标", 3));
  EXPECT_FALSE(SkillModule2::continuesAttack());
  EXPECT_TRUE(sent<m_fight_attack_tos>().empty());
}

TEST_F(Played, WhoIsRevivedInTownDoesNotRunBackToTheFight) {
  ASSERT_NO_FATAL_FAILURE(enterAContinuedAttack());
  server().command("die");
  pass(0.5);
  press("回城复活");
  pass(1);
  forgetSent();
  const MapCell town = getMyPlayer().lastCell;
  // The town must lie well away from the monster; otherwise a player who had run back could hardly
  // be told from one who stayed.
  ASSERT_GT(getGridDistance(town, firstMonster().gridPosition()), 8);
  pass(4);
  EXPECT_EQ(getMyPlayer().lastCell, town);
  EXPECT_TRUE(sent<m_fight_attack_tos>().empty());
}

TEST_F(Played, AutomaticFightingGoesOnAfterALostLine) {
  enter({.level = 60});
  press(byKey("autoFightBtn"));
  ASSERT_TRUE(until([&] { return !sent<m_fight_attack_tos>().empty(); }));
  cutAndReconnect();
  // Forgotten after the reconnection, so the attack awaited next cannot be one from before the
  // cut.
  forgetSent();
  EXPECT_TRUE(until([&] { return !sent<m_fight_attack_tos>().empty(); }));
}

TEST_F(Played, AMapStartsAutomaticFightingUnlessThePlayerHasLeftOrSwitchedItOff) {
  enter({.level = 60});
  // Every call opens a new instance of the timed map and moves the player into it. Whether that
  // counts as the next section or as another run depends on what he did in between.
  const auto beginSection = [this] {
    constexpr int timed = 640001;
    practice::sendTo(onServer(), practice::openInstance(onServer(), timed, 0, practice::From::anywhere));
  };
  const auto leave = [this] { practice::sendTo(onServer(), 100003, {32, 62}); };
  const auto fightsAfter = [this](double seconds) {
    pass(seconds);
    return BattleModule::isAutoFight;
  };
  beginSection();
  // The start is delayed: after 2.5 seconds the map has not yet begun the fight, which leaves time
  // to walk out on it.
  EXPECT_FALSE(fightsAfter(2.5));
  leave();
  EXPECT_FALSE(fightsAfter(4)) << "it was meant for the map before";
  beginSection();
  ASSERT_TRUE(until([] { return BattleModule::isAutoFight; }));
  press(byKey("autoFightBtn"));
  EXPECT_TRUE(fightsAfter(1)) << "the tap was meant to start it";
  // The first press came just as the fight had begun and left it on. This one, more than a second
  // later, does switch it off, and that choice has to last through the cut and into the next
  // section.
  press(byKey("autoFightBtn"));
  cutAndReconnect();
  EXPECT_FALSE(fightsAfter(4)) << "after a lost line";
  beginSection();
  EXPECT_FALSE(fightsAfter(4)) << "in the next section of the run";
  // Time outside ends the run. The button then answers each press at once, and it is left off, so
  // the fight that follows is started by the new run and not by the player.
  leave();
  pass(2);
  for (const bool on : {true, false}) {
    press(byKey("autoFightBtn"));
    EXPECT_EQ(BattleModule::isAutoFight, on);
  }
  beginSection();
  EXPECT_TRUE(fightsAfter(4)) << "in another run";

  const Vec2 ground = {300, 500};
  player::tap(ground);
  // The gap keeps the two taps apart, and yet together they must end the fight and count as the
  // player's own choice.
  pass(0.6);
  player::tapAgain(ground);
  beginSection();
  EXPECT_FALSE(fightsAfter(4)) << "two taps on the ground have ended it";
  // The visit to the farm wipes out that choice, so the section after it starts the fight again.
  onServer().ask(m_auto_hang_fb_enter_tos{.enter_type = 1});
  pass(3);
  beginSection();
  EXPECT_TRUE(fightsAfter(4)) << "after a while on the farm";
}

TEST_F(Played, AMapStartsNoFightWhileThePlayerWalks) {
  enter({.level = 60});
  goToField(1, 1e9);
  // Written only now, because goToField sets the value to 0. The event sent by hand makes the
  // client treat the map as newly entered under the changed row.
  const_cast<MapClientVoRow*>(gameconfig::mapClientVO[field])->isAutoFight = 2;
  dispatchEvent(EventType::CHANGED_MAP);
  pass(1.5);
  getMyPlayer().runToPoint(8, 22);
  pass(1);
  EXPECT_FALSE(BattleModule::isAutoFight);
  for (int taps = 0; taps < 8; ++taps) {
    // The taps fall in turn on two places, at 760 and 500 across, every 0.8 seconds. So he keeps
    // walking for over six seconds, longer than the map would otherwise wait.
    player::tapAgain({taps % 2 ? 500.f : 760.f, 400});
    pass(0.8);
    EXPECT_FALSE(BattleModule::isAutoFight) << "the next tap would end it";
  }
  EXPECT_TRUE(until([] { return BattleModule::isAutoFight; }, 8)) << "he stands idle";
}

TEST_F(Played, TheIdleStagesFightDoesNotGoOnBehindTheTitle) {
  enter({.level = 60});
  onServer().ask(m_auto_hang_fb_enter_tos{.enter_type = 1});
  ASSERT_TRUE(until([&] { return !sent<m_fight_attack_tos>().empty(); }));
  LoginController::returnToLogin();
  pass(1);
  // Both the fight and the player's figure must be gone, as nothing of the world may go on behind
  // the title.
  EXPECT_FALSE(BattleModule::isAutoFight);
  EXPECT_FALSE(justGetMyPlayer());
}

TEST_F(Played, ANewcomerFindsHisSkillsOnTheHotkeys) {
  enter({.level = 1, .category = 3});
  // The third slot is still empty, shown by 0. The skill learned by level 10, 304, must take this
  // slot and leave the first two alone.
  EXPECT_EQ(std::tuple(Hotkeys::get(1), Hotkeys::get(2), Hotkeys::get(3)), std::tuple(302, 303, 0));
  server().command("level 10");
  EXPECT_TRUE(until([] { return Hotkeys::get(3) == 304; }));
}

TEST_F(Played, ASummonedPetFollowsToAnotherMapAndFights) {
  enter({.level = 30, .category = 3});
  pressHotkey(1);
  ASSERT_TRUE(until([] { return getMyPlayer().myPet() != nullptr; }, 2));
  // The last argument is the pet, which the client counts among the monsters of the new map.
  goToField(1, 1e6, 1);
  ASSERT_TRUE(getMyPlayer().myPet());
  getMyPlayer().runToPoint(30, 26);
  pass(6);
  EXPECT_LE(getGridDistance(getMyPlayer().myPet()->lastCell, {30, 26}), 3);

  practice::Monster& foe = onServer().map->monsters.front();
  // Read on the server six seconds after the pet has come near: the monster's health is untouched.
  EXPECT_EQ(foe.info.hp, 1e6) << "it starts no fight";
  pressHotkey(2);
  ASSERT_TRUE(until([&] { return foe.info.hp < 1e6; }));
  // One point is left, so the next blow of any strength kills.
  foe.info.hp = 1;
  EXPECT_TRUE(until([&] { return onServer().map->monstersAlive() == 0; }, 5));
  // Two requests in the whole test, the summoning and the single stroke of the master, so the
  // killing blow was the pet's own.
  EXPECT_EQ(sent<m_fight_attack_tos>().size(), 2u);
  EXPECT_TRUE(until(numberRises, 1)) << "of the killing blow";
}

TEST_F(Played, HeroesAndTheWarGodStandBesideTheirMasterAndFight) {
  enter({.veteran = true});
  // The war god is entered in the server's stored list first, since the summons on the next line
  // names him by this number.
  onServer().kept<m_zhanshen_list_toc>().list = {{100001, 1, 5}};
  onServer().ask(m_zhanshen_summon_tos{1, 100001});
  goToField(1, 1e9, 1);
  std::vector<Figure*> followers;
  for (Player& hero : getAll<Player>())
    if (hero.isMine()) followers.push_back(&hero);
  for (Monster& god : getAll<Monster>())
    if (god.isMine()) followers.push_back(&god);
  // Two heroes, who are Player elements, and the war god, who is a Monster.
  ASSERT_EQ(followers.size(), 3u);

  press(byKey("autoFightBtn"));
  for (Figure* follower : followers) EXPECT_TRUE(until([&] { return follower->isFight(); }));
  onServer().ask(m_zhanshen_rest_tos{100001});
  pass(0.2);
  // Only the foe is left, so the war god has gone from the client too.
  EXPECT_EQ(getAll<Monster>().size(), 1u);
}

TEST_F(Played, HeroesFallToABossAndReturnWhenTheirCountdownEnds) {
  enter({.veteran = true});
  goToField(1, 1e12);
  practice::Monster& foe = onServer().map->monsters.front();
  // The monster keeps a pointer to its row, so the altered copy is static to outlive the test. The
  // row of the table stays as it was for the other monsters.
  static MonsterVoRow boss = *foe.row;
  boss.bossType = 1;
  boss.minAttack = boss.maxAttack = 1'000'000;
  foe.row = &boss;
  // Looks the hero up anew at every call, because his values change while the test waits.
  const auto hero = [] { return HeroList::getInstance().hero_list.at(1).fight; };
  press(byKey("autoFightBtn"));
  ASSERT_TRUE(until([&] { return hero().hp < hero().max_hp; }));
  ASSERT_TRUE(until([] { return heroesShown() == 0; }, 60));
  EXPECT_EQ(hero().hp, 0);
  // The master must still live, or the heroes could be missing on account of his death instead of
  // their own.
  EXPECT_FALSE(getMyPlayer().isDead);

  practice::sendTo(onServer(), 100003, {32, 62});
  pass(2);
  cutAndReconnect();
  EXPECT_EQ(heroesShown(), 0) << "neither another map nor a reconnection revives them";
  open(EventType::OPEN_CLOSE_ROLE_VIEW, {.data = RoleRequest{.roleIndex = 2}});
  EXPECT_TRUE(sees("复活倒计时"));
  // They come back without any press once the countdown is over, and at full health.
  ASSERT_TRUE(until([] { return heroesShown() == 2; }, 30));
  EXPECT_TRUE(until([] { return !sees("复活倒计时"); }, 2));
  EXPECT_EQ(hero().hp, hero().max_hp);
  for (const Player& one : getAll<Player>()) EXPECT_FALSE(one.isDead);
}

TEST_F(Played, HeroesStayAwayAfterTheirMastersDeathUntilTheyAreWantedAgain) {
  enter({.veteran = true, .gold = 100'000});
  goToField(1, 1e9);
  ASSERT_EQ(heroesShown(), 2);
  constexpr int heroesReturn = 80;  // a setting
  // Sent straight to the server, without the settings window. With 0 the heroes must stay away
  // although their master lives again; setting it to 1 is enough to bring both back.
  onServer().ask(m_system_config_change_tos{{{heroesReturn, 0}}});
  server().command("die");
  pass(1);
  onServer().ask(m_role2_relive_tos{2});
  pass(3);
  ASSERT_FALSE(getMyPlayer().isDead);
  EXPECT_EQ(heroesShown(), 0);
  onServer().ask(m_system_config_change_tos{{{heroesReturn, 1}}});
  pass(3);
  EXPECT_EQ(heroesShown(), 2);
}

// The parameter is the player's category, from 1 to 3.
struct PlayedByClass : Played, testing::WithParamInterface<int> {};

TEST_P(PlayedByClass, AutomaticFightingUsesEverySkill) {
  enter({.level = 60, .category = GetParam()});
  server().command("skills 1");
  pass(0.2);
  // The numbers of the skills follow from the class: class 2 gets 201 to 207 on slots 1 to 7.
  for (int slot = 1; slot <= 7; ++slot) Hotkeys::set(slot, GetParam() * 100 + slot);
  goToField(5, 1e6);
  dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  // A set, so a skill used again and again counts once. It is declared before the subscription
  // that fills it and therefore outlives it.
  std::set<int> confirmed;
  const auto hearing =
      EventType::SKILL_CD_START.listen([&](const SkillCdStart& start) { confirmed.insert(start.sid); });
  // For a look at every skill: FIGHT_PICTURES names a folder.
  if (const char* album = std::getenv("FIGHT_PICTURES"))
    for (int shot = 1; shot <= 7 && until([&] { return std::ssize(confirmed) >= shot; }); ++shot) {
      // Two pictures for each newly confirmed skill, about 0.2 and 0.65 seconds after it was
      // noticed, to catch an early and a late moment of its effect.
      pass(0.2);
      save(fmt::format("{}/fight{}-{}a.png", album, GetParam(), shot));
      pass(0.45);
      save(fmt::format("{}/fight{}-{}b.png", album, GetParam(), shot));
    }
  EXPECT_TRUE(until([&] { return confirmed.size() == 7; }));
}

TEST_P(PlayedByClass, TheFirstArtifactBringsTheCombinedSkill) {
  enter({.level = 60, .category = GetParam()});
  const int combined = SkillModule::hejiSkillOf(GetParam());
  EXPECT_FALSE(learned(combined));
  server().command("artifacts 1");
  goToField(3, 1e6);
  pass(5);
  touch(firstMonster().convertToWorldSpace({0, 20}));
  press(byKey("hejiBtn"));
  // The check for the learned skill stands first, because cools follows its pointer.
  ASSERT_TRUE(learned(combined) && until([&] { return cools(combined); }));
  EXPECT_TRUE(comesToSee(byPicture("#hwn/heji_piao.png"), 1));
}
INSTANTIATE_TEST_SUITE_P(Classes, PlayedByClass, testing::Values(1, 2, 3));

TEST_F(Played, TheTravelHintOffersToFlyWhereDormantFeaturesAreAwake) {
  enter({.dormant = true});
  const MapCell here = getMyPlayer().lastCell;
  // The goal is four cells away on the same map, so no exit is involved and the hint comes from
  // showFly alone.
  SkillModule::mapMove({.mapId = GameGlobal.map.mapId, .to = {here.tx + 4, here.ty}, .showFly = true});
  pass(0.3);
  EXPECT_TRUE(sees(byPicture("#common/ffcs.png")));
  // Three seconds later the offer must have gone by itself, without a press.
  pass(3);
  EXPECT_FALSE(sees(byPicture("#common/ffcs.png")));
}

}  // namespace
