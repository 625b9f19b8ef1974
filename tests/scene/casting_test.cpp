/*
 * Casts skills by hotkey, by touch, by hand and in automatic order, and compares what is sent.
 * Most tests make my player ready in a class, teach him skills, place targets, cast and read
 * attacks(), which writes 201>5 for a target id and 204@54,100 for a cell, and starts afresh after
 * each reading; 7001 is my player himself. Cooldowns are mostly crossed by moving now, while walks
 * and repeated attacks need pass. Casts that follow too closely are not sent, so the steps between
 * them matter.
 */
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/combat/approach.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/drops.h"
#include "tests/scene/fight_scene.h"

namespace {

using namespace ElementsManager;
using namespace SkillModule2;
using BattleModule::toFight;
using SkillModule::learned;

class Casting : public FightScene {};

TEST_F(Casting, TheCommonCooldownSpacesAllAttacks) {
  standReady(2);
  learn({201, 202, 204});
  Monster& foe = addMonster(5, 53, 101);
  toFight(*learned(201), &foe, MapCell{1, 1});
  // Too early after 201, so nothing is sent, but the skill is noted as the last that failed. The
  // cooldown lasts 980 ms: after 979 it still holds.
  toFight(*learned(204), &foe);
  EXPECT_EQ(attacks(), "201>5 ");
  EXPECT_EQ(lastFailedSkillid, 204);

  now += 979;
  EXPECT_TRUE(BattleModule::isInCommonCool());
  now += 1;
  toFight(*learned(202), &foe);
  EXPECT_EQ(attacks(), "202>7001 ") << "a skill without a range is cast on myself";

  now += 100;
  say(m_fight_error_toc{.target_type = TYPE_MONSTER, .target_id = 5, .target_tx = 55, .target_ty = 102});
  EXPECT_EQ(foe.lastCell, (MapCell{55, 102}));
  now += 79;
  EXPECT_TRUE(BattleModule::isInCommonCool());
  // With this step 180 ms have passed since 202 was cast; the 800 given back make up the 980.
  now += 1;
  toFight(*learned(204), nullptr, MapCell{54, 100});
  EXPECT_EQ(attacks(), "204@54,100 ") << "a refusal gives 800 ms back";
  // Attack speed shortens the cooldown: 980 leaves nothing of it, although 204 was cast at this
  // very moment.
  mainRole.attack_speed = 980;
  EXPECT_FALSE(BattleModule::isInCommonCool());
}

TEST_F(Casting, ARefusalIsToldAsTextAndMayEndTheAttack) {
  standReady();
  startContinueTimer();
  say(m_fight_error_toc{.reason_code = 7777777, .reason = "<b>太远"});
  EXPECT_TRUE(shown("<b>太远"));
  EXPECT_TRUE(continuesAttack());
  pass(2.9);
  // Other words under the same code are still held back after 2.9 s and are shown after 3.1 s.
  say(m_fight_error_toc{.reason_code = 7777777, .reason = "又来"});
  EXPECT_FALSE(shown("又来")) << "attacking on would tell it four times a second";
  pass(0.2);
  say(m_fight_error_toc{.reason_code = 7777777, .reason = "又来"});
  EXPECT_TRUE(shown("又来"));
  startContinueTimer();
  say(m_fight_error_toc{.reason_code = 19419});
  EXPECT_FALSE(continuesAttack());

  constexpr int isProtected = 19412;
  auto pet = monster(7, 50, 103);
  pet.monster_type = Monster::pet;
  pet.roleid = 9;
  add(make<Player>(role(9, 51, 103)));
  lockedTarget = add(make<Monster>(pet))->ref();
  startContinueTimer();
  say(m_fight_error_toc{.target_type = TYPE_PLAYER, .target_id = 9, .reason_code = isProtected});
  EXPECT_TRUE(continuesAttack()) << "that passes";
  // The same code is judged by its target: for the player the attack went on, for his pet it stops
  // and the lock is released.
  say(m_fight_error_toc{.target_type = TYPE_MONSTER, .target_id = 7, .reason_code = isProtected});
  EXPECT_FALSE(continuesAttack() || getLockTarget()) << "a stranger's pet can never be hurt";
}

TEST_F(Casting, AHotkeySaysWhyNot) {
  standReady(2);
  learn({201, 207});
  Player& other = *add(make<Player>(role(9, 58, 101)));
  // The cases build on each other, so their order matters: the player selected in the third stays
  // selected, and he leaves the safe area one case after me. Missing mana is told although the
  // mode still forbids him as a target.
  const struct {
    std::function<void()> arrange;
    int skill;
    const char* tip;
  } cases[] = {
      {[] {}, 203, "无效技能"},
      {[] {}, 201, "没有攻击目标"},
      {[&] { setSelectElement(&other); }, 201, "安全区内无法攻击"},
      {[] { getMyPlayer().changePosition(66, 101); }, 201, "不可攻击安全区目标"},
      {[&] { other.changePosition(67, 101); }, 201, "当前模式不能攻击该玩家"},
      {[] { mainRole.mp = 49; }, 207, "魔法值不够"},
      {[] { DataGlobal.isCouldNotFight = true; }, 201, "当前无法攻击"},
  };
  for (const auto& one : cases) {
    one.arrange();
    EXPECT_FALSE(manualSkill(one.skill));
    EXPECT_TRUE(shown(one.tip)) << one.tip;
  }
  EXPECT_EQ(attacks(), "");
  EXPECT_FALSE(isSendSkillByMapId(MapId::guardDungeon));
  EXPECT_TRUE(isSendSkillByMapId(-1));
}

TEST_F(Casting, SkillsWithoutATargetGoAheadOrToTheTouchedCell) {
  standReady(2).stand(2);
  learn({204, 14101});
  EXPECT_TRUE(manualSkill(204));
  pass(1);
  // A touched cell does nothing until a skill is selected. Then 204 goes to that cell instead of
  // the one ahead, 51,101.
  EXPECT_FALSE(manualSkill2({44, 99}));
  setSelectSkillid(204);
  EXPECT_TRUE(manualSkill2({44, 99}));
  pass(1);
  setSelectElement(&addMonster(5, 53, 101));
  EXPECT_TRUE(manualSkill(14101));
  EXPECT_EQ(attacks(), "204@51,101 204@44,99 14101>7001 ");
}

TEST_F(Casting, AWarriorWalksUpAndAttacksOnUntilTheFoeIsDead) {
  MyPlayer& player = standReady();
  learn({101});
  Monster& foe = addMonster(5, 55, 101);
  EXPECT_TRUE(manualSkill(101));
  // Five cells are too far for 101, so the press only starts the walk.
  EXPECT_EQ(attacks(), "");
  pass(2.5);
  EXPECT_EQ(getGridDistance(player.lastCell, foe.lastCell), 1);
  EXPECT_EQ(attacks(), "101>5 101>5 ");
  foe.die();
  pass(2);
  EXPECT_EQ(attacks(), "");
  EXPECT_FALSE(continuesAttack());
}

TEST_F(Casting, WhoeverAttacksOnPicksUpFirstWhatHeIsSentTo) {
  standReady();
  learn({101});
  addMonster(5, 51, 101);
  SkillModule2::randomAttack(getElement(TYPE_MONSTER, 5));
  pass(0.2);
  ASSERT_TRUE(SkillModule2::continuesAttack());
  add(make<Drops>(p_map_dropthing{.id = 9, .ismoney = 1, .money = 5, .pos = at(47, 101)}));
  SceneModule::toPickDrop(*alreadyHave<Drops>(9), true);
  pass(3);
  EXPECT_EQ(asked<m_map_dropthing_pick_tos>().size(), 1);
  EXPECT_TRUE(SkillModule2::continuesAttack());
}

TEST_F(Casting, ASkillPressedOnTheWayElsewhereTurnsMyPlayerRound) {
  MyPlayer& player = standReady(2);
  learn({201});
  setSelectElement(&addMonster(5, 59, 101));
  EXPECT_TRUE(manualSkill(201));
  pass(0.5);
  player.runToPoint(44, 101);  // a finger leads him away
  pass(0.5);
  EXPECT_TRUE(manualSkill(201));
  pass(4);
  // More blows may follow within the 4 s, so only the first is compared.
  EXPECT_TRUE(attacks().starts_with("201>5 "));
}

TEST_F(Casting, WhatIsMineIsSparedAndWhoeverHasLeftTheScreenIsLetGo) {
  MyPlayer& player = standReady(2);
  learn({201});
  auto hero = role(9, 51, 101);
  hero.actor_type = TYPE_HERO;
  hero.master_actor_id = me;
  auto pet = monster(7, 50, 103);
  pet.monster_type = Monster::pet;
  pet.roleid = me;
  addMonster(5, 53, 101);
  for (Element* mine :
       {static_cast<Element*>(add(make<Player>(hero))), static_cast<Element*>(add(make<Monster>(pet)))}) {
    setSelectElement(mine);
    randomAttack();
    EXPECT_EQ(attacks(), "201>5 ");
    // Stops the repeated attack, which could strike again during the pause.
    clearContinueTimer();
    pass(1);
  }

  addMonster(6, 32, 62);
  lockedTarget = alreadyHave<Monster>(5)->ref();
  player.changePosition(30, 62);
  // Monster 5 is still locked but far away now, so the skill goes to 6, two cells off.
  EXPECT_TRUE(manualSkill(201));
  EXPECT_EQ(attacks(), "201>6 ");
  EXPECT_FALSE(getLockTarget());
}

TEST_F(Casting, WhoeverHasBecomeAnAllyIsLetGo) {
  standReady(2);
  learn({201});
  addMonster(5, 53, 101);
  Monster& ally = addMonster(6, 51, 101);
  setSelectElement(&ally);
  mainRole.pk_mode = PK_BATTLE;
  mainRole.battle_team = ally.mdata.battle_team = 1;
  randomAttack();
  EXPECT_EQ(attacks(), "201>5 ");
}

TEST_F(Casting, WhereASkillIsCastFrom) {
  MyPlayer& player = standReady();
  player.stand(0);
  // Gives the cell to walk to, marked with ! for a special approach, or nothing if he can cast
  // from 50,101. The monster is removed each time, which frees id 5.
  const auto from = [&](int range, int area, int tx, int ty) {
    const auto approach =
        checkDistance({.distance = range, .target_effect_area = area}, player, addMonster(5, tx, ty));
    remove<Monster>(5);
    return approach
               ? fmt::format("{},{}{}", approach->cell.tx, approach->cell.ty, approach->isSpecial ? "!" : "")
               : "";
  };
  EXPECT_EQ(from(3, 1, 53, 103), "");
  // Distance is the larger of the two offsets: 3,2 is within range 3, while 4,2 is not.
  EXPECT_EQ(from(3, 1, 54, 103), "54,103");
  EXPECT_EQ(from(3, 1, 50, 101), "50,102!") << "off the target's own cell";
  EXPECT_EQ(from(2, 60001, 52, 103), "");
  // The offset 2,1 is neither straight nor diagonal; from 51,102 it becomes 1,0. The target before
  // needed no step, since 2,2 is diagonal.
  EXPECT_EQ(from(2, 60001, 52, 102), "51,102!") << "onto a line";
  EXPECT_EQ(from(0, 1, 56, 101), "") << "cast on myself";
}

TEST_F(Casting, TheOrderOfAutomaticSkills) {
  standReady(2);
  learn({201, 203, 205, 207, 8201});
  setSelectElement(&addMonster(5, 52, 101));
  learned(205)->opened = false;
  const auto next = [&] {
    now += 1000;
    continueAttack();
    return attacks();
  };
  // 205 is switched off and 8201 is not the heji_skill yet, so the turn goes 201, 203, 207 and
  // starts over.
  for (const char* expected : {"201>5 ", "203>5 ", "207>5 ", "201>5 "}) EXPECT_EQ(next(), expected);

  // Refused now but kept as the next skill to cast. Afterwards the turn goes on behind 201,
  // passing over 203 while that cools.
  EXPECT_FALSE(manualSkill(205)) << "within the common cooldown";
  EXPECT_EQ(next(), "205>5 ") << "pressed by hand, although it is switched off";
  CoolingManager::startCooling(203, 60'000);
  EXPECT_EQ(next(), "207>5 ");

  heji_skill = 8201;
  for (const int automatic : {0, 1}) {
    corePorts.getSetting = [=](std::string_view) { return automatic; };
    EXPECT_EQ(next(), automatic ? "8201>5 " : "201>5 ");
  }
  corePorts.getSetting = defaultSetting;
}

TEST_F(Casting, TheManualAttackOfEachClass) {
  const struct {
    int category, skill;
    const char *alone, *notice, *withFoe;
  } cases[] = {
      {1, 101, "101@50,102 ", "", "101>5 "},    {1, 105, "105>7001 ", "", "105>7001 "},
      {1, 106, "", "该技能不可空放", "106>5 "}, {1, 102, "", "关闭裂地斩", ""},
      {2, 201, "201@50,105 ", "", "201>5 "},    {2, 203, "203>7001 ", "", "203>7001 "},
      {2, 207, "", "该技能不能空放", "207>5 "}, {3, 301, "301@50,105 ", "", "301@50,105 "},
      {3, 305, "305@50,105 ", "", "305>5 "},    {3, 1008, "1008>7001 ", "", "1008>7001 "},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.skill);
    CombatSkills::getInstance().skill_list.clear();
    standReady(one.category);
    learn({one.skill});
    // The first round has no monster, the second has monster 5. Without a target the blow lands
    // ahead of him, 101 one cell away at 50,102 and 201 four cells away at 50,105.
    for (const char* expected : {one.alone, one.withFoe}) {
      now += 1000;
      SkillModule::manualToAttack(one.skill);
      EXPECT_EQ(attacks(), expected);
      addMonster(getAll<Monster>().empty() ? 5 : 6, 51, 101);
    }
    EXPECT_TRUE(!*one.notice || shown(one.notice));
  }
}

TEST_F(Casting, TheManualAttackKeepsAtItsTargetAndSparesPlayersInPeace) {
  standReady();
  learn({101, 104, 107});
  SkillModule::manualAttack(*add(make<Player>(role(9, 51, 100))));
  EXPECT_TRUE(shown("和平模式不允许攻击其他玩家"));
  pass(0.2);
  EXPECT_FALSE(SkillModule::continuesAttack());

  Monster& foe = addMonster(5, 51, 101);
  SkillModule::manualAttack(foe);
  SkillModule::manualToAttack1(104);
  // At 980 ms apart three blows fit into 2.3 s.
  pass(2.3);
  EXPECT_EQ(attacks(), "101>5 104>5 107>5 ") << "the chosen skill, then the strike that is switched on";
  foe.die();
  pass(1.2);
  EXPECT_FALSE(SkillModule::continuesAttack());
}

TEST_F(Casting, TheClassOrdersOfTheManualAttack) {
  const auto next = [&](Monster& foe) {
    now += 1000;
    SkillModule::attack(foe);
    return attacks();
  };
  standReady(2);
  BattleModule::isAutoFight = true;
  learn({201, 202, 203});
  Monster& foe = addMonster(5, 51, 101);
  EXPECT_EQ(next(foe), "202>7001 ");
  // Without a buff of type 115 he cast 202 on himself; with it he attacks. Once a second monster
  // is near, 203 goes to that one, although foe is passed in.
  getMyPlayer().buffs.addNewBuff({.buff_id = 20200, .buff_type = 115});
  EXPECT_EQ(next(foe), "201>5 ");
  addMonster(6, 49, 101);
  EXPECT_EQ(next(foe), "203>6 ") << "in a crowd";

  // Only the class changes, the monsters stay. Without a pet of his own he casts 302 on himself;
  // with one he attacks.
  DataGlobal.myCategory = 3;
  learn({301, 302});
  EXPECT_EQ(next(foe), "302>7001 ");
  auto pet = monster(7, 50, 103);
  pet.monster_type = Monster::pet;
  pet.roleid = me;
  add(make<Monster>(pet));
  EXPECT_EQ(next(foe), "301>5 ");
}

}  // namespace
