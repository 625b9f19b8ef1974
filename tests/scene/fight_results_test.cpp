/*
 * Feeds the server's fight messages to a scene of one player, three monsters and a stranger, and
 * checks what follows: health, rising numbers, effects, positions and traps. A test builds a
 * message with blow() and onMonster(), hands it in with say(), lets time run with pass() or
 * numbersRising(), and reads the scene back. Numbers and effects come out over time, so the order
 * of these calls and the seconds between them are part of what is tested. numbersRising() also
 * removes the numbers it reads, so a later look finds new ones only.
 */
#include "gamecore/config/tables/m_skill_effect_vo2.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/trap.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/skill_effects.h"
#include "gamecore/scene/elements/others_ele.h"
#include "gamecore/scene/scene_show_mod.h"
#include "tests/scene/fight_scene.h"

namespace {

using namespace ElementsManager;

class FightResults : public FightScene {
 protected:
  static constexpr ElementId stranger = 20;

  FightResults() {
    standReady();
    learn({101, 103, 1106, 1107, 201});
    // They stand one below the other in column 52, at rows 100, 101 and 102.
    for (const int id : {1, 2, 3}) addMonster(id, 52, 99 + id);
    add(make<Player>(role(stranger, 48, 101)));
  }

  // The cell (55, 101) differs from where the monsters stand, which shows whether a result moves
  // its target.
  static p_attack_result onMonster(int id, int type, double value, double hp = 10) {
    return {static_cast<double>(id), TYPE_MONSTER, 55, 101, hp, 0, static_cast<std::uint8_t>(type), value};
  }
  // The target is monster 2 whatever the results say; tests that need none set dest_id to 0.
  static m_fight_attack_toc blow(ElementId by, int skill, std::vector<p_attack_result> results) {
    return {.return_self = by == me,
            .skillid = static_cast<std::int16_t>(skill),
            .src_id = static_cast<double>(by),
            .src_type = TYPE_PLAYER,
            .src_tx = 48,
            .src_ty = 101,
            .dest_id = 2,
            .dest_type = TYPE_MONSTER,
            .result = std::move(results)};
  }
  static double hpOf(int monster) { return alreadyHave<Monster>(monster)->mdata.hp; }

  /// The effects that play now, by name.
  static std::string effects(Node& from = SceneView::getInstance()) {
    std::string names;
    const auto* view = dynamic_cast<AnimationView*>(&from);
    // Views inside an Animations are the parts of a body, not effects, and are passed over.
    if (view && !dynamic_cast<Animations*>(from.getParent()) && view->action() != "turn")
      names = view->action() + " ";
    // Stops at elements that are not figures, such as burning traps, so their own animations do
    // not count.
    if (dynamic_cast<Element*>(&from) && !dynamic_cast<Figure*>(&from)) return "";
    for (std::size_t i = 0; i < from.getChildrenCount(); ++i) names += effects(from.childAt(i));
    return names;
  }
};

TEST_F(FightResults, NumbersByWhoStruckAndHow) {
  // My 103 shows its numbers last result first, while 1106 keeps their order. Of the stranger's
  // three results only the second is expected, which is both the type 32 hit and the one on the
  // blow's target. A result on monster 99, who is not on the map, is passed over without stopping
  // the others.
  const struct {
    ElementId by;
    int skill;
    std::vector<p_attack_result> results;
    const char* numbers;
  } cases[] = {
      {me, 103, {onMonster(1, 0, 11), onMonster(2, 32, 22), onMonster(3, 1, 0)}, "shanbi baoji-22 -11 "},
      {me, 101, {onMonster(1, 3, 7), onMonster(2, 77, 8), onMonster(3, 4, 0)}, "-8 -7 "},
      {stranger, 103, {onMonster(1, 0, 11), onMonster(2, 32, 22), onMonster(3, 64, 33)}, "baoji-22 "},
      {me, 1106, {onMonster(1, 0, 1), onMonster(2, 0, 2), onMonster(3, 0, 3)}, "-1 -2 -3 "},
      {me, 1106, {onMonster(1, 0, 4)}, "-4 "},
      {me, 102, {onMonster(1, 0, 5)}, ""},  // not learned
      {stranger, 2041, {onMonster(1, 2, 6), onMonster(99, 2, 7)}, "-6 "},
  };
  for (const auto& one : cases) {
    say(blow(one.by, one.skill, one.results));
    // 1.5 seconds let the numbers of one case run out before the next begins.
    EXPECT_EQ(numbersRising(1.5), one.numbers) << one.skill;
  }
}

TEST_F(FightResults, EveryResultChangesHealth) {
  say(blow(me, 101, {onMonster(1, 35, 0, 70), onMonster(2, 0, 9, 60), onMonster(3, 1, 0, 5)}));
  EXPECT_EQ(numbersRising(1), "麻痹 shanbi -9 ");
  // The dodge carried a health of 5, yet monster 3 keeps its 80.
  EXPECT_EQ(std::tuple(hpOf(1), hpOf(2), hpOf(3)), std::tuple(70, 60, 80))
      << "also behind a status; not by a dodge";

  say(blow(me, 1107, {onMonster(1, 0, 30, 40), onMonster(2, 0, 40, 20)}));
  EXPECT_EQ(numbersRising(1), "-30 ") << "one number stands for this skill";
  EXPECT_EQ(hpOf(2), 20);

  say(blow(999, 101, {{me, TYPE_PLAYER, 50, 101, 123, 4, 0, 777}}));
  EXPECT_EQ(std::pair(myRole.hp, myRole.neigong), std::pair(123, 4))
      << "by somebody who has not appeared yet";
  EXPECT_EQ(numbersRising(1), "-777 ");

  // Type 8 moves its target: monster 1 goes from column 52 to the cell in the result.
  say(blow(me, 101, {onMonster(1, 8, 0)}));
  EXPECT_EQ(alreadyHave<Monster>(1)->lastCell, (MapCell{55, 101}));
}

TEST_F(FightResults, WaitingNumbersAreBoundedAndEndWithMonsterAndMap) {
  say(blow(me, 101, {onMonster(1, 0, 5)}));
  // Far more results than may wait, and all after mine, so a plain queue would bring my number
  // last or lose it.
  for (int i = 0; i < 500; ++i) say(blow(stranger, 2041, {onMonster(2, 2, 1)}));
  EXPECT_LE(BattleModule::hurtNumbersWaiting(), BattleModule::mostHurtNumbers);
  EXPECT_NE(numbersRising(0.6).find("-5 "), std::string::npos) << "mine is not drowned";
  // With the monster its waiting numbers go too, although hundreds were sent.
  say(m_monster_dead_toc{.monsterid = 2});
  EXPECT_EQ(numbersRising(1), "");

  say(blow(me, 103, {onMonster(1, 0, 5), onMonster(3, 0, 6)}));
  pass(1 / 60.0);
  // Entering the map again drops what was still to rise.
  standReady();
  EXPECT_EQ(numbersRising(1.5), "");
}

TEST_F(FightResults, MyKillingBlowKeepsItsNumber) {
  say(blow(me, 103, {onMonster(1, 0, 4), onMonster(1, 0, 5), onMonster(2, 0, 6), onMonster(2, 0, 7)}));
  say(m_monster_dead_toc{.monsterid = 1});
  // Of the two numbers on the dead monster the last, 5, is kept and 4 is dropped; those on monster
  // 2 are untouched.
  EXPECT_EQ(numbersRising(1), "-7 -6 -5 ");
}

TEST_F(FightResults, BuffsOfMineAndOnMeAndRage) {
  const auto buff = [&](double actor, int type, int source) {
    say(m_fight_buff_effect_toc{
        actor, static_cast<std::uint8_t>(type), 50, source, TYPE_PLAYER, {{2, 12, 208}}});
    return numbersRising();
  };
  EXPECT_EQ(buff(1, TYPE_MONSTER, me), "-12 ");
  EXPECT_EQ(buff(me, TYPE_PLAYER, stranger), "-12 ");
  EXPECT_EQ(buff(1, TYPE_MONSTER, stranger), "");

  say(m_role2_fight_change_toc{me, {{2, 9}, {1, 40}, {1, 50}}});
  say(m_role2_fight_change_toc{stranger, {{1, 99}}});
  // The first entry of kind 1 counts, so 40 and not 50; kind 2 and the stranger's message leave my
  // value alone.
  EXPECT_EQ(myRole.nuqi, 40);
}

TEST_F(FightResults, EffectsFollowTheSkillTheDirectionAndTheSetting) {
  say(blow(me, 201, {}));
  EXPECT_TRUE(CoolingManager::isCoolingByName("skill201"));
  EXPECT_EQ(getMyPlayer().mc->currentAction(), AnimationManager::ACTION_MAGIC);
  // The spell plays in three stages: at the caster at once, in flight after 0.2 seconds, and at
  // the target after 0.4.
  EXPECT_EQ(effects(), "ziji200 ");
  pass(0.2);
  EXPECT_EQ(effects(), "dandao201 ziji200 ");
  pass(0.2);
  EXPECT_EQ(effects(), "duifang201 ziji200 ");
  pass(1);

  auto westward = blow(stranger, 103, {});
  // Without a target the message's direction has to decide; direction 6 uses the pictures numbered
  // 2.
  westward.dest_id = 0;
  westward.dir = 6;
  say(westward);
  EXPECT_EQ(effects(), "ziji103_2 ");
  pass(1);
  westward.dir = 200;
  say(westward);
  EXPECT_EQ(effects(), "ziji103_2 ") << "no direction: he strikes where he looks";
  pass(1);

  say(blow(stranger, 101, {onMonster(2, 37, 500)}));
  EXPECT_EQ(effects(), "duifang9101 ");
  pass(2);
  SceneShowMod::isShowSkillEffect = false;
  say(blow(stranger, 103, {}));
  EXPECT_EQ(effects(), "");
  say(blow(me, 103, {}));
  EXPECT_NE(effects(), "") << "my own are always seen";
  // The setting is static and would otherwise stay off for the tests that follow.
  SceneShowMod::isShowSkillEffect = true;
}

TEST_F(FightResults, OthersAreSnappedToTheirCellsExceptByACharge) {
  // The message puts the stranger at column 45 while he stands at 48. After 204 he is moved there;
  // 104 is the charge and leaves him at 48.
  for (const auto& [skill, column] : {std::pair{104, 48}, {204, 45}}) {
    auto reply = blow(stranger, skill, {});
    reply.src_tx = 45;
    say(reply);
    EXPECT_EQ(alreadyHave<Player>(stranger)->lastCell.tx, column) << skill;
  }
}

TEST_F(FightResults, EffectsOfMonstersByTheirRows) {
  const auto play = [&](int skill, MSkillEffectVo2Row row) {
    // Lets the effects of the call before run out, so that effects() names only the new ones.
    pass(2);
    const Monster &from = *alreadyHave<Monster>(1), &to = *alreadyHave<Monster>(3);
    // The row and this array live only until play returns, while a ball is still flying
    // afterwards.
    const MSkillEffectVo2Row* rows[] = {&row};
    BattleModule::playMonsterEffects({skill, from.ref(), to.ref(), from.getPosition(), to.getPosition(), 6},
                                     rows, std::vector{42.0});
    return effects();
  };
  EXPECT_EQ(play(401, {.needDir = true, .effect = "skill103_"}), "skill103_2 ");
  // Two offsets in multiPos give three effects.
  EXPECT_EQ(
      play(401,
           {.effect = "skill304", .effect_action = "x", .effOnTarget = true, .multiPos = "{{9,-9},{0,9}}"}),
      "x x x ");
  EXPECT_EQ(play(411, {.needBall = true}), "firedandao ");
  // The number and the hit effect wait for the ball to arrive.
  EXPECT_EQ(numbersRising(0.5), "42 ");
  EXPECT_EQ(effects(), "firejizhong ");
}

TEST_F(FightResults, TrapsLandAfterTheSpellUnlessTheyHaveEnded) {
  const auto lay = [&](int id, int type = 1, std::uint8_t column = 66) {
    say(m_trap_enter_toc{{.trap_id = id, .trap_type = type, .trap_tx = column, .trap_ty = 101}});
  };
  const auto burning = [] {
    std::string ids;
    // A trapType of 0 marks the elements that are not traps.
    for (const OthersEle& one : getAll<OthersEle>())
      if (one.trapType) ids += fmt::format("{} ", one.id);
    return ids;
  };
  lay(7), lay(8), lay(9, 9999);
  lay(11, 1, 53);  // no fire burns on safe ground
  // The fire starts between 0.3 and 0.6 seconds after the message. Trap 8 ends within that time
  // and never burns; 9 has a type that gives no fire.
  pass(0.3);
  EXPECT_EQ(burning(), "");
  say(m_trap_quit_toc{8});
  pass(0.3);
  EXPECT_EQ(burning(), "7 ");
  say(m_trap_quit_toc{7});
  lay(10);
  standReady();
  pass(1);
  EXPECT_EQ(burning(), "") << "the last was laid on the map before";
}

}  // namespace
