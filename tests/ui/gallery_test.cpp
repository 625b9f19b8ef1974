/*
 * Opens each page of the gallery and each overlay of its last page, and fails on any log message
 * from warn upwards. A second test holds the documentation against the example's source files and
 * then plays the example by taps. Both go through save, which lets time pass and draws.
 */
#include "gamecore/ui/gallery.h"

#include <cstdlib>
#include <fstream>

#include "gamecore/log/log.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/example_view.h"
#include "gamecore/util/paths.h"
#include "tests/ui/scene.h"

namespace {

class Gallery : public SceneTest {
 protected:
  /// With CLIENT_PICTURES=folder every picture is saved there, to be looked at.
  static void save(const std::string& name) {
    // Runs even when no folder is set, because drawing may bring out complaints as well.
    pass(0.5f);
    engine::Stage::draw();
    if (const char* folder = std::getenv("CLIENT_PICTURES"))
      engine::canvas::save(std::filesystem::path(folder) / (name + ".png"));
  }
};

TEST_F(Gallery, EveryPageIsShownWithoutAComplaint) {
  std::vector<std::string> complaints;
  // The sink is shared by the whole program and this one refers to a local list, so the former
  // sink is put back before the test ends.
  const auto before = Log::setSink([&](Log::Level level, std::string_view, std::string_view text) {
    if (level >= Log::Level::warn) complaints.emplace_back(text);
  });
  LayerManager::createLayers();
  const auto open = [](int page) {
    // Clears views and alerts, so that each page and overlay is seen alone.
    PanelManager::clearView();
    LayerManager::alertLayer->removeAllChildren();
    auto gallery = PanelManager::pushView(make<ui::GalleryView>());
    gallery->showPage(page);
    pass(0.5f);
    engine::Stage::draw();
    return gallery;
  };
  for (int page = 1; page <= ui::GalleryView::pageCount(); ++page) {
    open(page);
    save(fmt::format("gallery{}", page));
  }
  // The buttons of the last page open what lies over everything else.
  const std::size_t buttons = open(ui::GalleryView::pageCount())->page()->getChildrenCount();
  for (std::size_t i = 0; i < buttons; ++i) {
    // Opens the page afresh for each button, as the overlay before may cover it. A child that is
    // no button would throw here.
    dynamic_cast<ui::Button&>(open(ui::GalleryView::pageCount())->page()->childAt(i)).click();
    save(fmt::format("overlay{}", i + 1));
  }
  Log::setSink(before);
  EXPECT_EQ(complaints, std::vector<std::string>());
}

/// The page for newcomers shows this very window.
TEST_F(Gallery, TheExampleWorksAsItIsWritten) {
  const auto read = [](const std::filesystem::path& path) {
    std::ifstream stream(dataFolder().parent_path() / path);
    return std::string(std::istreambuf_iterator<char>(stream), {});
  };
  const std::string page = read("docs/ui.md");
  // The page must contain the whole file, character for character, between its code marks; a
  // change to the example therefore needs the same change there.
  EXPECT_NE(page.find("```cpp\n" + read("gamecore/ui/example_view.h") + "```"), page.npos);
  EXPECT_NE(page.find("```\n" + read("data/layout/ExampleView.txt") + "```"), page.npos);

  LayerManager::createLayers();
  PanelManager::showView("example");
  save("example");
  ASSERT_TRUE(PanelManager::isViewExist("ExampleView"));
  // The taps go to fixed places, so moving these widgets in the layout means changing the numbers
  // here.
  tap(Vec2{810, 357});  // the gift that waits
  tap(Vec2{717, 287});  // "确 定"
  save("example2");
  EXPECT_FALSE(Layout::missing().size());
  tap(Vec2{900, 550});  // the cross
  EXPECT_FALSE(PanelManager::isViewExist("ExampleView"));
}

}  // namespace
