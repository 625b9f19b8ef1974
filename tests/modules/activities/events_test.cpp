// Daily goals, festivals, a new server's offers and the smaller events, with the test speaking for the
// server.
#include "engine/store.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_model.h"
#include "gamecore/modules/activities/activityShow/activity_show_events.h"
#include "gamecore/modules/activities/dailyConsume/daily_consume_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/activities/gameBox/game_box_events.h"
#include "gamecore/modules/activities/gameBox/game_box_model.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_act_model.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_model.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_model.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/android/android_interactive.h"
#include "gamecore/proto/consume_activity.h"
#include "gamecore/proto/grade_shop.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/alert_view.h"
#include "practice/hud/icons.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
using namespace Steps;

// Tests below depend on these figures: a goal that opens at 64 is still closed at level 62, and
// 1000 gold pay for one refining price but not for the next.
struct Events : InWorld {
  Events() : InWorld({.level = 62, .gold = 1000, .serverDay = 2, .dormant = true}) { silence(); }
};

// --- Daily goals ---

using DailyGoals = Events;

TEST_F(DailyGoals, TasksAreGroupedByWhatCanBeDoneNow) {
  ActivityPlayModel& model = ActivityPlayModel::getInstance();
  // Sets the clock within the current day and sends the same completions again, so that only the
  // time can change the order. Task 999 isn't known and has to drop out.
  const auto orderAt = [&](const char* clock) {
    GameGlobal.serverTime =
        practice::midnight(static_cast<double>(GameGlobal.serverTime)) + *gameconfig::clock(clock);
    model.updateActivenessData({.completions = {{1, 10}, {2, 0}, {3, 0}, {7, 1}, {11, 0}, {999, 1}}});
    std::vector<int> ids;
    for (const auto& task : model.getAllTaskList()) ids.push_back(task.row->id);
    return ids;
  };
  // Task 2 runs at 10 and at 16, task 11 at noon; 3 needs a higher level, and 1 is finished.
  EXPECT_EQ(orderAt("10:30"), (std::vector{2, 7, 3, 11, 1}));
  EXPECT_EQ(orderAt("13:00"), (std::vector{7, 3, 11, 2, 1}));
  EXPECT_EQ(orderAt("18:00"), (std::vector{7, 3, 2, 11, 1}));
}

TEST_F(DailyGoals, APageFillsWhenItsTasksArriveLate) {
  // An empty list comes first, so the page opens with nothing to show and has to build its rows
  // when the second reply arrives.
  say(m_completion_info_toc{});
  open(OPEN_CLOSE_ACTIVITY_PLAY_VIEW);
  say(m_completion_info_toc{30, {}, {{5, 0}, {7, 4}, {2, 0}}});
  EXPECT_TRUE(sees("4/10"));
  EXPECT_TRUE(sees("开启等级:64"));
  EXPECT_FLOAT_EQ(ActivityPlayModel::getInstance().getPercent(), 30);

  // With 30 points a press on the second box sends no claim; the player gets to see something
  // instead.
  press(byPicture("#meirimubiao/box_two_1.png"));
  EXPECT_TRUE(sent<m_completion_reward_tos>().empty());
  EXPECT_TRUE(sees(byPicture("#common/msgBG.png")));
}

// --- Festivals ---

struct Festival : Events {
  // Events that end in an hour, under one title. The blanks around the icon's name have to be
  // trimmed before it becomes a path.
  void list(std::vector<std::int16_t> types, std::uint8_t actClass = 1) {
    m_festival_activity_list_toc reply{actClass, "春节", " xinfutehui "};
    for (const std::int16_t type : types) reply.festival_list.push_back({type, 0, inSeconds(3600)});
    say(reply);
  }
  void show(std::int16_t type, std::uint8_t actClass = 1) {
    list({type}, actClass);
    open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW, {.type = actClass});
  }
  // Reads the model and not the screen, so a mark can be checked while another tab is open.
  static bool marked(int type, int actClass = 1) {
    return JieRiActModel::getInstance().festival(actClass).redPoints.contains(type);
  }
};

TEST_F(Festival, TabsAndPageFollowTheList) {
  // The marks arrive before the list. The one for type 2 has to survive until the list comes,
  // while 9 isn't in it and gets none. Type 77 is unknown and its tab falls back to a numbered
  // caption.
  say(m_festival_activity_hints_toc{1, {2, 9}});
  open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW);
  list({1, 2, 77});
  EXPECT_TRUE(sees("春节") && sees("前往寻宝") && sees("按钮3"));
  EXPECT_EQ(MainIcons::getIconPath("qingdianhuodong"), "#mainui/xinfutehui.png");
  EXPECT_TRUE(marked(2));
  EXPECT_FALSE(marked(9));

  list({6, 2});  // the first tab is withdrawn
  EXPECT_FALSE(sees("前往寻宝"));
  EXPECT_TRUE(sees("我要挂机") && marked(2));
  // Once both tabs have been opened, the mark that outlived the new list is gone.
  press("BOSS降临");
  press("全服双倍");
  EXPECT_FALSE(marked(2));
}

TEST_F(Festival, AnEventThatIsOverLosesItsRedPoint) {
  // The event ends in three seconds and no further message comes, so after four the client has to
  // take back the mark and the notice on the icon by itself.
  say(m_festival_activity_list_toc{1, "", "", {{5, 0, inSeconds(3)}}});
  say(m_festival_activity_hints_toc{1, {5}});
  open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW);
  EXPECT_TRUE(MainIcons::isNotice("qingdianhuodong"));
  pass(4);
  EXPECT_TRUE(sees("已结束"));
  EXPECT_FALSE(MainIcons::isNotice("qingdianhuodong"));
}

TEST_F(Festival, TheNextOneBeginsWithoutTheRedPointsOfTheLast) {
  // An event is known by its type and its start. In the second round the start moves from 0 to
  // 1000: the mark from the first round has to go, while the same list sent again after the hint
  // keeps the new one.
  for (const int start : {0, 1000}) {
    say(m_festival_activity_list_toc{1, "", "", {{10, start, inSeconds(3600)}}});
    EXPECT_FALSE(marked(10));
    say(m_festival_activity_hints_toc{1, {10}});
    say(m_festival_activity_list_toc{1, "", "", {{10, start, inSeconds(3600)}}});
    EXPECT_TRUE(marked(10));
  }
}

TEST_F(Festival, TheLowestUnclaimedWingTierIsOffered) {
  show(8);
  // The tiers come in no order: 3 can be claimed, 1 and 2 already are. The request has to carry
  // the tier's id, not its place in the list.
  say(m_festival_activity_info_toc{1, 8, {3, 1, 2}, {1, 2, 2}});
  press("领取奖励");
  EXPECT_EQ(sent<m_festival_activity_fetch_tos>().at(0).id, 3);
}

TEST_F(Festival, EachTierOfTheDailyGiftIsClaimedByItself) {
  show(12, 2);
  say(m_festival_activity_hints_toc{2, {12}});
  // No ids come with this type, so the place in the list gives the tier: the first is claimed, the
  // second is ready and is asked for as 2.
  say(m_festival_activity_info_toc{2, 12, {}, {2, 1}});
  EXPECT_TRUE(isGrey("已领取") && hasRedPoint("充200元") && marked(12, 2));
  press("充200元");
  press("领取奖励");
  EXPECT_EQ(sent<m_festival_activity_fetch_tos>().at(0).id, 2);
}

TEST_F(Festival, LookingAtAnotherSpendingTierKeepsTheRedPoint) {
  show(10);
  // The second tier is ready, which is why the mark stays. The tier chosen here isn't reached, and
  // its button sends nothing.
  say(m_festival_activity_info_toc{1, 10, {1, 2}, {2, 1}, {{.gold = 20000}}});
  press(byPicture("#common/goodsBj.png"), beside("49999元宝"));
  press("未达成");
  EXPECT_TRUE(marked(10));
  EXPECT_TRUE(sent<m_festival_activity_fetch_tos>().empty());
}

TEST_F(Festival, AMissingSiegeDoesNotShiftTheOthers) {
  show(7, 2);
  // Siege 2 is missing and the winner of siege 1 is blank, so two places stand empty. The claim
  // carries the siege's own number, 3, although it came first in the reply.
  say(m_festival_activity_kingcity_toc{{{3, 1, "凌云阁"}, {1, 2, " "}}});
  EXPECT_EQ(count("虚位以待"), 2);
  press("领取");
  EXPECT_EQ(sent<m_festival_activity_kingcity_fetch_tos>().at(0).sort, 3);
}

TEST_F(Festival, TheLotteryRefusesADrawWhileItRolls) {
  show(11);
  say(m_festival_activity_silver_lottery_info_toc{0, 3});
  press("摇奖");
  // The reply starts the digits rolling, and a press during that time gets a message instead of a
  // second draw.
  say(m_festival_activity_silver_lottery_info_toc{123456789, 2});
  press("摇奖");
  EXPECT_TRUE(sees("摇奖进行中"));
  EXPECT_EQ(sent<m_festival_activity_silver_lottery_lotto_tos>().size(), 1u);
  pass(3.2);
  // The number has nine digits for eight places, so the first place shows 12.
  for (const char* digit : {"12", "3", "4", "5", "6", "7", "8", "9"}) EXPECT_TRUE(sees(digit)) << digit;
}

TEST_F(Festival, AChosenPageAsksAgainOnANewDayWithoutRollingTheLottery) {
  list({4, 11});
  open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW);
  press("百万金币");
  say(m_festival_activity_silver_lottery_info_toc{500, 0});
  forgetSent();
  // At midnight the page that is open asks for its figures again, exactly once.
  Dispatcher::dispatchEvent(SYSTEM_ZERO_TIME);
  EXPECT_EQ(sent<m_festival_activity_silver_lottery_info_tos>().size(), 1u);
  // The reply to that question may change the figures but not start the digits. If they rolled,
  // the press below would be refused as in the test before.
  say(m_festival_activity_silver_lottery_info_toc{0, 1});
  press("摇奖");
  EXPECT_EQ(sent<m_festival_activity_silver_lottery_lotto_tos>().size(), 1u);
}

TEST_F(Festival, TheMysteryStoreIsRefreshedForItsPrice) {
  show(4);
  say(m_discounts_shop_info_toc{2, 1, inSeconds(3605), {{2, 1}, {3, 0}, {9999, 1}}});
  // 3605 seconds are 01:00:05. The last digit is left out, since a second or two may have gone by.
  EXPECT_TRUE(sees("01:00:0"));
  EXPECT_TRUE(isGrey("购买", beside("注灵石")));
  press("立即刷新");
  EXPECT_TRUE(sees("399元宝"));
  press("确定");
  // The last request is taken because the page may have asked for its goods before without
  // refreshing them.
  EXPECT_TRUE(sent<m_discounts_shop_info_tos>().back().is_refresh);
}

// --- A new server's offers ---

struct Offers : Events {
  // Loads the settings again for a known server, so that the days and offers don't depend on what
  // another test has loaded.
  Offers() { gameconfig::reloadOpenServerConfig(1, "default"); }

  void list(std::vector<std::int16_t> types) {
    m_new_server_tehui_list_toc reply;
    for (const std::int16_t type : types) reply.activity_list.push_back({type, 0, inSeconds(90000)});
    say(reply);
  }
};

TEST_F(Offers, TheWindowFillsLateAndDropsAWithdrawnFirstTab) {
  // The window opens with no offers at all, then gets two, and then loses the one it is showing.
  // It has to go on to the next instead of keeping a page without an offer.
  list({});
  open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW);
  list({1, 2});
  EXPECT_TRUE(sees("第1天"));
  list({2});
  EXPECT_FALSE(sees("第1天"));
  say(m_new_server_tehui_info_toc{.type = 2});
  press("前往充值");
  EXPECT_TRUE(sees("获取已达上限"));
}

TEST_F(Offers, TheCarnivalsButtonSpeaksOfTheChosenDay) {
  list({1});
  open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW);
  say(m_new_server_tehui_info_toc{1, 3, {1, 2, 3}, {2, 1, 2}});
  // Days 1 and 3 are claimed, 2 is ready, and 4 is still to come on the third day. Day 2 is chosen
  // last, because the claim below is for the day that is open.
  for (const auto& [day, caption] : {std::pair{"第1天", "已领取"},
                                     {"第3天", "今日已完成"},
                                     {"第4天", "今日已完成"},
                                     {"第2天", "领取奖励"}}) {
    press(byPicture("#newServerTeHui/3.png"), beside(day));
    EXPECT_TRUE(sees(caption)) << day;
  }
  press("领取奖励");
  EXPECT_EQ(sent<m_new_server_tehui_fetch_tos>().at(0).id, 2);
}

TEST_F(Offers, AClosedBossCountsDownToItsDay) {
  list({3});
  open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW);
  // From the second day of the server this is just under 62 hours: two days and 13 hours 59
  // minutes.
  scrollTo("2天13小时59分");
  EXPECT_TRUE(sees("2天13小时59分"));
}

TEST_F(Offers, AnotherRoleFindsNoRedPoints) {
  // Both marks are set for one role. The models live on when another role logs in, so they have to
  // forget them there.
  say(m_new_server_tehui_hints_toc{1});
  say(m_festival_activity_hints_toc{1, {9}});
  enterLogin(DataGlobal.myId + 1, 1, 1);
  EXPECT_FALSE(MainIcons::isNotice("xinfutehui"));
  EXPECT_FALSE(MainIcons::isNotice("qingdianhuodong"));
}

// --- The smaller events ---

TEST_F(Events, RefiningHasARedPointWhileTheNextTryIsAffordable) {
  // With two tries left the next one can still be paid with 1000 gold. The last one costs ten
  // times as much and shows no mark, and without a try there is nothing to offer.
  for (const auto& [left, notice] : {std::pair{5, 1}, {2, 1}, {1, 0}, {0, 0}}) {
    say(m_exp_lianzhi_info_toc{inSeconds(600), left});
    EXPECT_EQ(ExpLianZhiModel::getInstance().getRedNotice(), notice) << left;
  }
}

TEST_F(Events, RefiningNeverCostsMoreThanThePlayerAgreedTo) {
  say(m_exp_lianzhi_info_toc{inSeconds(600), 2});
  open(OPEN_CLOSE_EXPLIANZHI_VIEW);
  // The question is still open when the number of tries changes. It has to close, since a
  // confirmation would now agree to a price the player hasn't seen.
  press("点击炼制");
  ASSERT_TRUE(sees("是否消耗"));
  say(m_exp_lianzhi_info_toc{inSeconds(600), 1});  // ten times as dear
  EXPECT_FALSE(sees("是否消耗"));

  pass(0.5);
  press("点击炼制");
  // From here on a press at this price sends its request without a question. The quick second tap
  // must not spend again, so only one request goes out.
  press("今日不再提示");
  press("确 定");
  forgetSent();
  press("点击炼制");
  player::tapAgain(player::boundsOf(*find("点击炼制")).center());
  EXPECT_EQ(sent<m_exp_lianzhi_fetch_tos>().size(), 1u);
  say(m_exp_lianzhi_info_toc{inSeconds(600), 2});
  press("点击炼制");
  EXPECT_TRUE(sees("是否消耗")) << "silenced for the other price";
}

TEST_F(Events, DailySpendingShowsNoFiguresBeforeTheReplyAndNoGoalAfterTheLast) {
  open(OPEN_CLOSE_DAILYCONSUME_VIEW);
  EXPECT_FALSE(sees("再消费"));
  // 42600 less 12800 leaves 29800 to spend. 400000 lies beyond the last goal, so there is no
  // remainder to name.
  say(m_consume_activity_info_toc{12800});
  EXPECT_TRUE(sees("29800") && sees("12800/42600"));
  say(m_consume_activity_info_toc{400000});
  EXPECT_FALSE(sees("再消费"));
}

TEST_F(Events, AGradePackNeedsItsGrade) {
  say(m_grade_shop_list_toc{{101, 102, 103}});
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 6});
  // The grade is checked first. Once it is high enough, the same button goes on to the next
  // condition, the hero.
  press("转生4级可购买");
  EXPECT_TRUE(sees("未达到转生条件!"));
  mainRole.grade = 4;
  press("转生4级可购买");
  EXPECT_TRUE(sees("请先激活英雄")) << "its contents are made for him";
}

TEST_F(Events, RoleGoalsListWhatIsReadyFirstAndCloseWhenNoneAreLeft) {
  say(m_hero_upgrade_activity_info_toc{
      {{0, 1, 2, inSeconds(100), {{3, 1}, {1, 2}}}, {0, 9, 1, inSeconds(50)}}});
  const auto& list = JueSeMuBiaoModel::getInstance().getTabList();
  ASSERT_EQ(list.size(), 1u);
  std::vector<int> steps;
  for (const auto& goal : list[0].goals) steps.push_back(goal.row->sub_id);
  EXPECT_EQ(steps, (std::vector{3, 2, 4, 5, 1}));

  open(OPEN_CLOSE_JUESE_MUBIAO_VIEW);
  // An empty reply while the window is open means that no goals are left, and the window closes
  // itself.
  say(m_hero_upgrade_activity_info_toc{});
  EXPECT_FALSE(sees("奖励物品"));
}

TEST_F(Events, TheGameBoxIsInstalledOnceAndThenClaimed) {
  int installs = 0;
  // Stands in for the Android side: counts the installations and gives every call an empty answer.
  startOnAndroid([&installs](const AndroidBridge::Call& call) {
    installs += call.method == "installGameBox";
    return AndroidBridge::Answer();
  });
  // Nothing below calls say(), so the silence kept by the fixture is lifted first.
  silence(false);
  open(OPEN_CLOSE_GAMEBOX_VIEW);
  press(byPicture("#gameBox/download.png"));
  EXPECT_EQ(installs, 1);
  // The word from Android that the box is there. The reward follows without another press, and the
  // picture goes.
  AndroidCallIn::callIn("onGameBoxHanlder", "installed");
  pass(0.5);
  EXPECT_TRUE(sees("安装奖励已发放"));
  EXPECT_FALSE(sees(byPicture("#gameBox/download.png")));

  open(OPEN_CLOSE_GAMEBOX_VIEW);
  press(byPicture("#gameBox/download.png"));
  // The box is known to be installed, so the same picture no longer starts an installation.
  EXPECT_EQ(installs, 1);
}

using LateEvents = GameTest;

TEST_F(LateEvents, TheShowcaseShowsEveryForcedTabBeforeItCloses) {
  enter({.level = 80});
  // The icon has to be switched on before the game is entered, since the showcase opens by itself
  // a few seconds after that event.
  practice::switchIcon(onServer(), ActIconConstant::ACTIVITY_SHOW, true);
  pass(1);
  Dispatcher::dispatchEvent(GAME_ENTER);
  pass(3.5);
  const auto closeButton = byPicture("#common/close1.png");
  EXPECT_TRUE(sees(byPicture("#activityShow/wanfa_4.png")));
  press("行会争霸赛");
  // Closing leads to the next page until each has been seen: after wanfa_4 come wanfa_3, wanfa_2
  // and shop. Only the fourth press closes the window.
  for (const char* page : {"wanfa_3", "wanfa_2", "shop"}) {
    press(closeButton);
    EXPECT_TRUE(sees(byPicture(fmt::format("#activityShow/{}.png", page)))) << page;
  }
  press(closeButton);
  EXPECT_FALSE(sees("行会争霸赛"));
}

TEST_F(LateEvents, LevelGiftsComeOneAfterTheOtherWhenAwake) {
  // The flag is what wakes these gifts; the next test gives the same command without it and sees
  // none. Bound gold starts at 0, so the 100 below are the gift alone.
  enter({.level = 60, .boundGold = 0, .dormant = true});
  command(*this, "levelgifts");
  pass(1.5);  // it waits until the screen is free
  press("领取");
  EXPECT_EQ(myRole.gold_bind, 100);
  pass(2);
  EXPECT_FALSE(sees("可领取"));
  // At level 60 nothing more was due. Reaching 65 brings the next gift without another command to
  // the gifts.
  command(*this, "level 65");
  pass(1.5);
  EXPECT_TRUE(sees("达到65级"));
}

TEST_F(LateEvents, LevelGiftsStayUnheardWhileDormant) {
  enter({.level = 60});
  command(*this, "levelgifts");
  EXPECT_FALSE(sees("达到55级"));
}

}  // namespace
