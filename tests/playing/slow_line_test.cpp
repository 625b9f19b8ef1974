// The whole client over a line on which every answer takes a second and a half.
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/proto/seven.h"
#include "practice/server.h"
#include "tests/support/game_test.h"

namespace {

struct SlowLine : GameTest {
  const Target wheel = byPicture("other/waiterqq.png");

  SlowLine() {
    enter({.veteran = true});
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
  EXPECT_TRUE(until([&] { return sees("正在等待服务器响应，请稍候"); }, 0.5));
  EXPECT_EQ(claims(), 1u);
  pass(1.5);
  EXPECT_FALSE(sees(wheel));
  press("领取奖励");
  EXPECT_EQ(claims(), 2u) << "the next day";
}

TEST_F(SlowLine, AListIsNotCalledEmptyBeforeTheAnswer) {
  open(EventType::OPEN_CLOSE_TITLE_VIEW);
  for (int half = 0; half < 6; ++half, pass(0.5)) EXPECT_FALSE(sees("还没有获得称号"));
  close(EventType::OPEN_CLOSE_TITLE_VIEW);

  open(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  pass(2);
  press("积分兑换");
  EXPECT_FALSE(sees("暂无记录"));
  EXPECT_TRUE(until([] { return sees("暂无记录"); }, 3));
}

}  // namespace
