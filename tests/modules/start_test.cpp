// From the start to the title screen: how long it takes, what it costs to stand there, and who is connected.
#include <cstdlib>
#include <ctime>
#include <new>

#include "engine/stage.h"
#include "gamecore/modules/client.h"
#include "gamecore/ui/help.h"
#include "tests/support/game_test.h"

namespace {

int allocations = 0;

}  // namespace

[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  ++allocations;
  return std::malloc(size);
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

#ifdef __SANITIZE_ADDRESS__
constexpr double patience = 10;
#else
constexpr double patience = 1;
#endif

double processorSeconds() { return static_cast<double>(std::clock()) / CLOCKS_PER_SEC; }

using Launch = GameTest;

TEST_F(Launch, LeadsToATitleScreenThatIsReady) {
  const double before = processorSeconds();
  launch();
  ASSERT_TRUE(until([] { return sees("本地1服") && sees("进入游戏"); }));
  EXPECT_LT(processorSeconds() - before, patience);

  ASSERT_TRUE(until([] { return sees("我知道了"); }));
  press("我知道了");
  pass(3);
  client::draw();
  const int steady = allocations;
  for (int frame = 0; frame < 60; ++frame) client::frame(1 / 60.0);
  EXPECT_EQ(allocations, steady);

  ui::showRuleDesc({.desc = Text("rules")});
  engine::Stage::key(engine::backKey, false);
  pass(0.5);
  EXPECT_TRUE(sees("rules")) << "the widget kit hears of its windows";
  EXPECT_TRUE(sees("你确定要退出游戏吗？"));
}

}  // namespace
