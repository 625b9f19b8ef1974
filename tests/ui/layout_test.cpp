/*
 * Places widgets by a text file of names and coordinates, changes that file from outside or
 * through the editor, and checks both the widgets and the text on disk. A Form looks up a position
 * when a widget is added and goes on following the file afterwards. The file must therefore exist
 * before the first Form or Layout of a test is made.
 */
#include <SDL2/SDL_keycode.h>

#include <chrono>
#include <fstream>

#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/layout_editor.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/paths.h"
#include "tests/ui/scene.h"

namespace {

class Layouts : public SceneTest {
 protected:
  void SetUp() override {
    LayerManager::createLayers();
    // The temporary stream is closed at the end of the statement, so the text is on disk before
    // anything reads it. The last entry lacks its second number and must not count as a position.
    std::ofstream(file) << "# the window\ntitle = 100 200\n\nicon = 300.5 -4\nbroken = 1\n";
  }
  void TearDown() override {
    SceneTest::TearDown();
    std::filesystem::remove(file);
  }
  std::string text() const {
    std::ifstream stream(file);
    return {std::istreambuf_iterator<char>(stream), {}};
  }
  // Every test has a view of its own, since a file is read once.
  const std::string view = testing::UnitTest::GetInstance()->current_test_info()->name();
  // Declared after view because members are initialised in the order of their declaration, and the
  // path is made from view.
  const std::filesystem::path file = dataFolder() / "layout" / (view + ".txt");
};

TEST_F(Layouts, WidgetsFollowTheFile) {
  const ui::Form form(root, view);
  const auto title = form.add("title", make<Node>(), anchored(0.5f, 1).z(3));
  const auto lost = form.add("lost", make<Node>());
  EXPECT_EQ(title->getPosition(), (Vec2{100, 200}));
  EXPECT_EQ(title->getLocalZOrder(), 3);
  // A name that the file lacks leaves its widget at the origin and is noted as missing.
  EXPECT_EQ(lost->getPosition(), Vec2());
  EXPECT_EQ(form["icon"], (Vec2{300.5f, -4}));
  EXPECT_FALSE(form.has("broken"));
  EXPECT_EQ(Layout::missing().back(), view + ".lost");

  std::ofstream(file) << "title = 1 2\nlost = 3 4\n";
  // Two writes in quick succession can carry the same time stamp; five seconds more make the
  // change certain to show.
  std::filesystem::last_write_time(file, std::filesystem::last_write_time(file) + std::chrono::seconds(5));
  Layout::reloadChanged();
  EXPECT_EQ(title->getPosition(), (Vec2{1, 2}));
  EXPECT_EQ(lost->getPosition(), (Vec2{3, 4}));
}

TEST_F(Layouts, TheEditorMovesWidgetsAndSavesOnlyThisView) {
  const Layout edited(view, Layout::edit);
  const auto window = ui::addChild(root, make<Node>(), at(50, 0));
  const ui::Form form(window, view);
  const auto title = form.add("title", make<Node>(Size{80, 40}));
  form.add("new", make<Node>(Size{80, 40}))->setPosition(2000, 0);
  Node& editor = LayerManager::alertLayer->childAt(0);
  pass(0.5f);

  // The finger travels 12.5 and 7.49, which takes the title from 100, 200 to 112.5, 207.49; whole
  // numbers are kept, hence 113, 207.
  engine::Stage::touchBegan({170, 220});
  engine::Stage::touchMoved({182.5f, 227.49f});
  engine::Stage::touchEnded({182.5f, 227.49f});
  EXPECT_EQ(title->getPosition(), (Vec2{113, 207}));
  for (const int key : {SDLK_LEFT, SDLK_LEFT, SDLK_UP}) {
    engine::Stage::key(key, true);
    engine::Stage::key(key, false);
  }
  EXPECT_EQ(title->getPosition(), (Vec2{111, 208}));
  engine::Stage::touchBegan({900, 150});  // the arrow to the right
  // Holding the arrow repeats it: 0.65 seconds make three steps, from 111 to 114.
  pass(0.65f);
  engine::Stage::touchEnded({900, 150});
  EXPECT_EQ(title->getPosition(), (Vec2{114, 208}));

  EXPECT_EQ(text().substr(0, 28), "# the window\ntitle = 100 200");
  tap(Vec2{820, 20});  // the button that saves
  // Saving replaces the numbers of known names and appends new ones, while the comment, the empty
  // line and the broken entry survive. The widget called new was moved to 2000 by code, yet its
  // place in the layout, 0 0, is what gets written.
  EXPECT_EQ(text(), "# the window\ntitle = 114 208\n\nicon = 300.5 -4\nbroken = 1\nnew = 0 0\n");
  EXPECT_FALSE(editor.isRunning());
}

TEST_F(Layouts, TheEditorLeavesWithTheView) {
  const Layout edited(view, Layout::edit);
  pass(0.1f);
  EXPECT_EQ(LayerManager::alertLayer->getChildrenCount(), 1u) << "the view is still being built";
  const ui::Form form(root, view);
  const auto title = form.add("title", make<Node>());
  pass(0.1f);
  // The Form and the Layout are both still in scope here, so it is the widget's departure that
  // ends the editor.
  title->removeFromParent();
  pass(0.1f);
  EXPECT_EQ(LayerManager::alertLayer->getChildrenCount(), 0u);
}

}  // namespace
