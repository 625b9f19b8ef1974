/*
 * Tests the synthesis window, from the tabs and menu to the message that asks for a product. Each
 * test starts with a bag and purse that are just enough, or just short, and then presses the
 * synthesis button. Refusals are checked by their text together with an empty list of sent
 * messages, which shows that the client decides before the server is asked. Successes are checked
 * by what the bag or purse holds afterwards.
 */
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/modules/forge/compose/dragon_suit.h"
#include "gamecore/proto/item.h"
#include "tests/modules/forge/forge_test.h"
#include "tests/support/player.h"

namespace {

using Synthesis = ForgeTest;

TEST_F(Synthesis, TheNpcTurnsFifteenPiecesIntoOne) {
  constexpr int otherClassesPiece = 1012006, necklace = 1031007;
  enterAtGrade(4, {.serverDay = 2});
  gain(otherClassesPiece, 16);
  EXPECT_TRUE(MainIcons::isNotice("compose"));
  // The id is read before the synthesis, so that the check below can tell whether this very item
  // survived and not merely one of its kind.
  const int firstInBag = BagModel::getInstance().getBagGoodsByTypeid(otherClassesPiece).front()->id;
  GameUtil::carryToNpcAndOpen(ComposeModel::npcId, {.changeType = 3});
  // The window opens only after the player has been carried to the NPC, so the test has to wait
  // for it.
  ASSERT_TRUE(comesToSee("60级套装"));
  EXPECT_TRUE(hasRedPoint("60级套装"));
  press(byKey("cardBtn"), beside(byPicture(GoodsModel::getImgPathByTypeid(necklace))));

  EXPECT_EQ(owned(necklace), 1);
  EXPECT_EQ(owned(otherClassesPiece), 1);
  EXPECT_TRUE(BagModel::getInstance().getBagGoodsById(firstInBag)) << "the last cells are emptied first";
  EXPECT_EQ(count("1/15"), 6);
  gain(otherClassesPiece);
  EXPECT_EQ(count("2/15"), 6) << "the window follows the bag";
  EXPECT_FALSE(hasRedPoint("60级套装"));
}

TEST_F(Synthesis, PiecesThatSomebodyWouldWearAreNamedFirst) {
  constexpr int plain = 1012006, better = 1011006;
  enterAtGrade(4, {.serverDay = 2});
  // Fourteen plain pieces are one short of fifteen, so the better piece has to be used and the
  // question cannot be avoided.
  gain(plain, 14);
  gain(better);
  open(OPEN_CLOSE_COMPOSE_VIEW);
  press(byKey("cardBtn"));
  EXPECT_TRUE(sees(GameUtil::getItemName(better)));
  EXPECT_TRUE(sent<m_item_compose_tos>().empty());
  press("取 消");
  EXPECT_EQ(owned(better), 1);
}

TEST_F(Synthesis, EveryTapMakesAnotherPieceWhereThatTakesNoMoney) {
  constexpr int plain = 1012006;
  enterAtGrade(4, {.serverDay = 2});
  gain(plain, 31);
  open(OPEN_CLOSE_COMPOSE_VIEW);
  // The position is taken once and tapped blindly, as a finger would do it. Of 31 pieces two
  // syntheses take 30, so the last three of the five taps must send nothing.
  const Vec2 button = player::boundsOf(*find(byKey("cardBtn"))).center();
  for (int taps = 0; taps < 5; ++taps) player::tapAgain(button), pass(0.3);
  EXPECT_EQ(sent<m_item_compose_tos>().size(), 2u);
  EXPECT_EQ(owned(plain), 1);
}

TEST_F(Synthesis, MaterialThatTheProductReplacesIsNoLoss) {
  constexpr int lesser = 1031006, necklace = 1031007;
  enterAtGrade(4, {.serverDay = 2});
  gain(lesser, 15);
  GameUtil::carryToNpcAndOpen(ComposeModel::npcId, {.changeType = 3});
  ASSERT_TRUE(comesToSee("60级套装"));
  // A single press is enough here. The pieces are used up without a question, unlike the better
  // piece in the test above.
  press(byKey("cardBtn"), beside(byPicture(GoodsModel::getImgPathByTypeid(necklace))));
  EXPECT_EQ(owned(necklace), 1);
}

TEST_F(Synthesis, ARingsPriceIsShownAndAsked) {
  // The purse is one coin below the price of 1000000 while the three rings suffice, so money is
  // the only thing lacking.
  enterAtGrade(0, {.silver = 999999, .boundSilver = 0, .items = {{1410001, 3}}});
  open(OPEN_CLOSE_COMPOSE_VIEW, {.index = 3});
  EXPECT_TRUE(sees("1000000"));
  press(byKey("cardBtn"));
  EXPECT_TRUE(sees("金币不足!"));
  EXPECT_TRUE(sent<m_item_compose_tos>().empty());
}

TEST_F(Synthesis, TheWindowOpensWhereSomethingCanBeMade) {
  enterAtGrade(0, {.items = {{1041007, 15}}, .serverDay = 2});
  open(OPEN_CLOSE_COMPOSE_VIEW);
  EXPECT_TRUE(sees("任意60级装备") && !sees("任意50级装备"));
}

TEST_F(Synthesis, TheMenuFollowsTheServersDay) {
  enterAtGrade(0, {.serverDay = 1});
  // The list is built anew at each call, so it shows the menu for whatever day the clock has
  // reached.
  const auto titles = [] {
    std::vector<int> sorts;
    for (const auto& title : ComposeModel::getNameConfigByType(1)) sorts.push_back(title.sortid);
    return sorts;
  };
  EXPECT_EQ(titles(), (std::vector{1, 2}));
  GameGlobal.serverTime += 5 * 86400;
  EXPECT_EQ(titles(), (std::vector{2, 3}));
}

TEST_F(Synthesis, ATitleFoldsAndItsChosenEntryOutlastsASynthesis) {
  enterAtGrade(0, {.silver = 1500000, .boundSilver = 0, .items = {{1420001, 3}}});
  open(OPEN_CLOSE_COMPOSE_VIEW, {.index = 3});
  press(byKey("cardBtn"));
  EXPECT_TRUE(sees("道具不足!"));
  press("治愈戒指");
  press(byKey("cardBtn"));
  // One message in all proves that the first press, made without the right rings, sent nothing.
  // The second one costs 1000000 of the 1500000 silver.
  EXPECT_EQ(sent<m_item_compose_tos>().size(), 1u);
  EXPECT_EQ(myRole.silver, 500000);
  press("特戒");
  // Folding the title hides its entries, but the product chosen before stays on display.
  EXPECT_FALSE(sees("麻痹戒指"));
  EXPECT_TRUE(sees("治愈戒指·二级"));
}

TEST_F(Synthesis, TheNpcOpensTheTabAskedForAndItemsAreTiedIntoPacks) {
  enterAtGrade(0, {.items = {{reinforceStone, 130}}});
  GameUtil::carryToNpcAndOpen(ComposeModel::npcId, {.talk = {.index = 3}});
  ASSERT_TRUE(comesToSee("治愈戒指"));
  press("物 品");
  press("强化石捆");
  press("打 捆");
  // One pack takes 100 of the 130 stones. The 30 left are too few for a second, so the next press
  // makes nothing.
  EXPECT_TRUE(sees("30/100"));
  press("打 捆");
  EXPECT_TRUE(sees("材料不足!"));
  EXPECT_EQ(owned(25120002), 1);
  press(byKey("helpBtn"));
  EXPECT_TRUE(sees("合成说明"));
}

TEST_F(Synthesis, TheWornRingCountsOnce) {
  enterAtGrade(0, {.silver = 1000000});
  pretendWorn(141, 1410001);
  // Two rings in the bag and one worn make three. A need of four tells the counts apart: it would
  // be met if the worn ring were counted twice.
  const ComposeRow recipe = {.need = "0", .material1 = 1410001, .num1 = 4};
  gain(1410001, 2);
  EXPECT_TRUE(ComposeModel::isRingsCanCompose(14101));
  EXPECT_FALSE(ComposeModel::isGoodsCanCompose(recipe, 1410001));
  open(OPEN_CLOSE_COMPOSE_VIEW, {.index = 3});
  press(byKey("cardBtn"));
  EXPECT_TRUE(sees("请先卸下")) << "the button that leads here was lit";
}

TEST_F(Synthesis, DragonSuitsArePreviewedByTheirLife) {
  enterAtGrade(0);
  EXPECT_EQ(DragonSuit::getNotAliveData(), 1);
  EXPECT_EQ(DragonSuit::getNextTwoData(1), std::pair(2, 7));
  EXPECT_EQ(DragonSuit::getNextTwoData(12), std::pair(0, 0));
  // The piece is looked up by its suit and grade instead of by a fixed id, and the assertion below
  // keeps the end of the table from being dereferenced.
  const auto* piece = std::ranges::find_if(
      gameconfig::itemVO, [](auto& row) { return row.suit_type == 1 && row.gradeNeed == 12; });
  ASSERT_NE(piece, gameconfig::itemVO.end());
  pretendWorn(103, piece->typeid_);
  // With one piece worn the preview for suit 1 changes from the pair 2 and 7 to the pair 6 and 2.
  // Suit 6 is alive for type 1, yet not when asked without a type.
  EXPECT_EQ(DragonSuit::getNextTwoData(1), std::pair(6, 2));
  EXPECT_EQ(DragonSuit::isAlive(6, 1), 1);
  EXPECT_EQ(DragonSuit::isAlive(8, 2), 0);
  EXPECT_FALSE(DragonSuit::isAlive(6));
}

}  // namespace
