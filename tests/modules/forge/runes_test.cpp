/*
 * Drives the rune windows as a player would, by pressing buttons and reading the labels on screen,
 * and checks the outcome against the models, the messages sent and the notices. Most tests let the
 * practice server answer; the one on mission order silences it and speaks the server's part
 * itself. Worn runes come either through the windows or through pretendRunes, which sets them up
 * directly. Positions 151 and up hold the runes of slots 1 and up, and this numbering links the
 * helpers to the expectations.
 */
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/forge/fuwen/fuwen_model.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_events.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_model.h"
#include "gamecore/proto/equip.h"
#include "tests/modules/forge/forge_test.h"

namespace {

struct Runes : ForgeTest {
  // The level fills the hundreds and the slot the last two digits, so rune(3, 1) is 15100301.
  static int rune(int level, int slot) { return 15100000 + level * 100 + slot; }
  static FuwenModel& runes() { return FuwenModel::getInstance(); }
  // Each character is the level worn in the next slot: "22222111" puts level 2 at positions 151 to
  // 155 and level 1 at 156 to 158. A shorter string makes no call for the remaining slots, and an
  // empty one changes nothing.
  static void pretendRunes(std::string_view levels) {
    for (int slot = 1; const char level : levels) pretendWorn(150 + slot, rune(level - '0', slot)), ++slot;
  }
  void enterWithSkill() {
    enterAtGrade(4);
    command("artifacts 12");
    command("skill 8101");
    pass(6);
  }
};

TEST_F(Runes, ARuneThatWasPutOnMeanwhileIsNoLongerOffered) {
  enter({.veteran = true});
  open(OPEN_CLOSE_FUWEN_VIEW);
  gain(rune(3, 1));
  EXPECT_TRUE(sees("获得装备"));
  Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP,
                            {BagModel::getInstance().getBagGoodsByTypeid(rune(3, 1)).front()});
  pass(3);
  EXPECT_FALSE(sees("获得装备"));
}

TEST_F(Runes, AMissionForABossCountsThoseOfItsLevel) {
  constexpr int ofLevel10 = 990001001, ofLevel152 = 990001500, bossMission = 6;
  enterWithSkill();
  for (const auto& [boss, killed] : {std::pair{ofLevel10, 0}, {ofLevel152, 1}}) {
    // The boss of the wrong level comes first, so the count has to stay at 0 before the second
    // kill raises it to 1.
    practice::did(onServer(), practice::Deeds::killedBoss, 1, boss);
    pass(1.5);
    const auto& missions = HeJiTimingActModel::getInstance().mission_list;
    EXPECT_EQ(std::ranges::find(missions, bossMission, &p_rune_mission::id)->cur_progress, killed);
  }
}

TEST_F(Runes, AMissionsRuneIsWornASpareDividedAndAnotherBoughtForASetBonus) {
  enterWithSkill();
  EXPECT_EQ(MainIcons::isOpen("xianshifuwen"), true);
  practice::did(onServer(), practice::Deeds::reinforce, 100);
  ASSERT_TRUE(until([] { return MainIcons::isNotice("xianshifuwen"); }));
  press(byPicture("#mainui/xianshifuwen.png"));
  press("领 取", beside("强化成功100次"));
  EXPECT_TRUE(sees("1/8"));
  EXPECT_TRUE(runes().hasNotice());
  press("查看符文");
  const auto wear = [&](int slot) {
    press(byPicture("#common/jiahao3.png"), beside(byPicture(fmt::format("ui/heji/text_{}.png", slot))));
    press("装 备");
  };
  wear(1);
  EXPECT_TRUE(sees("60级贪婪套装(1/8)"));

  // Slot 1 is already filled and slot 2 is not, so only the five runes for slot 1 count as spare.
  // They bring 50 points, ten apiece, and the rune for slot 2 stays in the bag for wear(2) below.
  gain(rune(1, 2));
  gain(rune(1, 1), 5);
  press("分 解");
  press(byKey("divideNowBtn"));
  EXPECT_EQ(sent<m_equip_recycle_do_tos>().at(0).equipids.size(), 5u) << "not the rune for the empty slot";
  EXPECT_EQ(runes().getScore(), 50);
  pass(1.3);
  press(byKey("divideNowBtn"));
  EXPECT_TRUE(sees("没有可分解的装备"));
  close(OPEN_CLOSE_FUWEN_DIVIDE_VIEW);

  press("兑 换");
  EXPECT_TRUE(hasRedPoint("60级"));
  press(byKey("offerBtn"), beside("贪婪符文·坎"));
  EXPECT_FALSE(hasRedPoint("60级"));
  close(OPEN_CLOSE_FUWEN_EXCHANGE_VIEW);
  // The spared rune fills slot 2 and the bought one slot 3. With the mission's rune in slot 1 that
  // makes three, the first size that grants a bonus.
  wear(2);
  wear(3);
  EXPECT_TRUE(sees("60级贪婪套装3件套：绝招技能对玩家伤害增加50%"));
  press(byKey("skillBtn"));
  EXPECT_TRUE(sees("对玩家的伤害+50%，对怪物的伤害+0%"));
}

TEST_F(Runes, EachBonusIsThatOfTheHighestLevelThatReachesIt) {
  using Set = FuwenModel::Set;
  enterAtGrade(4);
  command("score 29 200");
  const struct {
    const char* worn;
    std::vector<Set> active;
    Set top;
    bool offersAreWorthIt;
  } cases[] = {{"", {}, {1, 0}, true},
               {"11111111", {{1, 3}, {1, 5}, {1, 8}}, {1, 8}, true},
               {"22222111", {{2, 3}, {2, 5}, {1, 8}}, {2, 5}, true},
               {"22222222", {{2, 3}, {2, 5}, {2, 8}}, {2, 8}, false},
               {"33333333", {{3, 3}, {3, 5}, {3, 8}}, {3, 8}, false}};
  for (const auto& one : cases) {
    pretendRunes(one.worn);
    EXPECT_EQ(runes().getTaoInfo().active, one.active) << one.worn;
    EXPECT_EQ(runes().getTaoInfo().top, one.top) << one.worn;
    EXPECT_EQ(runes().hasExchangeNotice(), one.offersAreWorthIt) << one.worn;
  }
}

TEST_F(Runes, OnlyARuneThatThePlayerPutsOnOpensTheWindow) {
  enterWithSkill();
  // The server's own update has to be tried first, because once the window is open its absence can
  // no longer be shown.
  say(m_equip_update_toc{.equips = {{.id = 77, .typeid_ = rune(1, 4), .loadposition = 154}}});
  EXPECT_FALSE(sees("当前符文套装"));
  gain(rune(1, 1));
  Dispatcher::dispatchEvent(REQUEST_LOAD_EQUIP, {runes().getBetterEquip(151)});
  pass(0.5);
  EXPECT_TRUE(sees("当前符文套装"));
}

TEST_F(Runes, NineSparesAreOfferedAtATimeAndATouchKeepsOne) {
  enterWithSkill();
  pretendRunes("2");
  gain(rune(1, 1), 12);
  open(OPEN_CLOSE_FUWEN_DIVIDE_VIEW);
  press(byPicture(GoodsModel::getImgPathByTypeid(rune(1, 1))));
  press(byKey("divideNowBtn"));
  // Nine of the twelve are offered and the touched one is held back, so eight are divided and four
  // remain. The next press takes the other three, and the kept rune goes only after the window has
  // been reopened.
  EXPECT_EQ(owned(rune(1, 1)), 4);
  pass(1.3);
  press(byKey("divideNowBtn"));
  pass(1.3);
  press(byKey("divideNowBtn"));
  EXPECT_EQ(owned(rune(1, 1)), 1) << "as long as the window is open";
  close(OPEN_CLOSE_FUWEN_DIVIDE_VIEW);
  open(OPEN_CLOSE_FUWEN_DIVIDE_VIEW);
  press(byKey("divideNowBtn"));
  EXPECT_EQ(owned(rune(1, 1)), 0);
}

TEST_F(Runes, MissionsToFetchComeFirstAndTheActivityEndsByItsTime) {
  enterAtGrade(0);
  silence();
  const auto end = static_cast<int>(GameGlobal.serverTime + 10);
  say(m_rune_mission_icon_toc{.is_open = false, .end_time = end, .is_show_view = true});
  pass(1.5);
  press("立即完成");
  say(m_rune_mission_info_toc{
      end, {{5, 1, 0, 0, 5}, {2, 1, 2, 0, 9}, {7, 1, 1, 0, 1}, {1, 1, 0, 3, 9}, {3, 2}, {99, 1}}});
  std::vector<int> order;
  for (const auto& mission : HeJiTimingActModel::getInstance().mission_list) order.push_back(mission.id);
  // The third value decides the order: mission 7 with a 1 leads, mission 2 with a 2 comes last,
  // and those with a 0 stand between. Missions 3 and 99 are left out of the list.
  EXPECT_EQ(order, (std::vector{7, 1, 5, 2}));
  EXPECT_TRUE(sees("(1/1)") && sees("(3/9)"));

  close(OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW);
  EXPECT_TRUE(sees(byPicture("#mainui/xianshifuwen.png")));
  // The end lies ten seconds after the start and the server is silent, so the icon must vanish by
  // the clock alone.
  pass(13);
  EXPECT_FALSE(sees(byPicture("#mainui/xianshifuwen.png")));
  open(OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW);
  EXPECT_TRUE(sees("活动已结束!"));
}

}  // namespace
