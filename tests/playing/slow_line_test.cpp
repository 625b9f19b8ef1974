// The whole client over a line on which every answer takes a second and a half.
#include "gamecore/modules/welfare/caishen/caishen_events.h"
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

TEST_F(SlowLine, APressIsSeenToWaitAndPaysOnce) {
  open(EventType::OPEN_CLOSE_CAISHEN_VIEW_NEW);
  pass(2);
  const double before = onServer().role().attr.silver_bind;
  press("免费绑金");
  const double once = onServer().role().attr.silver_bind;
  EXPECT_GT(once, before);
  pass(0.6);
  EXPECT_TRUE(sees(wheel));
  press("免费绑金");
  EXPECT_TRUE(sees("正在等待服务器响应，请稍候"));
  pass(1.5);
  EXPECT_FALSE(sees(wheel));
  EXPECT_EQ(onServer().role().attr.silver_bind, once);
  press("免费绑金");
  EXPECT_GT(onServer().role().attr.silver_bind, once);
}

}  // namespace
