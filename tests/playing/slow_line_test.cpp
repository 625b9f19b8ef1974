// The whole client over a line on which every answer takes a second and a half.
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/start/login/login.h"
#include "gamecore/proto/seven.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "practice/travel.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

// A command delays the server's answers by 1.5 seconds, and the tests look at the screen before
// and after that moment. The times passed are chosen against it: 0.6 seconds falls within the
// wait, 2 seconds beyond it. This picture on the screen counts as the sign of waiting. The last
// test begins at the login with a plain GameTest, and there a stalled server takes the place of
// the slow one.
const Target wheel = byPicture("other/waiterqq.png");

struct SlowLine : GameTest {
  SlowLine() {
    enter({.veteran = true});
    // Slowed only after entering, so the start itself runs at normal speed.
    EXPECT_TRUE(server().command("slow 1500"));
    pass(3);
  }
};

TEST_F(SlowLine, APressIsSeenToWaitAndAsksOnce) {
  const auto claims = [this] { return sent<m_seven_fetch_tos>().size(); };
  open(EventType::OPEN_CLOSE_7_DAY_LOGIN_VIEW);
  pass(2);
  press("领取奖励");
  pass(0.6);
  EXPECT_TRUE(sees(wheel));
  press("领取奖励");
  // At most 1.1 seconds after the first press, so the answer is still out. The second press brings
  // a notice and sends nothing.
  EXPECT_TRUE(comesToSee("正在等待服务器响应，请稍候", 0.5));
  EXPECT_EQ(claims(), 1u);
  // Now at least 2.1 seconds have gone by and the answer is in.
  pass(1.5);
  EXPECT_FALSE(sees(wheel));
  press("领取奖励");
  EXPECT_EQ(claims(), 2u) << "the next day";
}

TEST_F(SlowLine, AListIsNotCalledEmptyBeforeTheAnswer) {
  open(EventType::OPEN_CLOSE_TITLE_VIEW);
  // Looks at 0, 0.5 and so on up to 2.5 seconds, on both sides of the answer.
  for (int half = 0; half < 6; ++half, pass(0.5)) EXPECT_FALSE(sees("还没有获得称号"));
  close(EventType::OPEN_CLOSE_TITLE_VIEW);

  open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  pass(2);
  press("积分兑换");
  EXPECT_FALSE(sees("暂无记录"));
  // This list really is empty, but may say so only once the answer has come.
  EXPECT_TRUE(comesToSee("暂无记录", 3));
}

TEST_F(SlowLine, WhoeverWalksWhileHeIsPutElsewhereStandsThereForTheServerToo) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"to another cell",
       [this] {
         practice::jumpTo(onServer(), onServer().map->near({75, 69}, 5));
       }},
      {"to another map", [this] { practice::sendTo(onServer(), 100003); }}};
  // The first way picks a cell on this map, so it has to run before the one that leaves it.
  practice::sendTo(onServer(), 100002);
  pass(6);
  MyPlayer& player = ElementsManager::getMyPlayer();
  for (const auto& [where, go] : ways) {
    ASSERT_FALSE(
        player.runToPoint(player.lastCell.tx + 20, player.lastCell.ty, {.considerEnd = true}).empty());
    // He is still walking when the server moves him, and his client learns of it only later.
    pass(0.5);
    go();
    pass(6);
    // Cells are compared only once he stands still.
    ASSERT_FALSE(player.isWalkOrRun());
    EXPECT_EQ(practice::cellOf(onServer().role().pos.pos), player.lastCell) << where;
  }
}

TEST_F(SlowLine, ThereIsNothingToWaitForAfterAReturnToTheLogin) {
  practice::sendTo(onServer(), 100003);
  ASSERT_TRUE(comesToSee(wheel));
  LoginController::returnToLogin();
  pass(1);
  EXPECT_TRUE(sees("进入游戏"));
  EXPECT_FALSE(sees(wheel));
}

TEST_F(GameTest, APressOnALoginScreenIsSeenToWaitToo) {
  MessageDispatcher::getInstance().settings.isDebug = false;  // the title screen of players
  launch();
  ASSERT_TRUE(comesToSee("我知道了"));
  press("我知道了");
  ASSERT_TRUE(comesToSee("本地1服"));
  press("登陆名称");
  player::types("newcomer");
  press("进入游戏");
  ASSERT_TRUE(until([] { return !sees("本地1服") && sees("进入游戏"); }));
  pass(2);
  // Stalled only now, so that the earlier steps of the login get their answers.
  EXPECT_TRUE(server().command("stall"));
  press("进入游戏");
  pass(0.6);
  EXPECT_TRUE(sees(wheel));
  EXPECT_TRUE(comesToSee("返回登录"));
  pass(0.2);
  EXPECT_FALSE(sees(wheel));
  // Must come before the reconnection, which needs a server that answers.
  EXPECT_TRUE(server().command("behave"));
  press("重连");
  press("进入游戏");
  EXPECT_TRUE(comesToSee("正在加载资源"));
}

}  // namespace
