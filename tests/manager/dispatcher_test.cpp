/*
 * Runs typed events from registration to delivery: a listener hears an event until its
 * subscription ends, and writes what it got into the shared text that the tests compare. That text
 * is global because a plain function has to reach it too, and the fixture clears it before each
 * test. Further tests cover listeners that change the bus during a dispatch, errors, window events
 * and the log of slow listeners.
 */
#include "gamecore/manager/dispatcher.h"

#include <gmock/gmock.h>

#include "gamecore/log/log.h"
#include "gamecore/util/clock.h"

namespace EventType {
Event<int> NUMBER{"NUMBER"};
Event<> PLAIN{"PLAIN"};
WindowEventOf<int> OPEN_CLOSE_TEST_VIEW{"OPEN_CLOSE_TEST_VIEW"};
}  // namespace EventType

using Dispatcher::addEventListener;
using Dispatcher::dispatchEvent;
using EventType::NUMBER;

namespace {

std::string heard;
void hearOnce(int value) { heard += fmt::format("f{} ", value); }

struct Bus : testing::Test {
  void SetUp() override { heard.clear(); }
  auto hear(char who) {
    return [who](int value) { heard += fmt::format("{}{} ", who, value); };
  }
};

}  // namespace

TEST_F(Bus, ListenersHearInTheirOrderAsLongAsTheyLive) {
  auto a = addEventListener(NUMBER, hear('a'));
  auto b = addEventListener(NUMBER, hear('b'));
  auto c = addEventListener(NUMBER, [] { heard += "c "; });
  dispatchEvent(NUMBER, 1);
  a.end();
  // Registering anew puts a at the end of the line, hence "c2 a2" in the second round.
  a = addEventListener(NUMBER, hear('a'));
  dispatchEvent(NUMBER, 2);
  EXPECT_EQ(heard, "a1 b1 c b2 c a2 ");
}

TEST_F(Bus, ListenersMayComeAndGoDuringADispatch) {
  Subscription late, later, self;
  // The listener ends its own subscription and then still reads its captured text. The text is too
  // long for a string's inner buffer, so a closure destroyed at end() would leave it reading freed
  // memory. The round goes on with the changed list: x is left out and the newcomer n still hears
  // this event.
  self = addEventListener(NUMBER, [&, text = std::string("a long enough text to live on the heap ")](int) {
    self.end();
    later.end();
    late = addEventListener(NUMBER, hear('n'));
    heard += text;
  });
  auto next = addEventListener(NUMBER, hear('b'));
  later = addEventListener(NUMBER, hear('x'));
  dispatchEvent(NUMBER, 1);
  EXPECT_EQ(heard, "a long enough text to live on the heap b1 n1 ");
}

TEST_F(Bus, DispatchesNestAndAnErrorReachesTheDispatcher) {
  auto a = addEventListener(NUMBER, [](int value) {
    heard += fmt::format("{} ", value);
    // The values 1, 2 and 3 nest before b gets a turn. The error then unwinds all three
    // dispatches, so b hears none of them, and the dispatch of 9 shows that the event still works
    // afterwards.
    if (value < 3) dispatchEvent(NUMBER, value + 1);
    if (value == 3) throw std::runtime_error("enough");
  });
  auto b = addEventListener(NUMBER, hear('b'));
  EXPECT_THROW(dispatchEvent(NUMBER, 1), std::runtime_error);
  EXPECT_EQ(heard, "1 2 3 ");
  dispatchEvent(NUMBER, 9);
  EXPECT_EQ(heard, "1 2 3 9 b9 ");
}

TEST_F(Bus, ASignalMayDieInTheHandsOfItsListener) {
  auto signal = std::make_unique<Signal<>>();
  auto a = signal->listen([&] {
    heard += "a";
    // The listener destroys the signal that is calling it. Its closure must outlast the call, and
    // emit must not go on to b.
    signal.reset();
    heard += "b";
  });
  auto b = signal->listen([] { heard += "never"; });
  signal->emit();
  EXPECT_EQ(heard, "ab");
}

TEST_F(Bus, APlainFunctionListensOnceAndNoFunctionIsRefused) {
  std::string log;
  auto sink = Log::setSink([&](auto, auto, std::string_view text) { log += text; });
  auto first = addEventListener(NUMBER, hearOnce);
  auto second = addEventListener(NUMBER, hearOnce);
  dispatchEvent(NUMBER, 1);
  Log::setSink(std::move(sink));
  EXPECT_EQ(heard, "f1 ");
  EXPECT_EQ(log, "事件：NUMBER已经定义过了，本次监听无效");
  EXPECT_THROW((void)addEventListener(NUMBER, std::function<void(int)>()), std::invalid_argument);
  EXPECT_THROW((void)addEventListener(NUMBER, std::function<void()>()), std::invalid_argument);
}

TEST_F(Bus, WindowEventsShareOneArgumentAndAreFoundByName) {
  std::string seen;
  auto a = addEventListener(EventType::OPEN_CLOSE_TEST_VIEW, [&](const OpenClose& how) {
    const int* row = how.get<int>();
    seen += fmt::format("{}{}{} ", how.tag == OpenClose::open ? "open" : "close", how.index, row ? *row : 0);
  });
  // Without an argument the listener gets the defaults: open, index 0 and no data, which prints
  // "open00".
  dispatchEvent(EventType::OPEN_CLOSE_TEST_VIEW);
  dispatchEvent(EventType::OPEN_CLOSE_TEST_VIEW, {.index = 2, .data = 7});
  dispatchEvent(*WindowEvent::named("OPEN_CLOSE_TEST_VIEW"), {.tag = OpenClose::close});
  EXPECT_EQ(seen, "open00 open27 close00 ");
  EXPECT_THROW(OpenCloseOf<int>{.data = 7}.untyped().get<double>(), std::bad_any_cast);
  EXPECT_EQ(WindowEvent::named("NUMBER"), nullptr) << "another argument";
  EXPECT_EQ(WindowEvent::named("OPEN_CLOSE_NOTHING"), nullptr);
}

TEST_F(Bus, TheDeveloperSwitchNamesWhoHeldUpTheFrame) {
  // Static, so that the timer source can read it without a capture.
  static std::int64_t now = 0;
  setTimerSource([] { return now; });
  selfDev.logSlowCalls = true;
  std::string log;
  auto sink = Log::setSink([&](auto, auto, std::string_view text) { log += text; });
  auto quick = addEventListener(NUMBER, [](int) { now += 100; });
  // Each listener is timed by itself: 100 passes in silence, 101 is logged, and their sum of 201
  // is not.
  auto slow = addEventListener(NUMBER, [](int) { now += 101; });
  dispatchEvent(NUMBER, 1);
  Log::setSink(std::move(sink));
  selfDev.logSlowCalls = false;
  setTimerSource(nullptr);
  EXPECT_EQ(log, "NUMBER############101");
}
