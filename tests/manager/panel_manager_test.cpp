/*
 * Tries out the window stack of PanelManager on a canvas that is not shown. Windows are pushed,
 * then closed through the manager or behind its back, and the tests look at draw order, names,
 * sounds and scale. The stack is shared by the tests, so the fixture clears it after each.
 */
#include "gamecore/manager/panel_manager.h"

#include <gmock/gmock.h>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/layer_manager.h"

namespace {

using engine::Own;
using engine::Ref;

struct Bag : StackView {
  using StackView::StackView;
  void setGuideObject() override { ++guided; }
  int guided = 0;
};

Own<StackView> named(std::string name) {
  auto view = engine::make<StackView>(engine::Size{200, 100});
  view->viewName = std::move(name);
  return view;
}

struct Panels : testing::Test {
  static void SetUpTestSuite() {
    engine::canvas::open({.size = {1136, 640}, .onScreen = false});
    LayerManager::createLayers();
  }
  ~Panels() override { PanelManager::clearView(); }
};

TEST_F(Panels, WindowsStayInOneUnbrokenOrder) {
  const auto bag = PanelManager::pushView(engine::make<Bag>());
  const auto shop = PanelManager::pushView(named("shop")), mail = PanelManager::pushView(named("mail"));
  EXPECT_EQ(bag->guided, 1);
  // Orders start at 101: bag 101, shop 102, mail 103. When one leaves, those above move down so
  // that no gap stays.
  EXPECT_EQ(mail->getLocalZOrder(), 103);

  PanelManager::popView(shop);
  EXPECT_FALSE(PanelManager::isViewExist("shop"));
  EXPECT_EQ(mail->getLocalZOrder(), 102);
  bag->removeFromParent();  // not by the stack
  EXPECT_EQ(PanelManager::getNextOrder(), 102);
  EXPECT_EQ(mail->getLocalZOrder(), 101);

  PanelManager::clearView();
  EXPECT_FALSE(mail);
  // The handle from pushView does not own the window and is empty after clearView; popping an
  // empty one must leave the stack as it is.
  PanelManager::popView(mail);
  EXPECT_EQ(PanelManager::getNextOrder(), 101);
}

TEST_F(Panels, OneOfTwoWindowsWithOneNameCloses) {
  const auto first = PanelManager::pushView(named("collect")),
             second = PanelManager::pushView(named("collect"));
  // Goes by the window itself; closing by name could hit first instead.
  PanelManager::popView(second);
  EXPECT_TRUE(first);
  EXPECT_TRUE(PanelManager::isViewExist("collect"));
  PanelManager::popView(first);
  EXPECT_FALSE(PanelManager::isViewExist("collect"));
}

TEST_F(Panels, ANamedWindowIsOpenOnce) {
  PanelManager::addNamedView("report", [](const std::any&) { return named("report"); });
  // The second showView closes the window of the first, so before is empty by the time it is
  // checked.
  const Ref<StackView> before = PanelManager::showView("report"), now = PanelManager::showView("report");
  EXPECT_FALSE(before);
  PanelManager::closeView("report");
  EXPECT_FALSE(now);
  EXPECT_THROW(PanelManager::showView("nothing"), std::invalid_argument);
}

TEST_F(Panels, SomeWindowsOpenWithAVoice) {
  std::vector<std::string> heard;
  GameMusicManager::output.playEffect = [&](const std::string& path) { heard.push_back(path); };
  GameMusicManager::gameEnterHandler();
  for (const char* name : {"shop", "bb", "", "nobody"}) {
    auto view = engine::make<StackView>();
    view->openClassName = name;
    PanelManager::pushView(std::move(view));
  }
  EXPECT_THAT(heard, testing::ElementsAre("sounds/tips_4_1.mp3"));
  // Puts the engine's output back, since playEffect holds a reference to the local heard.
  GameMusicManager::output = GameMusicManager::engineSound();
}

TEST_F(Panels, NarrowScreensShowWindowsSmaller) {
  EXPECT_FLOAT_EQ(LayerManager::windowScale, 0.8875f);
  const auto bag = PanelManager::pushView(engine::make<Bag>(engine::Size{200, 100}));
  const engine::Vec2 middle = bag->convertToWorldSpace({100, 50});
  // (100, 50) is the middle of the window and must fall on the middle of the 1136 x 640 canvas
  // despite the scale.
  EXPECT_NEAR(middle.x, 568, 0.1);
  EXPECT_NEAR(middle.y, 320, 0.1);
}

}  // namespace
