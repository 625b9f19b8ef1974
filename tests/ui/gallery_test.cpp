#include "gamecore/ui/gallery.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/layer_manager.h"
#include "tests/ui/scene.h"

namespace {

class Gallery : public SceneTest {};

/// With CLIENT_PICTURES=folder every page is saved there, to be looked at.
TEST_F(Gallery, EveryPageIsShownWithoutAComplaint) {
  std::vector<std::string> complaints;
  const auto before = Log::setSink([&](Log::Level level, std::string_view, std::string_view text) {
    if (level >= Log::Level::warn) complaints.emplace_back(text);
  });
  LayerManager::createLayers();
  auto gallery = PanelManager::pushView(make<ui::GalleryView>());
  const char* folder = std::getenv("CLIENT_PICTURES");
  for (int page = 1; page <= ui::GalleryView::pageCount(); ++page) {
    gallery->showPage(page);
    pass(0.5f);
    engine::Stage::draw();
    if (folder) engine::canvas::save(std::filesystem::path(folder) / fmt::format("gallery{}.png", page));
  }
  Log::setSink(before);
  EXPECT_EQ(complaints, std::vector<std::string>());
}

}  // namespace
