/*
 * Checks the three kinds of broadcast lines by letting time pass and reading the texts on their
 * layer. Each kind has a queue of its own, and the tests pin down when a line follows another,
 * which lines are dropped, and when the queue is emptied.
 */
#include "gamecore/ui/broadcast.h"

#include <gmock/gmock.h>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "tests/ui/scene.h"
#include "tests/ui/texts.h"

namespace {

using testing::ElementsAre;

class Broadcasts : public SceneTest {
 protected:
  void SetUp() override { LayerManager::createLayers(); }
};

TEST_F(Broadcasts, TheMarqueeWaitsUntilItIsSwitchedOn) {
  Node& windows = *LayerManager::windowLayer;
  for (const char* line : {"一", "二", "三"}) BroadcastMessage::addMsg(line);
  pass(1);
  EXPECT_TRUE(texts(windows).empty());
  BroadcastMessage::notifyOn();
  EXPECT_THAT(texts(windows), ElementsAre("一"));
  pass(8.45f);
  EXPECT_THAT(texts(windows), ElementsAre("一", "二")) << "the next comes just before the last has left";
  pass(9);
  EXPECT_THAT(texts(windows), ElementsAre("三"));
  pass(10);
  EXPECT_TRUE(texts(windows).empty());
  // Once switched on it stays so: a new line on an empty marquee shows at once.
  BroadcastMessage::addMsg("四");
  EXPECT_THAT(texts(windows), ElementsAre("四"));
}

TEST_F(Broadcasts, OnlyTheNewestPopupLinesWait) {
  Node& top = *LayerManager::topLayer;
  std::vector<std::string> seen;
  for (int i = 1; i <= 7; ++i) BroadcastMessage::addShowMsg(i);
  for (int i = 0; i < 6; ++i) {
    pass(1);
    for (const auto& text : texts(top)) seen.push_back(text);
    pass(2.45f);
  }
  EXPECT_THAT(seen, ElementsAre("1", "3", "4", "5", "6", "7"));
}

TEST_F(Broadcasts, AFloodIsBoundedAndEndsWithTheRole) {
  Node& top = *LayerManager::topLayer;
  for (int i = 1; i <= 1000; ++i) BroadcastMessage::addBottomMsg(i);
  pass(4);
  // The first line was on show and 50 waited, so 951 is next after it.
  EXPECT_THAT(texts(top), ElementsAre("951"));
  // Drops the lines still waiting, or the new one would have to queue behind them.
  renewStores();
  BroadcastMessage::addBottomMsg("新");
  EXPECT_THAT(texts(top), ElementsAre("新"));
  pass(4);
  EXPECT_TRUE(texts(top).empty());
}

}  // namespace
