// The rules of the boss hall, its notices, teams and rolls, with the test speaking for the server.
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/proto/ancientboss_update.h"
#include "gamecore/proto/boss_score.h"
#include "gamecore/proto/new_boss.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/owner.h"
#include "tests/modules/bosses/boss_test.h"
#include "tests/support/game_test.h"

namespace {

// The player starts reborn at level 80, and the server is silenced so that the tests can speak for
// it. Where a test needs real travel or a real kill, it lifts the silence with silence(false).
struct BossHall : InWorld {
  BossHall() : InWorld(rebornAt80(true)) { silence(); }
  const BossFBModel& model = BossFBModel::getInstance();
};

TEST_F(BossHall, ItsGatesStopOnlyTheOpening) {
  // 34 is one below the level that the hall asks for.
  mainRole.level = 34;
  openHall(*this, 1);
  EXPECT_TRUE(sees("角色等级未达35级, 挑战BOSS系统未开启"));
  mainRole.level = 80;
  openHall(*this, 10);
  EXPECT_TRUE(sees("暗主巢穴")) << "an unknown tab is the first";

  // The map id is set by hand while the window is open: the map forbids opening the hall, but
  // closing it has to work there.
  GameGlobal.map.mapId = 11001;
  close(EventType::OPEN_CLOSE_BOSSFB_VIEW);
  EXPECT_FALSE(sees("可击败"));
  openHall(*this, 1);
  EXPECT_TRUE(sees("在远洋岛无法使用此功能！"));
}

TEST_F(BossHall, ListsAndUpdatesRedrawTheOpenTabAndItsRedPoint) {
  openHall(*this, 1);
  // 10001 comes with no living boss. 777 has no row in the data, so it is logged and left out, and
  // its entry must not light the red point.
  say(m_yewaiboss_info_toc{.boss_list = {{10001, {}}, {777, {1}}}});
  EXPECT_TRUE(logged("boss 777 has no row"));
  EXPECT_TRUE(sees("暂无可击败的BOSS"));
  EXPECT_FALSE(hasRedPoint("可击败"));

  // The leading 1 announces living bosses and a 0 takes them away. The two ids become two places
  // in the tab that is already open.
  say(m_yewaiboss_update_toc{1, {10002, {790001001, 510001101}}});
  EXPECT_TRUE(hasRedPoint("可击败"));
  EXPECT_EQ(texts(byKey("places")).size(), 2u);
  EXPECT_EQ(texts(byKey("places")).at(0), "BOSS一层");

  // Keeps hold of the element itself, so the checks below tell whether the same one survives; a
  // redrawn list with equal texts would not pass.
  const auto drops = find(byKey("drops"));
  say(m_yewaiboss_update_toc{1, {10005, {904003002}}});
  EXPECT_TRUE(drops) << "the boss that is shown stays as it is";
  say(m_yewaiboss_update_toc{0, {10002, {}}});
  EXPECT_FALSE(drops);
  EXPECT_FALSE(sees("风之神卫"));

  press("秘境");
  // No entry is left and six are bought, so both buttons answer with a tip. The first boss returns
  // in three seconds, which gives the countdown something to show.
  say(m_new_boss_list_toc{{{4, 0, 6, {{660002001, 4, 0, inSeconds(3)}, {5, 4, 1, 0}}}}});
  EXPECT_FALSE(sees("皇城卫兵"));
  EXPECT_TRUE(sees("00:00:0"));
  EXPECT_FALSE(hasRedPoint("秘境"));
  press("购买次数");
  EXPECT_TRUE(sees("今日已购买最大次数"));
  press("进入挑战");
  EXPECT_TRUE(sees("今日剩余次数已用完"));
  // No message follows, so the countdown has to disappear by itself when the boss is due.
  EXPECT_TRUE(until([] { return !sees("00:00:0"); }, 5));
}

TEST_F(BossHall, ARealmsBossIsSlainOnlyOnceItHasBeenThere) {
  const auto tell = [this](std::uint8_t state) {
    say(m_new_boss_update_toc{{4, 1, 0, {{660001001, 4, state}}}});
  };
  say(m_new_boss_list_toc{{{4, 1, 0, {{660001001, 4, 0}}}}});
  // Travelling needs the server's answers; afterwards it is silenced again, so its own reports do
  // not mix with those of the test.
  silence(false);
  moveTo(*this, 660001);
  silence();
  // State 0 before the boss has been there is no kill, and state 1 means that it lives, so both
  // leave the count at 0/1. The 0 after that is the kill.
  for (const bool back : {false, true}) {
    tell(back);
    EXPECT_TRUE(sees("怪物0/1"));
  }
  tell(0);
  EXPECT_TRUE(sees("已击杀"));
}

TEST_F(BossHall, TheChosenBossStaysWhileOthersComeAndGo) {
  openHall(*this, 1);
  say(m_yewaiboss_info_toc{.boss_list = {{10002, {790001001}}, {10005, {904003002}}}});
  const std::string second = model.getCurBossList().empty() ? "" : texts(byKey("menu")).at(1);
  press(second);
  const auto place = texts(byKey("places"));
  // Taking the other boss out of the list and putting it back moves the entries around, so the
  // choice has to hold on to the boss and not to its position.
  say(m_yewaiboss_update_toc{0, {10002, {}}});
  EXPECT_EQ(texts(byKey("places")), place);
  say(m_yewaiboss_update_toc{1, {10002, {790001001}}});
  EXPECT_EQ(texts(byKey("places")), place);
}

TEST_F(BossHall, MutantsStandLivingFirstAndThenByTheirReturn) {
  openHall(*this, 4);
  // Each entry is a type, whether it lives and when it returns. The living 902001101 comes first,
  // then the one due in 300 seconds, then the one due in 500.
  say(m_yewaiboss_info_toc{
      .vary_list = {{901001101, 0, inSeconds(500)}, {902001101, 1, 0}, {901002101, 0, inSeconds(300)}}});
  const auto order = [this] {
    std::vector<int> types;
    for (const p_vary_boss& boss : model.getVaryBossList()) types.push_back(boss.typeid_);
    return types;
  };
  EXPECT_EQ(order(), (std::vector{902001101, 901002101, 901001101}));
  EXPECT_EQ(count("传送"), 3);
  // Now that 901001101 lives, it moves from the last place to the first, ahead of the other living
  // one.
  say(m_yewaiboss_update_vary_toc{{901001101, 1, 0}});
  EXPECT_EQ(order(), (std::vector{901001101, 902001101, 901002101}));
  EXPECT_EQ(count("可消灭"), 2);
}

TEST_F(BossHall, AnAncientBossWithoutAMapOffersNoWay) {
  // The last number is the map; the second boss has 0 there, so pressing its place must not ask
  // for a transfer.
  say(m_yewaiboss_info_toc{.ancient_list = {{8800001, 1, 0, 905001}, {8800002, 1, 0, 0}}});
  openHall(*this, 8);
  press("暗黑教主");
  press(byKey("places"));
  pass(1);
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());
}

TEST_F(BossHall, TheGuideLeadsToItsOwnBoss) {
  // With this flag set the hall opens on the guide's boss instead of the usual one. The journey
  // and the kill need the server, so the silence is lifted.
  PlayerGuideModule::getInstance().isGuideYeWaiBoss = true;
  silence(false);
  openHall(*this, 1);
  EXPECT_FALSE(sees("风之神卫"));
  press("暗主祭坛");
  pass(2);
  EXPECT_EQ(GameGlobal.map.mapId, 900005);
  slayBoss(*this, 900005001);
  // The kill has to end the stay: the player leaves the map without pressing anything.
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId != 900005; }));
}

TEST_F(BossHall, APersonalBossThatIsBackLightsItsTab) {
  // The list is flat, with an id followed by its time, three pairs in all. All three are three
  // seconds away, so the red point has to appear without a further message.
  say(m_copy_cdfb_toc{{620007, inSeconds(3), 620014, inSeconds(3), 620015, inSeconds(3)}});
  openHall(*this, 3);
  EXPECT_FALSE(hasRedPoint("个人"));
  pass(5);
  EXPECT_TRUE(hasRedPoint("个人"));
  scrollTo("至尊特权");
  press("至尊特权");
  EXPECT_TRUE(sees("购 买"));
}

TEST_F(BossHall, ASilencedAdviceLetsThePlayerInAlone) {
  openHall(*this, 5);
  press("进入挑战");
  // The tick has to outlast this entry: the second press goes straight in, without the advice and
  // its button. One transfer for each entry makes two.
  press("今日不再提示");
  press("单人进入");
  pass(2);
  practice::sendBack(onServer()), pass(2);
  openHall(*this, 5);
  press("进入挑战");
  pass(1);
  EXPECT_EQ(sent<m_map_transfer_tos>().size(), 2u);
}

TEST_F(BossHall, AnEntryIsSpentOnADeadBossOnlyByWhoeverKnows) {
  openHall(*this, 5);
  silence();
  // The boss is dead for another 600 seconds. Choosing to enter alone therefore raises a second
  // question, and the transfer is sent only after that is confirmed.
  say(m_new_boss_update_toc{{4, 9, 0, {{660001001, 4, 0, inSeconds(600)}}}});
  press("进入挑战");
  press("单人进入");
  EXPECT_TRUE(sees("已被击杀") && sees("后刷新"));
  EXPECT_TRUE(sent<m_map_transfer_tos>().empty());
  press("确 定");
  EXPECT_EQ(sent<m_map_transfer_tos>().size(), 1u);
}

TEST_F(BossHall, ASharedBossSaysWhyItRefuses) {
  struct Case {
    std::uint8_t status;
    std::int16_t challenges;
    const char *button, *tip;
  };
  openHall(*this, 9);
  // The level of 80 comes last, so the cases below run with it.
  for (const int level : {69, 80}) {
    mainRole.level = level;
    say(m_sharesrv_boss_list_toc{.remain_times = 1, .info_list = {{.fb_id = 108, .status = 1}}});
    EXPECT_EQ(hasRedPoint("全民"), level == 80) << "it opens at 70";
  }
  press("挑战中");
  // Each case meets one obstacle: an earlier boss unbeaten, no attempts left, a missing privilege,
  // and a reward that asks for two rebirths where rebornAt80() gives one. None of them may send a
  // request.
  for (const Case& one : {Case{0, 3, "挑 战", "请先通关之前的BOSS"}, Case{1, 0, "挑 战", "挑战次数不足"},
                          Case{1, 3, "一键扫荡", "开通至尊特权即可一键扫荡"},
                          Case{2, 3, "领取奖励", "转生不足2转，无法领取"}}) {
    say(m_sharesrv_boss_update_toc{.remain_times = one.challenges,
                                   .update_list = {{.fb_id = 108, .status = one.status}}});
    press(one.button);
    EXPECT_TRUE(sees(one.tip)) << one.tip;
  }
  EXPECT_TRUE(sent<m_sharesrv_boss_enter_tos>().empty());
  EXPECT_TRUE(sent<m_sharesrv_boss_reward_tos>().empty());
}

TEST_F(BossHall, OnlyTheDeathOfTheAnnouncedBossTouchesTheBubble) {
  std::vector<std::string> bubbles;
  const auto heard = Dispatcher::addEventListener(EventType::QIPAO_TIPS_ACTIVITY,
                                                  [&](const std::optional<BossBubble>& bubble) {
                                                    if (bubble) bubbles.push_back(bubble->tipText);
                                                  });
  // The second announcement replaces the first in the bubble. The death of 10001 is then of no
  // concern, while that of 10002 empties the text; the ancient boss adds no bubble at level 79.
  // That makes three events.
  say(m_yewaiboss_update_toc{1, {10001, {900003002}}});
  say(m_yewaiboss_update_toc{1, {10002, {901003001}}});
  say(m_yewaiboss_update_toc{0, {10001, {}}});
  say(m_yewaiboss_update_toc{0, {10002, {}}});
  mainRole.level = 79;
  say(m_ancientboss_update_toc{{8800001, 1, 0, 905001}});
  EXPECT_EQ(bubbles, (std::vector<std::string>{"地下暗主", "风之神卫", ""}));
}

TEST_F(BossHall, AFailedExchangeIsNoSuccess) {
  say(m_boss_score_exchange_toc{.is_succ = false});
  EXPECT_TRUE(sees("兑换失败"));
}

TEST_F(BossHall, ARollEndsInTimeThoughItsQuestionWasDismissed) {
  say(m_team_boss_roll_info_toc{inSeconds(70),
                                {{.id = 5, .typeid_ = 1011010}, {.id = 6, .typeid_ = 1021010}}});
  // The question is not due yet after 30 seconds but stands after 33. Confirming it gives up the
  // first item: id 5 with type 2.
  pass(30);
  EXPECT_FALSE(sees("是否放弃"));
  pass(3);
  press("确定");
  EXPECT_EQ(sent<m_team_boss_roll_tos>().at(0).id, 5);
  EXPECT_EQ(sent<m_team_boss_roll_tos>().at(0).type, 2);
  // Now 66 of the 70 seconds are gone and the second item asks. Keeping it leaves the dice up, and
  // six seconds later the time has run out and they go.
  pass(33);
  press("取消");
  EXPECT_TRUE(sees(byKey("dice")));
  pass(6);
  EXPECT_FALSE(sees(byKey("dice")));
}

TEST_F(BossHall, ARollAsksNothingOverAnotherQuestion) {
  say(m_team_boss_roll_info_toc{inSeconds(70), {{.id = 5, .typeid_ = 1011010}}});
  // Another question is open when the roll's own falls due. The roll waits behind it and asks once
  // the first is gone.
  const auto own = ui::confirm(ui::noWindow(), "是否传送？", [] {});
  pass(40);
  EXPECT_FALSE(sees("是否放弃"));
  own->removeFromParent();
  pass(1);
  EXPECT_TRUE(sees("是否放弃"));
}

TEST_F(BossHall, ARollThatThePlayerWantsToKeepDoesNotAskAgain) {
  say(m_team_boss_roll_info_toc{inSeconds(70), {{.id = 5, .typeid_ = 1011010}}});
  pass(28);
  // The window is closed after 28 seconds, before its question is due, yet the question still
  // comes. One refusal then settles it for this roll.
  press(byPicture("#common/tipsClose.png"));
  pass(6);
  press("取消");
  pass(5);
  EXPECT_FALSE(sees("是否放弃"));
}

TEST_F(BossHall, ATeamsPasswordIsAskedForAndNeverShown) {
  open(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE);
  say(m_team_boss_info_toc{.type = TeamBossInfo::entries});
  press("加入队伍");
  // The leader's name contains markup that has to appear as plain text. The password comes along
  // in the list, so neither the screen nor the log may repeat it.
  say(m_team_boss_info_toc{
      1,
      TeamBossInfo::teamList,
      {{.team_id = 7, .need_num = 3, .curr_num = 1, .leader_name = "<b>甲", .password = "86420"},
       {.team_id = 8, .need_num = 3, .curr_num = 3, .leader_name = "满员"}}});
  EXPECT_TRUE(sees("<b>甲"));
  press("只显示可加入队伍");
  EXPECT_FALSE(sees("满员"));
  press("加 入");
  EXPECT_FALSE(sees("86420"));
  // Letters are turned down while typing; digits are accepted but shown as stars. The request
  // still carries the password as it was typed.
  type(byKey("passwordBox"), "abc");
  EXPECT_TRUE(sees("请输入数字！"));
  type(byKey("passwordBox"), "86420");
  EXPECT_TRUE(sees("*****"));
  press("确 定");
  EXPECT_EQ(sent<m_team_boss_join_tos>().at(0).password, "86420");
  EXPECT_FALSE(logged("86420"));
}

}  // namespace
