/*
 * Plays three equipment systems through their windows and compares the screen with the models.
 * Commands to the practice server supply grade, score and items, and the pass after them gives the
 * client time to take the news in. Where a case is hard to reach by play, a test writes to
 * mainRole or speaks as the server with say. All three suites are aliases of one fixture, so they
 * share its helpers.
 */
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_model.h"
#include "gamecore/modules/forge/suit/suit_events.h"
#include "gamecore/modules/forge/suit/suit_model.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/forge/thunder/thunder_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/provisional/forge.h"
#include "gamecore/stores/hero_list.h"
#include "tests/modules/forge/forge_test.h"
#include "tests/support/player.h"

namespace {

using Myth = ForgeTest;

TEST_F(Myth, AnItemIsRecycledAndAHerosPieceComposedAndUpgraded) {
  enter({.veteran = true});
  withoutQuickUse();
  gain(1011503);
  EXPECT_TRUE(ShenzhuangModel::getInstance().hasNotice());
  const int before = ShenzhuangModel::getScore();
  open(OPEN_CLOSE_SHENZHUANG_VIEW);
  press("获得碎片");
  press("分 解");
  EXPECT_GT(ShenzhuangModel::getScore(), before);
  EXPECT_TRUE(sees("暂无可分解的神话装备"));
  close(OPEN_CLOSE_SHENZHUANG_DIVIDE);
  EXPECT_FALSE(hasRedPoint("获得碎片"));

  command("grade 9");
  command("score 31 200000");
  pass(4);
  press("幻\n术\n师");
  EXPECT_TRUE(sees(HeroList::getInstance().hero_list.at(1).base.hero_name));
  press(byKey("slot8"));
  press("合 成");
  // The piece at position 2108 is of kind 2107: position and kind are different numbers, and the
  // table row is found by the item that is worn, not by the slot.
  const EquipShenRow& made = *gameconfig::equip_shen[wornAt(2108, 2)];
  EXPECT_EQ(std::tuple(made.kind, made.category_limit, made.gradeNeed), std::tuple(2107, 2, 9));

  command("grade 11");
  pass(4);
  // Read after composing, so that the difference below is the price of the upgrade alone. That
  // price stands in the row of the piece being upgraded, not in the row of the one it becomes.
  const int left = ShenzhuangModel::getScore();
  EXPECT_TRUE(sees(fmt::format("{}/{}", left, made.upgrade_consume_score))) << "the last upgrade isn't free";
  press("升 级");
  EXPECT_EQ(ShenzhuangModel::getScore(), left - made.upgrade_consume_score);
  EXPECT_TRUE(sees("已满级"));
  EXPECT_TRUE(isGrey("升 级"));
}

TEST_F(Myth, ItsRedPointWaitsUntilItIsOpen) {
  enterAtGrade(1);
  gain(1011503);
  EXPECT_FALSE(ShenzhuangModel::getInstance().hasNotice());
  command("grade 2");
  EXPECT_TRUE(ShenzhuangModel::getInstance().hasNotice());
}

TEST_F(Myth, ADoubleTouchDoesNotRecycleTheItemThatMovesUp) {
  enter({.veteran = true});
  withoutQuickUse();
  gain(1011503);
  gain(1011504);
  open(OPEN_CLOSE_SHENZHUANG_DIVIDE);
  // The spot is measured once, before the first tap. Recycling one item moves the other up under
  // the same spot, where the second tap lands 0.2 later; looking the button up again would lose
  // that case.
  const auto button = player::boundsOf(*find("分 解")).center();
  player::tap(button);
  pass(0.2);
  player::tapAgain(button);
  pass(0.5);
  // The sum is used because it doesn't matter which of the two went first, only that one is left.
  EXPECT_EQ(owned(1011503) + owned(1011504), 1);
}

TEST_F(Myth, ThePieceToComposeFollowsLevelAndGrade) {
  enter();
  open(OPEN_CLOSE_SHENZHUANG_VIEW);
  EXPECT_TRUE(sees("转生等级未达2转, 神话系统未开启"));
  const struct {
    std::uint8_t level, grade;
    int piece;
  } cases[] = {{9, 0, 1011501},  {57, 0, 1011506}, {95, 0, 1011509},  {80, 2, 1011510},
               {80, 4, 1011512}, {80, 5, 1011513}, {80, 12, 1011516}, {80, 13, 0}};
  // At grade 0 the level decides: 57 gives 1011506 and 95 gives 1011509. In the cases from grade 2
  // on the level stays 80 and the grade decides: 4 gives 1011512. Grade 13 has no row, so the null
  // result counts as 0, and 0 can't be worn either.
  for (const auto& one : cases) {
    mainRole.level = one.level, mainRole.grade = one.grade;
    const EquipShenRow* row = ShenzhuangModel::getComposeType(1, 2, 2101);
    EXPECT_EQ(row ? row->equit_id : 0, one.piece);
    EXPECT_EQ(ShenzhuangModel::canLoadEquip(one.piece), one.piece != 0);
    // The id just below the right piece is refused, so a character can't put on the piece of an
    // earlier step.
    EXPECT_FALSE(ShenzhuangModel::canLoadEquip(one.piece - 1));
  }
}

using Purgatory = ForgeTest;

TEST_F(Purgatory, TenPiecesActivateTheSkillOfTheirStars) {
  enterAtGrade(3);
  // The pieces are there before the system opens at grade 4, so the missing notice comes from the
  // grade and not from an empty bag.
  command("purgatory 3");
  EXPECT_FALSE(ThunderModel::getInstance().hasNotice());
  open(OPEN_CLOSE_THUNDER_VIEW);
  EXPECT_TRUE(sees("转生等级未达4转, 炼狱系统未开启"));
  command("grade 4");
  pass(4);
  EXPECT_TRUE(ThunderModel::getInstance().hasNotice());

  open(OPEN_CLOSE_THUNDER_VIEW);
  for (int slot = 1; slot <= 10; ++slot) {
    // Checked before each press, that is with 0 to 9 pieces worn: nine are still too few.
    EXPECT_FALSE(ThunderModel::canActiveSkill(1, *gameconfig::equip_thunder_skill[9101]));
    press(byKey(fmt::format("slot{}", slot)));
  }
  press("详 情", beside("二倍攻速，打到抽筋！"));
  press("激 活");
  // Ten pieces of three stars don't activate this skill, though its button can be pressed. The
  // skill that fits them is 9101, tried next.
  EXPECT_FALSE(SkillModel::getInstance().getSkillInfo(9102));
  touch({300, 360});

  press("详 情", beside("炼狱一击，伤害爆炸！"));
  EXPECT_TRUE(sees("全身穿戴3星炼狱即可激活"));
  press("激 活");
  pass(4);
  EXPECT_TRUE(isGrey(byKey("activateBtn")));
  EXPECT_EQ(count("(已激活)"), 1);
  EXPECT_FALSE(ThunderModel::getInstance().hasNotice());

  // A login brings the skills after the equipment.
  const p_role_skill activated = *SkillModel::getInstance().getSkillInfo(9101);
  // A list without skills takes 9101 away while the pieces stay on, so the notice returns. The
  // second list must clear it without a call to checkNotice.
  say(m_skill_all_list_toc{{{.hero_seq = 0}}});
  ThunderModel::getInstance().checkNotice();
  EXPECT_TRUE(ThunderModel::getInstance().hasNotice());
  say(m_skill_all_list_toc{{{.hero_seq = 0, .skills = {activated}}}});
  EXPECT_FALSE(ThunderModel::getInstance().hasNotice());
}

using Deifying = ForgeTest;

TEST_F(Deifying, APieceIsDeifiedOnceForMaterialOrIngots) {
  enter({.veteran = true, .dormant = true});
  const SuitModel& suit = SuitModel::getInstance();
  const GoodsPtr first = suit.getDeifyEnableEquips().at(0);
  const ShenzhuangVoRow& row = *suit.getEquipDeifyConfigById(first->typeid_);
  // Two short of the price, so there is no notice and the window offers to buy the rest: 2 for 40
  // ingots, which is the amount that gold drops by.
  gain(row.item1, row.num1 - 2);
  EXPECT_FALSE(suit.isNotice());
  const int gold = myRole.gold;
  open(OPEN_CLOSE_SUIT_VIEW);
  press(byKey("deifyBtn"));
  EXPECT_TRUE(sees("40购买2个材料"));
  press("确 定");
  pass(2);
  EXPECT_EQ(myRole.gold, gold - 40);
  EXPECT_TRUE(sees("(1/10)"));
  EXPECT_EQ(suit.getDeifyEnableEquips().back(), first);

  scrollTo("已神化");
  press("已神化");
  press(byKey("deifyBtn"));
  // The count is still 1 after the second press: a piece that is already deified sends no further
  // request.
  EXPECT_EQ(sent<m_suit_upgrade_tos>().size(), 1u);
  press(byKey("suitBtn"));
  EXPECT_EQ(count("尚未激活"), 2);
  touch({50, 360});

  m_suit_list_toc all;
  // The server's list names the deified pieces by id. Naming all of them completes the set without
  // paying for each, and the bonus that was inactive with one piece becomes active.
  for (const GoodsPtr& piece : suit.getDeifyEnableEquips()) all.good_ids.push_back(piece->id);
  say(all);
  press(byKey("suitBtn"));
  EXPECT_GT(suit.getSuitLevel(), 0);
  EXPECT_FALSE(sees("尚未激活"));
}

TEST_F(Deifying, ItWaitsForAGradeAndADay) {
  // Both conditions fail at first, and the window names the grade. Once the grade is 4 it names
  // the day, as day 10 is one short of 11.
  enterAtGrade(3, {.serverDay = 10, .dormant = true});
  open(OPEN_CLOSE_SUIT_VIEW);
  EXPECT_TRUE(sees("转生等级达到4级开启"));
  command("grade 4");
  open(OPEN_CLOSE_SUIT_VIEW);
  EXPECT_TRUE(sees("开服第11天开启"));
}

}  // namespace
