/*
 * Plays the welfare windows as a player does, by pressing what is on the screen and reading what
 * it then shows. In some tests the practice server answers, and server().command() brings about
 * recharges or new days. Those that enter with silent set write the server's replies themselves
 * with say(), which lets them send refusals, odd values and ends only seconds away. What the
 * client asked for is checked with sent().
 */
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/welfare/addGroupGifts/add_group_gifts_events.h"
#include "gamecore/modules/welfare/carnival/carnival_events.h"
#include "gamecore/modules/welfare/carnival/carnival_model.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_events.h"
#include "gamecore/modules/welfare/collectInfo/collect_info_events.h"
#include "gamecore/modules/welfare/regression/regression_events.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/competition.h"
#include "gamecore/proto/kefu.h"
#include "gamecore/proto/role_return.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/modules/welfare/contact_tables.h"
#include "tests/support/game_test.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;

struct WelfareEvents : GameTest {};

TEST_F(WelfareEvents, ARechargeEarnsRebateAndCompetitionTiers) {
  enter();
  EXPECT_EQ(sent<m_competition_pay_info_tos>().size(), 2u) << "both are switched on at entry";
  server().command("recharge 20000");
  server().command("hammer 1");
  open(OPEN_CLOSE_CHONGZHIHUIKUI_VIEW);
  EXPECT_TRUE(hasRedPoint("充值回馈"));
  press("领取奖励");
  EXPECT_EQ(sent<m_competition_pay_get_reward_tos>().at(0).id, 12);
  EXPECT_TRUE(sees("已领取"));
  EXPECT_FALSE(hasRedPoint("充值回馈"));

  press("神锤比拼");
  EXPECT_TRUE(sees("(当前阶位:1/1)"));
  press("领取奖励");
  // The hammer contest has a single tier, 1/1, so once it is claimed no button may be left.
  EXPECT_FALSE(sees("领取奖励"));
  press("前往升阶");
  EXPECT_TRUE(sees("雷神之锤4转开启"));
}

TEST_F(WelfareEvents, TheRebateShowsRefusalsAndClosesWhenItsTimeIsOver) {
  enter({.silent = true});
  open(OPEN_CLOSE_CHONGZHIHUIKUI_VIEW);
  // 999 is the tier without a row: it must be passed over, not shown empty or allowed to spoil the
  // window. The end lies five seconds ahead, and the pass(7) below goes beyond it.
  say(m_competition_pay_info_toc{.type = 1, .end_time = inSeconds(5), .list = {{13, 1}, {999, 1}}});
  say(m_competition_rank_info_toc{.type = 1});
  say(m_competition_pay_get_reward_toc{.err_code = 181001});
  EXPECT_TRUE(sees("元宝不足"));
  EXPECT_EQ(count("领取奖励"), 1) << "the one tier that has a row";
  pass(7);
  EXPECT_FALSE(sees("充值回馈"));
}

TEST_F(WelfareEvents, TheCarnivalPaysTiersAndSellsUntilSoldOut) {
  // Starting from no gold makes the final 580 the work of this test alone: 700 recharged, less
  // 120.
  enter({.gold = 0});
  open(OPEN_CLOSE_CARNIVAL_VIEW);
  EXPECT_FALSE(CarnivalModel::getInstance().double_recharge_info.empty());
  press(byPicture("#carnival/tab_mrlc.png"));
  server().command("recharge 700");
  pass(2);
  EXPECT_TRUE(sees("今日已充值：") && sees("700"));
  // 700 reaches the tier of 600. beside() picks the button of that row, since others may carry the
  // same label.
  press("领取奖励", beside("累计充值600"));
  EXPECT_FALSE(CarnivalModel::getInstance().isNotice());
  EXPECT_FALSE(sees("点击领取"));

  press(byPicture("#carnival/tab_xsqg.png"));
  press("购买", beside("限购：5 / 5"));
  // The space in the label tells the button that confirms the purchase from the one in the row.
  press("购 买");
  EXPECT_TRUE(sees("限购：4 / 5"));
  EXPECT_EQ(myRole.gold, 580);
}

TEST_F(WelfareEvents, ACarnivalEndsOnTheDayThatItHasNamed) {
  enter({.serverDay = 1});
  open(OPEN_CLOSE_CARNIVAL_VIEW);
  std::vector<int> ends;
  for (int day = 1; day <= 4; ++day) {
    // Read before the day is skipped, so the four values belong to days 1 to 4. The first three
    // must agree, and the fourth lies three days later: the end is fixed for a round and does not
    // slide along with the date.
    ends.push_back(CarnivalModel::getInstance().getOpenActInfoByType(CarnivalModel::limitBuy)->end_time);
    server().command("skip 86400");
    pass(3);
  }
  EXPECT_THAT(ends, testing::ElementsAre(ends[0], ends[0], ends[0], ends[0] + 3 * 86400));
}

TEST_F(WelfareEvents, TheCarnivalFollowsItsListOfActivities) {
  enter({.silent = true});
  open(OPEN_CLOSE_CARNIVAL_VIEW);
  // The rule text carries the type, so the screen tells which activity is open. Each one ends
  // after three seconds.
  const auto running = [](int type) {
    return p_wonderful_activity_info{type, true, 1, 0, inSeconds(3), fmt::format("规则{}", type)};
  };
  say(m_wonderful_activity_info_toc{{running(3), running(2)}});
  EXPECT_TRUE(sees("规则2"));
  // The open activity, 2, is missing from the new list, so the window has to move to 3 and drop
  // the tab of the other.
  say(m_wonderful_activity_info_toc{{running(3)}});
  EXPECT_TRUE(sees("规则3") && sees("今日已消费："));
  EXPECT_FALSE(sees(byPicture("#carnival/tab_mrlc.png")));
  say(m_wonderful_consume_info_toc{.list = {{1, 100, 1}}});
  // Being over only marks the activity as ended; it leaves the window when the empty list arrives.
  pass(5);
  EXPECT_TRUE(sees("已结束"));
  say(m_wonderful_activity_info_toc{});
  EXPECT_FALSE(sees("累计消费"));
}

TEST_F(WelfareEvents, GroupsWithRoomStandFirst) {
  enter();
  // Has to come before the window opens, because the tables are read once and would otherwise stay
  // without these rows.
  fillContactTables();
  open(OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW);
  // The numbers in the labels follow the sorted order: 10000001 is full, so it stands third and is
  // called group 3. The place not yet open comes last.
  EXPECT_THAT(texts(byKey("groups")),
              testing::ElementsAre("官方QQ群1:10000002", "官方QQ群2:10000003", "官方QQ群3:10000001（已满）",
                                   "官方QQ群4:即将开启"));
}

TEST_F(WelfareEvents, APhoneIsBoundWithItsCode) {
  enter();
  open(OPEN_CLOSE_COLLECTION_INFO_VIEW);
  // Ten digits are one too few, so nothing may be sent; the eleven below are accepted.
  type(byKey("phoneBox"), "1380013800");
  press("获取验证码");
  EXPECT_TRUE(sent<m_kefu_get_code_tos>().empty());
  type(byKey("phoneBox"), "13800138000");
  press("获取验证码");
  pass(1);
  EXPECT_TRUE(isGrey(byKey("codeBtn")));

  type(byKey("codeBox"), "111111");
  press(byKey("verifyBtn"));
  EXPECT_FALSE(isGrey("获取验证码")) << "a wrong code ends the wait";
  type(byKey("codeBox"), "123456");
  press(byKey("verifyBtn"));
  EXPECT_TRUE(sees("恭喜验证成功！"));
  // A second press after the success must say that the phone is verified already.
  press(byKey("verifyBtn"));
  EXPECT_TRUE(sees("已验证"));
  // The phone number must not turn up in the log.
  EXPECT_FALSE(logged("13800138000"));
}

TEST_F(WelfareEvents, OddAnswersAboutThePhoneNeitherLockNorCongratulate) {
  enter({.silent = true});
  open(OPEN_CLOSE_COLLECTION_INFO_VIEW);
  // A phone of "0" stands for none, so the box and the button must stay usable.
  say(m_kefu_info_toc{.phone = "0"});
  type(byKey("phoneBox"), "13800138000");
  press("获取验证码");
  // The wait ended five seconds ago, so the button has to work at once. sent() keeps earlier
  // requests, which is why the counts rise to 2 and then 3.
  say(m_kefu_get_code_toc{inSeconds(-5)});
  press("获取验证码");
  EXPECT_EQ(sent<m_kefu_get_code_tos>().size(), 2u);
  // A general error names no request, yet it must end the wait for the code as well.
  say(m_common_error_toc{.error_str = "操作失败"});
  press("获取验证码");
  EXPECT_EQ(sent<m_kefu_get_code_tos>().size(), 3u);
  say(m_kefu_award_toc{.type = 1, .err_code = 181001});
  EXPECT_FALSE(sees("提交成功！"));
}

TEST_F(WelfareEvents, AReturningPlayerClaimsTheGiftAndADay) {
  enter({.dormant = true});
  open(OPEN_CLOSE_REGRESSION_VIEW);
  press("领取奖励");
  EXPECT_TRUE(isGrey("领取奖励"));
  press(byPicture("#regression/tab_qrdl.png"));
  press("领取奖励", beside("累计登录1天"));
  EXPECT_EQ(sent<m_role_return_reward_tos>().back().key, 1);
  // sees() finds only what is on view, so a claimed row that has moved to the end of the list
  // counts as gone.
  EXPECT_FALSE(sees("累计登录1天")) << "it has moved to the end";
}

}  // namespace
