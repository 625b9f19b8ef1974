// From the start to the title screen: how long it takes, what it costs to stand there, and who is connected.
#include <ctime>

#include "engine/stage.h"
#include "gamecore/modules/client.h"
#include "gamecore/ui/help.h"
#include "tests/support/allocations.h"
#include "tests/support/game_test.h"
#include "tests/support/slowness.h"

namespace {

double processorSeconds() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

using Launch = GameTest;

TEST_F(Launch, LeadsToATitleScreenThatIsReady) {
  const double before = processorSeconds();
  launch();
  ASSERT_TRUE(until([] { return sees("本地1服") && sees("进入游戏"); }));
  EXPECT_LT(processorSeconds() - before, kSlower);

  ASSERT_TRUE(comesToSee("我知道了"));
  press("我知道了");
  pass(3);
  client::draw();
  const long steady = allocationCount();
  for (int frame = 0; frame < 60; ++frame) client::frame(1 / 60.0);
  EXPECT_EQ(allocationCount(), steady);

  ui::showRuleDesc({.desc = Text("rules")});
  engine::Stage::key(engine::backKey, false);
  pass(0.5);
  EXPECT_TRUE(sees("rules")) << "the widget kit hears of its windows";
  EXPECT_TRUE(sees("你确定要退出游戏吗？"));
}

}  // namespace
