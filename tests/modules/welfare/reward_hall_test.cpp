/*
 * Follows the reward hall through its tabs: sign-in, online gifts, activation codes and prayers.
 * The first test plays a whole evening against the practice server, and the later ones mostly feed
 * in single messages to pin down one rule. Red points, the main icon and the page texts are read
 * from models that outlive the window, which is why some tests close and reopen it in between.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/welfare/caishen/caishen_events.h"
#include "gamecore/modules/welfare/caishen/caishen_model.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_model.h"
#include "gamecore/proto/checkin.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/special_stone.h"
#include "gamecore/proto/welfare.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
namespace HallTab = GameConstants::onlineRewardType;
using testing::ElementsAre;

// The tab travels as the type parameter of the opening event, so this also works for a tab that
// the player isn't offered yet.
struct RewardHall : GameTest {
  void openTab(int type) { open(OPEN_CLOSE_ONLINEREWARD_VIEW, {.type = type}); }
};

// The steps build on each other: gold, date and prayers made carry over from one tab to the next.
TEST_F(RewardHall, ADayOfWelfareIsCollectedAndKept) {
  enter({.level = 40, .vip = 3, .gold = 1000, .boundGold = 0, .date = "2023-11-19 23:40"});  // a Sunday
  server().command("online 10");
  openTab(HallTab::sevenDay);
  EXPECT_FALSE(sees("七天登录")) << "not before level 50";
  EXPECT_TRUE(hasRedPoint("每日签到") && hasRedPoint("在线礼包") && hasRedPoint("每日祈祷"));

  press("签 到");
  EXPECT_TRUE(sees("本月累计签到次数：1"));
  EXPECT_TRUE(isGrey("签 到"));
  EXPECT_FALSE(hasRedPoint("每日签到"));

  press("在线礼包");
  press("领取奖励", beside("00:00:00"));
  EXPECT_FALSE(hasRedPoint("在线礼包"));
  // 1800 seconds from about 23:40 lead past midnight into Monday, so signing in is due again.
  server().command("skip 1800");
  pass(2);
  EXPECT_TRUE(hasRedPoint("每日签到")) << "a new day";
  // Taken just before the press, because the rewards collected earlier may have changed the bound
  // gold.
  const auto before = myRole.gold_bind;
  press(byKey("weeklyBtn"));
  EXPECT_EQ(myRole.gold_bind, before + 2);
  EXPECT_TRUE(sees("已领取"));

  press("激活码兑换");
  // Blanks, the hyphen and the full-width stop are dropped before the code is sent, so it's
  // accepted as typed here.
  type(byKey("codeBox"), " WEL-COME 。");
  press("领取奖励");
  EXPECT_TRUE(sees("成功领取激活码礼包奖励"));
  press("领取奖励");
  EXPECT_TRUE(sees("该激活码已使用"));

  press("每日祈祷");
  // A question about the price is answered if it comes up. The third prayer is the first doubled
  // one, as getNextBaoJi(0) is 3.
  for (int prayer = 1; prayer <= 3; ++prayer) {
    pass(3);
    press(byKey("prayBtn"), beside("累计获得绑元"));
    if (sees("是否花费")) press("确 定");
  }
  EXPECT_TRUE(sees("出现双倍暴击!"));
  EXPECT_LT(myRole.gold, 1000);

  // After the reconnection the count has to come from the server again. Three prayers are made,
  // and the next crit is the eighth, hence 5 to go.
  server().command("cut");
  ASSERT_TRUE(comesToSee("重连"));
  press("重连");
  pass(5);
  close(OPEN_CLOSE_ONLINEREWARD_VIEW);
  openTab(HallTab::qidao);
  EXPECT_TRUE(sees("再祈祷5次"));
}

// Rows with state 1 can be collected and come first, then those still waiting, then the collected
// one with state 2. Rows 5 and 6 are missing from the message and count as waiting. Row 77 is
// unknown to the table and is dropped, so it doesn't count as a reward either.
TEST_F(RewardHall, OnlineGiftsStandInOrderAndCountOn) {
  enter();
  openTab(HallTab::libao);
  silence();
  say(m_online_reward_info_toc{.daily_time = 3599, .daily_list = {{1, 2}, {2, 0}, {4, 1}, {3, 1}, {77, 1}}});
  std::vector<int> order;
  for (const auto& row : OnlineRewardModel::getInstance().info().daily_list) order.push_back(row.reward_id);
  EXPECT_THAT(order, ElementsAre(3, 4, 2, 5, 6, 1)) << "rows that the server left out are not reached";
  EXPECT_EQ(OnlineRewardModel::getInstance().getRewardNum(), 2);
  EXPECT_TRUE(sees("0时59分59秒"));
  pass(1);
  EXPECT_TRUE(sees("1时0分0秒"));
  // The next gift is due at 5400 seconds, and 3600 have passed.
  EXPECT_TRUE(sees("00:30:00"));
  // These 60 seconds pass on the server without the client being run. With the 2 after them, 30:00
  // becomes 28:58, so the countdown must follow the clock and not add up frames.
  for (int i = 0; i < 60; ++i) server().poll(1);  // the player is away
  pass(2);
  EXPECT_TRUE(sees("00:28:58"));
  EXPECT_TRUE(isGrey(byKey("weeklyBtn")));
}

// An agent service message has no tab in the hall and must not light the icon, nor may a sign-in
// already made today. Without today_status the sign-in is open, and the icon lights.
TEST_F(RewardHall, OnlyWhatHasATabLightsTheIcon) {
  enter({.silent = true});
  say(m_supervip_agent_service_toc{true});
  say(m_checkin_query_toc{.check_count = 3, .today_status = 1});
  EXPECT_FALSE(MainIcons::isNotice("jianglidating"));
  say(m_checkin_query_toc{.check_count = 3});
  EXPECT_TRUE(MainIcons::isNotice("jianglidating"));
}

// Five earlier sign-ins give five marks. The press on the button raises the offer first, and the
// request goes out when the player chooses to go on.
TEST_F(RewardHall, ADoubledSignInIsOfferedToThoseWithoutVip) {
  enter({.vip = 1, .date = "2023-02-10 10:00", .silent = true});
  openTab(HallTab::checkIn);
  say(m_checkin_query_toc{.check_count = 5});
  EXPECT_EQ(count(byPicture("#checkIn/mark.png")), 5);
  press("签 到");
  EXPECT_TRUE(sees("可获得2倍签到奖励!"));
  EXPECT_TRUE(sent<m_checkin_reward_tos>().empty());
  press("继续领取");
  EXPECT_EQ(sent<m_checkin_reward_tos>().size(), 1u);
}

// Nothing remains of this text once it is reduced to letters and digits, so the client refuses it
// without asking the server.
TEST_F(RewardHall, ACodeWithoutLettersOrDigitsIsNotSent) {
  enter();
  openTab(HallTab::actCode);
  type(byKey("codeBox"), "礼包 --");
  press("领取奖励");
  EXPECT_TRUE(sees("请输入正确的激活码！"));
  EXPECT_TRUE(sent<m_welfare_activate_code_tos>().empty());
}

// Without silver_cost the price is 0 and the button offers a free prayer. A request whose outcome
// is unknown blocks the next one, whatever the page still shows: neither a repeated info message,
// nor ten seconds, nor a reopened window lifts the block.
TEST_F(RewardHall, AFreePrayerIsAskedForOnceUntilItsOutcomeIsKnown) {
  enter({.gold = 500, .silent = true});
  const m_caishen_info_toc free{.silver_max_times = 5, .gold_max_times = 5, .gold_cost = 100};
  open(OPEN_CLOSE_CAISHEN_VIEW);
  say(free);
  press("免费绑金");
  say(free);  // the answer to an earlier question
  pass(10);
  press("免费绑金");
  close(OPEN_CLOSE_ONLINEREWARD_VIEW);
  open(OPEN_CLOSE_CAISHEN_VIEW);
  press("免费绑金");
  EXPECT_EQ(sent<m_caishen_fetch_tos>().size(), 1u) << "the server would charge for the next one";

  // A refusal is an outcome too and lifts the block. It can arrive as an error in the prayer's own
  // answer or, as further down, as a common error.
  say(m_caishen_fetch_toc{.err_code = 24});
  say(free);
  pass(1);
  press("免费绑金");
  EXPECT_EQ(sent<m_caishen_fetch_tos>().size(), 2u) << "the first was refused";

  say(m_common_error_toc{.error_code = 1});
  say(free);
  pass(1);
  press("免费绑金");
  EXPECT_EQ(sent<m_caishen_fetch_tos>().size(), 3u) << "so was the second";

  // One prayer is used now and the next costs 10, so the button under the finger has changed its
  // meaning.
  say(m_caishen_info_toc{.silver_used_times = 1,
                         .silver_max_times = 5,
                         .gold_max_times = 5,
                         .silver_cost = 10,
                         .gold_cost = 100});
  player::tapAgain(player::boundsOf(*find("祈祷绑金")).center());
  player::tapAgain(player::boundsOf(*find("祈祷绑金")).center());
  EXPECT_EQ(sent<m_caishen_fetch_tos>().size(), 3u) << "the answer came between the two touches";
}

// The answer "not again today" holds for one side of the page and outlasts a change of its price
// from 10 to 20. The other side has a question of its own and still asks.
TEST_F(RewardHall, ASilencedQuestionDoesNotComeBackWithTheNextPrice) {
  enter({.gold = 500, .silent = true});
  open(OPEN_CLOSE_CAISHEN_VIEW);
  m_caishen_info_toc info{.silver_max_times = 5, .gold_max_times = 5, .silver_cost = 10, .gold_cost = 100};
  say(info);
  press("祈祷绑金");
  press("今日不再提示");
  press("确 定");
  // Reports the outcome of the first prayer. Without it the second press would be held back as a
  // repeat.
  say(m_caishen_fetch_toc{.type = 1});
  info.silver_used_times = 1, info.silver_cost = 20;
  say(info);
  EXPECT_TRUE(sees("消耗元宝:20")) << "the page itself says what it costs";
  press("祈祷绑金");
  EXPECT_EQ(sent<m_caishen_fetch_tos>().size(), 2u);
  press("祈祷绑元");
  EXPECT_TRUE(sees("是否花费100元宝")) << "the other side";
}

// One side has used 60 of 60 prayers, the other lacks a single gold piece of the 100. Each press
// names its own reason and sends nothing.
TEST_F(RewardHall, APrayerThatCannotBeMadeSaysWhy) {
  enter({.vip = 12, .gold = 99, .silent = true});
  open(OPEN_CLOSE_CAISHEN_VIEW);
  say(m_caishen_info_toc{.silver_used_times = 60,
                         .silver_max_times = 60,
                         .gold_max_times = 60,
                         .silver_cost = 10,
                         .gold_cost = 100});
  EXPECT_EQ(count("再祈祷"), 1) << "no crit lies beyond the table";
  press("祈祷绑金");
  EXPECT_TRUE(sees("今日祈福次数已用完"));
  press("祈祷绑元");
  EXPECT_TRUE(sees("元宝不足"));
  EXPECT_TRUE(sent<m_caishen_fetch_tos>().empty());
  // Pairs of prayers made and prayers left to the next crit. 0 and 2 both lead to the third, 3
  // leads to the eighth and 55 to the sixtieth.
  for (const auto& [used, distance] : {std::pair{0, 3}, {2, 1}, {3, 5}, {55, 5}})
    EXPECT_EQ(CaishenModel::getNextBaoJi(used), distance);

  // The prayer page is a tab of the hall, so closing it has to take the hall and its other tabs
  // away.
  close(OPEN_CLOSE_CAISHEN_VIEW);
  EXPECT_FALSE(sees("激活码兑换"));
}

}  // namespace
