/*
 * Drives the timer manager by hand, frame by frame, and looks at which handlers ran and with how
 * many seconds. Timeouts run once and are known by a number or a handle, timers repeat and are
 * known by a name. The manager is shared by the whole program, so a test has to clear the named
 * timers it added, while the fixture clears the timeouts and then insists that nothing is left.
 * Log lines go into a string, because failures and refused names show there.
 */
#include "gamecore/manager/timer_manager.h"

#include <gmock/gmock.h>

#include "gamecore/log/log.h"

using testing::DoubleNear;
using testing::ElementsAre;
using testing::HasSubstr;
using namespace TimerManager;

namespace {

struct Timers : testing::Test {
  void TearDown() override {
    clearAllTimeOut();
    EXPECT_EQ(getTimerInformation(), " timer:0 timerout:0") << "a test left a timer behind";
    Log::setSink(std::move(sink));
  }
  void frames(int count, double seconds) {
    while (count--) update(seconds);
  }
  std::vector<double> runs;
  std::string log;
  // setSink returns the sink it replaces, which TearDown puts back. The string is declared before
  // it, since the new sink writes to it.
  Log::Sink sink =
      Log::setSink([this](auto, auto, std::string_view text) { log += std::string(text) + "\n"; });
};

}  // namespace

TEST_F(Timers, ATimeoutRunsOnceWithTheSecondsThatWentBy) {
  addTimeOut([&](double seconds) { runs.push_back(seconds); }, 0);
  addTimeOut([&](double seconds) { runs.push_back(seconds); }, 0.5);
  // The first one runs in the next frame, after 0.2 seconds. The other is due at 0.5 and runs in
  // the third frame with the 0.6 that really went by.
  frames(6, 0.2);
  EXPECT_THAT(runs, ElementsAre(0.2, DoubleNear(0.6, 1e-9)));
}

TEST_F(Timers, ANamedTimerDropsWhatWentBeyondItsInterval) {
  addTimer(
      "tick", [&](double seconds) { runs.push_back(seconds); }, 1);
  // Runs come in frames 4 and 8, each after 1.2 seconds. If the 0.2 beyond the interval were kept,
  // the second would come in frame 7.
  frames(9, 0.3);
  clearTimer("tick");
  EXPECT_THAT(runs, ElementsAre(DoubleNear(1.2, 1e-9), DoubleNear(1.2, 1e-9)));

  runs.clear();
  // The last argument is time already gone by, so the first frame of 0.25 seconds makes it 1.25
  // and the timer runs.
  addTimer(
      "tick", [&](double seconds) { runs.push_back(seconds); }, 1, 1);
  frames(2, 0.25);
  clearTimer("tick");
  EXPECT_THAT(runs, ElementsAre(1.25));
}

TEST_F(Timers, HandlersMayAddAndRemoveTimersWhileTheyRun) {
  std::string order;
  int later = 0;
  addTimeOut(
      [&] {
        order += "a";
        // Both timeouts are due in this frame, yet the one removed here doesn't run any more. What
        // is added with no delay waits for the next frame.
        clearTimeOut(later);
        addTimeOut([&] { order += "d"; }, 0);
      },
      0);
  later = addTimeOut([&] { order += "never"; }, 0);
  addTimer(
      "self",
      [&] {
        order += "b";
        clearTimer("self");
        // Forty new timers make the manager's storage grow while one of its handlers is still
        // running.
        for (int i = 0; i < 40; ++i)
          addTimer(
              fmt::format("other{}", i), [] {}, 9);
        EXPECT_TRUE(addTimer(
            "self", [&] { order += "c"; }, 0));
      },
      0);
  frames(1, 0.1);
  EXPECT_EQ(order, "ab");
  frames(1, 0.1);
  EXPECT_EQ(order, "abdc");
  clearTimer("self");
  for (int i = 0; i < 40; ++i) clearTimer(fmt::format("other{}", i));
}

TEST_F(Timers, OneFailureIsLoggedByNameAndStopsNobodyElse) {
  auto fail = [] { throw std::runtime_error("no role"); };
  addTimeOut(fail, 0);
  addTimer("broken", fail, 0.5);
  addTimer(
      "heartbeat", [&](double seconds) { runs.push_back(seconds); }, 0.5);
  update(0.5);
  EXPECT_THAT(runs, ElementsAre(0.5));
  EXPECT_THAT(log, HasSubstr("broken: no role"));
  EXPECT_THAT(log, HasSubstr("timer_manager_test.cpp:"));
  // A failed timer stays at the normal level and is tried again. Its elapsed time isn't reset, so
  // the 0.1 seconds below are enough although the interval is 0.5.
  EXPECT_TRUE(hasTimer("broken"));

  setLevel(1);
  update(0.1);
  EXPECT_FALSE(hasTimer("broken")) << "it still was due, and a raised level removes what fails";
  clearTimer("heartbeat");
}

TEST_F(Timers, ANameInUseIsRefusedAndGeneratedNamesCountOn) {
  EXPECT_TRUE(addTimer(
      "one", [&] { runs.push_back(1); }, 0));
  EXPECT_FALSE(addTimer(
      "one", [&] { runs.push_back(2); }, 0));
  EXPECT_THAT(log, HasSubstr("one重复添加定时器"));
  const std::string first = scheduleGlobal([&] { runs.push_back(3); });
  const std::string second = scheduleGlobal([] {});
  // Generated names have three characters before a number that goes up by one.
  EXPECT_EQ(std::stoi(first.substr(3)) + 1, std::stoi(second.substr(3)));
  update(0.1);
  EXPECT_THAT(runs, ElementsAre(1, 3));
  for (const std::string& name : {std::string("one"), first, second, std::string("absent")}) clearTimer(name);
}

TEST_F(Timers, AHandleEndsItsTimer) {
  {
    auto soon = after(0.1, [&] { runs.push_back(1); });
    auto often = every(0, [&] { runs.push_back(2); });
    frames(2, 0.05);
  }
  // Both handles are gone by now, so the timer that ran in every frame is silent.
  frames(2, 0.05);
  EXPECT_THAT(runs, ElementsAre(2, 1, 2));
}

TEST_F(Timers, AHandlerMayOwnOtherTimers) {
  for (int i = 0; i < 3; ++i) {
    // The timeout's handler holds the last handle to another timer. When the handler is dropped
    // after one second, that timer ends too, while the manager is still at work on its own lists.
    // None of the 5-second ones may run.
    const auto owned = std::make_shared<Subscription>(after(5, [this] { runs.push_back(5); }));
    addTimeOut([owned] {}, 1);
  }
  addTimeOut([this] { runs.push_back(3); }, 3);
  frames(6, 1);
  EXPECT_THAT(runs, ElementsAre(3));
}
