/*
 * Plays the forge's reinforcing, infusing and stone pages from the button to the request and back
 * to the model. Most tests let the practice server answer; those about waiting, refusals or odd
 * data silence it and speak for it with say. Requests are counted through sent, which also records
 * those without an answer, so a chain that fails to stop shows up as a higher count. Messages
 * number the heroes from 0, the models from 1.
 */
#include "gamecore/common/guide.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/config/tables/slot_reinforce.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/forge/duanzao/slot_foster_model.h"
#include "gamecore/modules/forge/duanzao/special_stone_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/proto/slot_foster.h"
#include "tests/modules/forge/forge_test.h"

namespace {

struct Forging : ForgeTest {
  static StrongEquipModel& strong() { return StrongEquipModel::getInstance(); }
  // One record for each slot from 101 to 110, in that order, so index 4 is slot 105. Tests change
  // single entries by index before they send the list.
  static SlotFosterModel::Slots allAt(int level) {
    SlotFosterModel::Slots slots;
    for (std::int16_t slot = 101; slot <= 110; ++slot) slots.push_back({slot, level});
    return slots;
  }
  std::size_t requests() { return sent<m_slot_foster_reinforce_tos>().size(); }
};

TEST_F(Forging, SlotsAreReinforcedAndInfusedAndWornItemsShowIt) {
  enterAtGrade(4, {.items = {{reinforceStone, 12}, {infusionStone, 1}}});
  gain(1011001);
  Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP,
                            {BagModel::getInstance().getBagGoodsByTypeid(1011001).front()});
  EXPECT_TRUE(MainIcons::isNotice("duanzao"));
  Dispatcher::dispatchEvent(OPEN_MAIN_UI_FUNC_VIEW);
  pass(1);
  press(byPicture("#mainui/mainui_duanzao.png"));
  const auto power = myRole.combat_power;
  press("强 化");
  EXPECT_EQ(strong().getLevelByPos(101), 1);
  EXPECT_GT(myRole.combat_power, power);

  grantPrivilegeCard();
  press("一键强化");
  pass(6);
  // One stone goes into each step: one press by hand and eleven steps of the chain use up the 12.
  // Ten slots get a level each and the last two steps begin a second round, which is why a +2
  // shows later.
  EXPECT_EQ(requests(), 12u) << "none beyond the material";
  // The chain doesn't go by slot number: after 101 comes 106.
  EXPECT_EQ(sent<m_slot_foster_reinforce_tos>().at(1).slot, 106);
  EXPECT_TRUE(sees("总强化等级：12"));

  press("注灵");
  press(byPicture("#duanzao/13_5.png"));
  EXPECT_TRUE(sees("你未满足"));
  press("注 灵");
  EXPECT_EQ(ZhuLingModel::getInstance().getLevelByPos(101), 1);
  EXPECT_FALSE(MainIcons::isNotice("duanzao"));

  close(OPEN_CLOSE_DUANZAO_VIEW);
  open(OPEN_CLOSE_ROLE_VIEW);
  const GoodsPtr weapon = RoleModel::getInstance().getEquipsByLoadPosition(101);
  EXPECT_TRUE(sees("+2"));
  EXPECT_EQ(itemPorts.getZhuLingLevel(*weapon, 1), 1);
}

TEST_F(Forging, OneRequestWaitsAtATimeAndARefusalEndsTheWaitAndTheChain) {
  enterAtGrade(0, {.items = {{reinforceStone, 50}}});
  grantPrivilegeCard();
  // From here on the test gives every answer itself, so it decides when a request stops waiting.
  silence();
  open(OPEN_CLOSE_DUANZAO_VIEW);
  press("一键强化");
  say(m_common_error_toc{.error_code = 401010});
  // A success that arrives after the refusal must not revive the chain, so the count stays at 1.
  say(m_slot_foster_reinforce_toc{0, {101, 1}});
  pass(1);
  EXPECT_EQ(requests(), 1u);
  press("强 化");
  press("强 化");
  // Two presses add one request, since the second comes while the first is unanswered. The refusal
  // below frees the button again.
  EXPECT_EQ(requests(), 2u);
  say(m_common_error_toc{.error_code = 401010});
  press("强 化");
  EXPECT_EQ(requests(), 3u);
}

TEST_F(Forging, ARequestLostWithTheLineDoesNotBlockTheNext) {
  enterAtGrade(0, {.items = {{reinforceStone, 50}}});
  grantPrivilegeCard();
  pass(4);  // until all features have asked for their state
  open(OPEN_CLOSE_DUANZAO_VIEW);
  // Only this request is muted, so the chain is waiting for an answer when the line is cut. That
  // answer never comes, and the wait has to end with the connection.
  silence<m_slot_foster_reinforce_tos>();
  press("一键强化");
  server().command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  silence<m_slot_foster_reinforce_tos>(false);
  press("重连");
  pass(5);
  press("强 化");
  pass(1);
  // Exactly 1: the press after reconnecting worked, and neither the lost request nor the old chain
  // added a level.
  EXPECT_EQ(strong().getTotalLevel(), 1);
}

TEST_F(Forging, APlayersBuildHasNoButtonThatRepeatsWithoutTheCard) {
  enterAtGrade(0);
  GameGlobal.isWindows = true;
  GameGlobal.isDebug = false;
  open(OPEN_CLOSE_DUANZAO_VIEW);
  EXPECT_FALSE(sees("自 动"));
}

TEST_F(Forging, TheChainEndsWithItsPage) {
  enterAtGrade(0, {.items = {{reinforceStone, 99}}});
  grantPrivilegeCard();
  open(OPEN_CLOSE_DUANZAO_VIEW);
  press("一键强化");
  press("符石");
  // Counted after the page was left. Coming back to it must not resume the chain, though there is
  // material for many more steps.
  const std::size_t before = requests();
  press("强化");
  pass(2);
  EXPECT_EQ(requests(), before);
}

TEST_F(Forging, TheChainEndsWhenAnotherHeroIsChosen) {
  enterAtGrade(0, {.items = {{reinforceStone, 99}}});
  command("hero 2");
  grantPrivilegeCard();
  open(OPEN_CLOSE_DUANZAO_VIEW);
  // The picture's name is made of sex and category, so it tells which hero the page shows; the
  // second hero's is 22.
  EXPECT_TRUE(sees(byPicture(fmt::format("#duanzao/figure_{}{}.png", myRole.sex, myRole.category))));
  press("一键强化");
  pass(1);
  EXPECT_GT(requests(), 2u);
  press("幻\n术\n师");
  const std::size_t before = requests();
  EXPECT_TRUE(sees(byPicture("#duanzao/figure_22.png")));
  pass(2);
  EXPECT_EQ(requests(), before);

  press("一键强化");
  pass(1);
  press("魔\n剑\n士");  // a page that only says how to open him
  const std::size_t unseen = requests();
  pass(2);
  EXPECT_LE(requests(), unseen + 1) << "at most what was under way";
}

TEST_F(Forging, TheChainStopsAtTheCapAndNeedsTheCard) {
  enterAtGrade(0, {.items = {{reinforceStone, 999}}});
  silence<m_slot_foster_reinforce_tos>();
  const int cap = strong().getMaxLevel();
  ASSERT_LT(cap, 200);
  auto slots = allAt(cap);
  // Slot 105 is the only one below the cap, so a single step is left for the chain.
  slots[4].foster_lv = cap - 1;
  say(m_slot_foster_list_toc{{{0, slots, {}}}});
  open(OPEN_CLOSE_DUANZAO_VIEW);
  press("一键强化");
  EXPECT_TRUE(sees("开通至尊月卡即可一键强化"));
  EXPECT_EQ(requests(), 0u);
  touch({5, 5});

  grantPrivilegeCard();
  press("一键强化");
  say(m_slot_foster_reinforce_toc{0, {105, cap}});
  pass(0.5);
  // Still the one request although hundreds of stones remain: with every slot at the cap the chain
  // has nothing to choose.
  EXPECT_EQ(requests(), 1u);
  EXPECT_TRUE(sees("已满级!"));
  EXPECT_FALSE(sees("消耗:"));
}

TEST_F(Forging, ASlotWithoutARecordCountsAsLevelZeroAndUnknownRecordsAreSkipped) {
  enterAtGrade(0, {.items = {{reinforceStone, 1}}});
  // Slot 102 has a level that isn't known, 55 is no slot and 7 no hero. Only the 40 of slot 101
  // counts, and 102 is treated like the slots without a record.
  say(m_slot_foster_list_toc{{{0, {{101, 40}, {102, 999}, {55, 1}}, {}}, {7, allAt(1), {}}}});
  EXPECT_EQ(strong().getTotalLevel(), 40);
  // Slot 101 is ahead, so the choice falls on a slot at level zero, and among those 106 comes
  // first.
  EXPECT_EQ(strong().getDefaultPos(1), 106);
  EXPECT_TRUE(strong().isNotice());
  say(m_slot_foster_list_toc{{{0, allAt(40), {}}}});
  EXPECT_FALSE(strong().isNotice());
}

TEST_F(Forging, AChosenInfusionSlotLastsUntilTheSuccess) {
  enterAtGrade(0, {.level = 75, .items = {{infusionStone, 5}}});
  EXPECT_EQ(ZhuLingModel::getWarnStr(104), "你未满足80级5转!");
  open(OPEN_CLOSE_DUANZAO_VIEW, {.index = 2});
  press(byPicture("icon/goods/1021104.png"));
  for (int i = 0; i < 4; ++i) press("注 灵");
  std::vector<int> slots;
  for (const auto& request : sent<m_slot_foster_zhuling_tos>()) slots.push_back(request.slot);
  // The picture chose 102 for the first request only. After that success the page chooses for
  // itself: 101 and 106 draw level with 102, then the round begins again at 101.
  EXPECT_EQ(slots, (std::vector{102, 101, 106, 101})) << "closed slots are passed over";
}

TEST_F(Forging, TheGuidePointsAtTheButtonAndThenAtTheWayOut) {
  enterAtGrade(0, {.items = {{reinforceStone, 5}}});
  PlayerGuideModule::getInstance().resetGuideState(1);
  // Set before the window opens, since the tip is expected as soon as it does.
  PlayerGuideModule::getInstance().isGuideEquipStrong = true;
  open(OPEN_CLOSE_DUANZAO_VIEW);
  EXPECT_TRUE(ui::hasGuideTip(*find(byKey("upBtn"))));
  press("强 化");
  EXPECT_FALSE(ui::hasGuideTip(*find(byKey("upBtn"))));
  // The picture is a child of the close button, and the tip hangs on the button.
  EXPECT_TRUE(ui::hasGuideTip(*find(byPicture("#common/close1.png"))->getParent()));
}

TEST_F(Forging, AnotherPlayersPieceShowsHisLevels) {
  enterAtGrade(0);
  auto other = std::make_shared<OtherPlayer>();
  other->info_list[0] = p_other_role_info{.slot_reinforce = {{108, 9}}};
  OtherRoleModel::getInstance().shown = other;
  // The ring is of type 107 but worn at 108, and the level 9 is recorded for 108: the position
  // decides, not the type. The levels come from the player in shown, not from one's own slots.
  const p_goods ring = {.type = 107, .roleid = 4711, .loadposition = 108};
  EXPECT_EQ(itemPorts.getEquipStrongLevel(ring, 1), 9);
  EXPECT_EQ(itemPorts.getStrongMaxAttack(ring, 1), 10);
}

struct Stones : ForgeTest {
  // Within a sort the ids rise by one with each level, so attack1 + 1 is the next stone up.
  static constexpr int attack1 = 29800101, attack3 = 29800103, life3 = 29800203, defence3 = 29800303;
  static SpecialStoneModel& stones() { return SpecialStoneModel::getInstance(); }
};

TEST_F(Stones, AHoleIsOpenedAndStonesAreSetRemovedAndSynthesised) {
  enterAtGrade(4, {.gold = 250, .items = {{attack1, 3}}});
  EXPECT_TRUE(stones().isNotice());
  open(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3});
  press(byKey("hole4"));
  EXPECT_TRUE(sees("该孔位暂时不可开启"));
  press(byKey("hole2"));
  EXPECT_TRUE(sees("是否消耗200元宝尝试开启孔位?"));
  press("确 定");
  // Opening the hole cost 200 of the 250.
  EXPECT_EQ(myRole.gold, 50);

  press(byKey("hole2"));
  EXPECT_EQ(stones().getStoneDataByPos(106, 1).at(2), gameconfig::itemVO[attack1]);
  EXPECT_TRUE(sees("物理攻击："));
  // What a press on a hole does depends on its state: closed, it offers to open; empty, it takes a
  // stone; filled, it offers to remove the stone. All three stones are needed again for the
  // synthesis below.
  press(byKey("hole2"));
  press("拆 下");
  EXPECT_EQ(owned(attack1), 3);

  press("一键合成");
  EXPECT_EQ(sent<m_special_stone_compose_tos>().at(0).level_limit, 5);
  pass(4);
  press(byPicture(GoodsModel::getImgPathByTypeid(attack1 + 1)));
  press("镶 嵌");
  EXPECT_EQ(stones().getStoneDataByPos(106, 1).at(1), gameconfig::itemVO[attack1 + 1]);

  press(byKey("tile9"));
  EXPECT_TRUE(sees("通关三界塔15层开启该部位"));
  EXPECT_TRUE(sees("是否前往三界塔副本?"));
}

TEST_F(Stones, APositionStaysOpenWhenTheTowerIsReset) {
  enterAtGrade(0);
  EXPECT_FALSE(SpecialStoneModel::isOpenByPos(109));
  // The current layer is 0 after a reset, so the position can only be open because old_layer
  // counts as well.
  say(m_sanjie_tower_info_toc{.old_layer = 5, .current_layer = 0});
  EXPECT_TRUE(SpecialStoneModel::isOpenByPos(109));
}

TEST_F(Stones, APositionHoldsOneStoneOfEachSort) {
  enterAtGrade(0, {.items = {{defence3}, {life3}, {attack1}}});
  // Hole 1 is filled, hole 3 is open and empty, and 9 is no hole, which leaves two entries.
  say(m_special_stone_list_toc{{{0, {{106, {{1, attack3}, {3, 0}, {9, 0}}}}}}});
  const ItemVoRow &weaker = *gameconfig::itemVO[attack1], &other = *gameconfig::itemVO[life3];
  EXPECT_EQ(stones().getStoneDataByPos(106, 1).size(), 2u);
  EXPECT_EQ(stones().getBestStoneBySubtype(1, 106)->typeid_, life3);
  // A stone of a sort already set can only go to that stone's hole, here 1, even though 3 is
  // empty. A new sort goes to the empty one. Being weaker than attack3, attack1 isn't offered as
  // an improvement.
  EXPECT_EQ(stones().getCanEquipKongWeiIndex(1, 106, weaker), 1);
  EXPECT_EQ(stones().getCanEquipKongWeiIndex(1, 106, other), 3);
  EXPECT_FALSE(stones().compareAllLoadStoneWithBag(weaker));
  EXPECT_TRUE(stones().compareAllLoadStoneWithBag(other));

  say(m_special_stone_load_toc{0, {107, {{1, life3}}}});
  // Level 3 at position 106 and level 3 at 107.
  EXPECT_EQ(stones().getAllStoneLevel(1), 6) << "a position that wasn't listed is taken too";
}

TEST_F(Stones, TheRedPointGoesWhenTheLastStoneIsPutAway) {
  enterAtGrade(0, {.items = {{attack1}}});
  ASSERT_TRUE(stones().isNotice());
  BagModel::getInstance().removeGoods(stones().inBag.begin()->first);  // as the depot does
  // The notice is brought up to date a little after the bag changes, not within the call.
  pass(0.1);
  EXPECT_FALSE(stones().isNotice());
}

TEST_F(Stones, TheSettingLimitsWhatIsSynthesised) {
  enterAtGrade(0, {.items = {{29800107, 3}}});
  open(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3});
  EXPECT_FALSE(stones().isStoneComposeEnough(6));
  press(byKey("settingsBtn"));
  press("全部等级");
  touch({100, 360});
  press("一键合成");
  // The limit goes out with the request. By default it is 5, which would leave these stones of
  // level 7 alone; after the change three of them become one of level 8.
  EXPECT_EQ(sent<m_special_stone_compose_tos>().at(0).level_limit, 99);
  EXPECT_EQ(owned(29800108), 1);
}

TEST_F(Stones, ThoseOfAnOlderSeriesAreSynthesisedWithTheOthers) {
  constexpr int olderAttack1 = 550001, attack2 = 29800102;
  enterAtGrade(0, {.items = {{attack1, 3}}});
  // Asking for the older id yields the newer stone, so the id is put back by hand before the goods
  // are given.
  p_goods older = practice::newItem(onServer(), olderAttack1, 3);
  EXPECT_EQ(older.typeid_, attack1) << "which isn't given any more";
  older.typeid_ = olderAttack1;
  ASSERT_TRUE(practice::giveGoods(onServer(), older));
  open(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3});
  press("一键合成");
  // Three stones make one, so the three of each series together give two.
  EXPECT_EQ(owned(attack2), 2);
}

}  // namespace
