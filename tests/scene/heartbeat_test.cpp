/*
 * Drives the client's heartbeat by hand. The fixture enters a map, puts up the status label and
 * starts the beats; beat() moves the time on by a second and reads the number of the beat that
 * left, and echo() answers with that number after a chosen delay. The tests then compare the
 * label's text and colour, the stored delay and the server time. A beat() without an echo() plays
 * a silent server, so the order of the two calls is the scenario itself.
 */
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/proto/system.h"
#include "tests/scene/map_scene.h"

namespace {

class Heartbeat : public MapScene {
 protected:
  Heartbeat() {
    enter(home, 50, 101);
    SceneModule::createNetStatusView();
    SceneModule::startHeartBeat();
    // Drops what entering the map has written, so that the first beat() finds just its own
    // message.
    sent();
  }
  /// One second, in which one beat leaves; its number.
  int beat() {
    // The clock counts milliseconds and the timers take seconds. The delay is measured on the
    // first and the beat fired by the second, so both must move by the same second.
    now += 1000;
    TimerManager::update(1);
    const auto beats = asked<m_system_heartbeat_tos>();
    EXPECT_EQ(beats.size(), 1);
    return beats.empty() ? -1 : beats[0].time;
  }
  void echo(int number, int milliseconds, double serverTime = 5'000'001) {
    now += milliseconds;
    say(m_system_heartbeat_toc{number, serverTime});
  }
  // Takes the topmost child of the UI layer. A test that adds something over the label makes this
  // cast throw.
  static const engine::Label& label() {
    return dynamic_cast<const engine::Label&>(
        LayerManager::uiLayer->childAt(LayerManager::uiLayer->getChildrenCount() - 1));
  }
  static bool isRed() { return label().getColor() == ui::color::red; }
};

TEST_F(Heartbeat, TellsTheDelayAndTheServersTime) {
  EXPECT_EQ(label().getString(), "N/A");
  const struct {
    int delay;
    const char* text;
    bool red;
  } cases[] = {{80, "80ms", false}, {450, "450ms", true}, {300, "300ms", false}};
  for (const auto& one : cases) {
    echo(beat(), one.delay);
    EXPECT_EQ(label().getString(), one.text);
    EXPECT_EQ(isRed(), one.red) << one.delay;
  }
  EXPECT_EQ(GameGlobal.netDelay, 300);
  EXPECT_EQ(GameGlobal.serverTime_misc, 5'000'001);
  // Milliseconds become whole seconds, rounded up: 5,000,001 gives 5001, while 7000 further down
  // gives exactly 7.
  EXPECT_EQ(GameGlobal.serverTime, 5001);
  say(m_system_heartbeat_toc{0, 0});
  EXPECT_EQ(GameGlobal.serverTime, 5001) << "nothing in it";
  say(m_system_heartbeat_toc{99, 7000});
  EXPECT_EQ(GameGlobal.serverTime, 7);
  EXPECT_EQ(GameGlobal.netDelay, 300) << "this beat was never sent";
}

TEST_F(Heartbeat, ASilentServerIsNoticed) {
  echo(beat(), 60);
  beat();
  EXPECT_EQ(label().getString(), "60ms") << "one answer may be late";
  beat();
  EXPECT_EQ(label().getString(), "60ms");
  beat();
  // The last delay of 60 plus three silent seconds.
  EXPECT_EQ(label().getString(), "3060ms");
  EXPECT_TRUE(isRed());
  // With these seven, ten beats in a row are unanswered.
  for (int i = 0; i < 7; ++i) beat();
  EXPECT_EQ(label().getString(), "N/A");
  EXPECT_TRUE(player::sees("网络有问题哦!"));
}

TEST_F(Heartbeat, AConnectionOnWhichNothingComesIsGivenUp) {
  echo(beat(), 60);
  // The clock alone jumps, the timers stand still. The link is still open at the end, so such a
  // gap does not count as silence.
  now += 600'000;  // the device slept
  for (int i = 0; i < 29; ++i) beat();
  // Another message than an echo also starts the count of silent seconds anew: 29 before it and 30
  // after it are borne, and the next second closes the link.
  say(m_system_config_toc{});  // busy, but there
  for (int i = 0; i < 30; ++i) beat();
  EXPECT_EQ(link->state, ServerLink::State::open);
  pass(1.1);
  EXPECT_NE(link->state, ServerLink::State::open);
}

TEST_F(Heartbeat, NumbersGoRoundAndTheConnectionStopsAndStartsThem) {
  const int first = beat();
  // More than 128 rounds, so the numbers wrap at least once: after a first beat of 1, the 127th
  // further one is 0.
  for (int i = 1; i <= 130; ++i) {
    const int number = beat();
    EXPECT_EQ(number, (first + i) % 128);
    echo(number, 10);
  }
  link->cut();
  native.poll();
  sent();
  pass(3);
  EXPECT_TRUE(asked<m_system_heartbeat_tos>().empty());
  EXPECT_EQ(label().getString(), "N/A");
}

TEST_F(Heartbeat, AnotherRoleIsNotWarnedOfTheSilenceBeforeIt) {
  echo(beat(), 60);
  beat();
  beat();
  renewStores();
  now += 60'000;
  beat();
  EXPECT_FALSE(player::sees("网络有问题哦!"));
}

}  // namespace
