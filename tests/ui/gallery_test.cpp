#include "gamecore/ui/gallery.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/ui/scene.h"

namespace {

class Gallery : public SceneTest {
 protected:
  /// With CLIENT_PICTURES=folder every picture is saved there, to be looked at.
  static void save(const std::string& name) {
    pass(0.5f);
    engine::Stage::draw();
    if (const char* folder = std::getenv("CLIENT_PICTURES"))
      engine::canvas::save(std::filesystem::path(folder) / (name + ".png"));
  }
};

TEST_F(Gallery, EveryPageIsShownWithoutAComplaint) {
  std::vector<std::string> complaints;
  const auto before = Log::setSink([&](Log::Level level, std::string_view, std::string_view text) {
    if (level >= Log::Level::warn) complaints.emplace_back(text);
  });
  LayerManager::createLayers();
  ui::start();
  const auto open = [](int page) {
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
    dynamic_cast<ui::Button&>(open(ui::GalleryView::pageCount())->page()->childAt(i)).click();
    save(fmt::format("overlay{}", i + 1));
  }
  Log::setSink(before);
  EXPECT_EQ(complaints, std::vector<std::string>());
}

}  // namespace
