/*
 * Shows notices of several kinds and checks their texts, their places and the moment they leave.
 * Time moves when a test calls pass, so lifetimes are checked just before and just after they end.
 * The kinds live on different layers, and the layers have to be created before the first notice.
 */
#include <gmock/gmock.h>

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/ui/scene.h"
#include "tests/ui/texts.h"

namespace {

using namespace ui;
using testing::ElementsAre;

class Notices : public SceneTest {
 protected:
  void SetUp() override { LayerManager::createLayers(); }
  static Node& alerts() { return *LayerManager::alertLayer; }
};

TEST_F(Notices, StandAboveEachOtherAndLeaveInTime) {
  showTip("一", {.seconds = 1.5f});
  showTip("二", {.seconds = 1.5f});
  showTip("三", {.seconds = 1.5f});
  ASSERT_EQ(alerts().getChildrenCount(), 3u);
  const float height = alerts().childAt(0).getContentSize().height;
  // The newest stands at 160 and lifts the older ones, each by its height and a gap of 1.
  EXPECT_EQ(alerts().childAt(2).getPositionY(), 160);
  EXPECT_EQ(alerts().childAt(1).getPositionY(), 160 + height + 1);
  EXPECT_EQ(alerts().childAt(0).getPositionY(), 160 + 2 * (height + 1));
  pass(1.4f);
  EXPECT_EQ(alerts().getChildrenCount(), 3u);
  pass(0.3f);
  EXPECT_EQ(alerts().getChildrenCount(), 0u);

  showTip("地图", {.mapEntry = true});
  showTip("提示");
  // Removes the notice marked as a map entry and leaves the other. The second call finds nothing
  // to remove and must do no harm.
  clearMapDes();
  clearMapDes();
  EXPECT_THAT(texts(alerts()), ElementsAre("提示"));
}

TEST_F(Notices, ALongOneWraps) {
  std::string text;
  for (int i = 0; i < 100; ++i) text += "长";
  showTip("短");
  showTip(text);
  // A hundred wide characters at size 18 take about 1800, more than the 1280 of the screen, so at
  // least two lines are needed.
  const auto box = alerts().childAt(1).childAt(0).getBoundingBox();
  EXPECT_LT(box.width, 1280);
  EXPECT_GE(alerts().childAt(1).getContentSize().height, 2 * engine::lineHeight({18}));
  EXPECT_GT(alerts().childAt(0).getPositionY(), alerts().childAt(1).getPositionY() + box.height);
}

TEST_F(Notices, ABurstLeavesOnlyTheNewest) {
  for (int i = 1; i <= 4000; ++i) showTip(i);
  EXPECT_EQ(texts(alerts()).size(), 10u);
  EXPECT_EQ(texts(alerts()).back(), "4000");
}

TEST_F(Notices, LinesWithoutATextAreNotShown) {
  for (const char* text : {"", "undefined", "获得 金币"}) {
    NotifyOnScreen::showInfo(text);
    NotifyOnScreen::addxxx(text, {.from = {100, 100}});
  }
  // Each of the two calls shows the one real text, hence twice.
  EXPECT_THAT(texts(*LayerManager::topLayer), ElementsAre("获得 金币", "获得 金币"));
}

TEST_F(Notices, TheSecondStackCanBeCleared) {
  NotifyOnScreen3::add("一", {.position = Vec2{300, 400}});
  NotifyOnScreen3::add("二");
  // Without a position of its own a notice returns to the middle, 640, but takes over the height
  // of the one before.
  EXPECT_EQ(alerts().childAt(1).getPosition(), (Vec2{640, 400})) << "the height stays";
  NotifyOnScreen3::clearAllTip();
  EXPECT_EQ(alerts().getChildrenCount(), 0u);
}

TEST_F(Notices, QueuedTipsComeOneByOne) {
  Node& scene = *LayerManager::sceneLayer;
  for (int i = 0; i < 4; ++i) NotifyOnScreen2::addMsg(i);
  std::vector<std::string> seen;
  // Two seconds are walked through frame by frame, because a single long pass would miss texts
  // that come and go in between. The order of first appearance is what counts.
  for (int i = 0; i < 120; ++i) {
    pass(1 / 60.0f);
    for (const auto& text : texts(scene))
      if (seen.empty() || std::find(seen.begin(), seen.end(), text) == seen.end()) seen.push_back(text);
    EXPECT_LE(texts(scene).size(), 3u);
  }
  EXPECT_THAT(seen, ElementsAre("0", "1", "2", "3"));
  // The timer must end with the queue rather than run on idle.
  EXPECT_FALSE(TimerManager::hasTimer("NotifyOnScreen2"));
}

TEST_F(Notices, ACountdownFollowsTheServersClock) {
  GameGlobal.serverTime = 1000;
  const auto label = addChild(root, newLabel(""));
  int done = 0;
  const CountDown how{.before = "剩余", .done = [&] { ++done; }};
  countDownTo(*label, 1003, how);
  // A second countdown on the same label replaces the first, so done runs once. From 1000 to 4725
  // are 3725 seconds: one hour, two minutes and five seconds.
  countDownTo(*label, 4725, how);
  EXPECT_EQ(label->getString(), "剩余01:02:05");
  GameGlobal.serverTime = 4720;
  pass(1.1f);
  EXPECT_EQ(label->getString(), "剩余00:00:05");
  // The time is already past the target; the label stops at zero instead of going negative.
  GameGlobal.serverTime = 4800;
  pass(3);
  EXPECT_EQ(label->getString(), "剩余00:00:00");
  EXPECT_EQ(done, 1);
  // The server time stays untouched here, so this kind counts by the time that passes.
  createCountDown(*label, 2, {.show = [](int seconds) { return Text(seconds); }});
  pass(1.1f);
  EXPECT_EQ(label->getString(), "1");
}

}  // namespace
