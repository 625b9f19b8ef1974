/*
 * Opens the gallery pages that addCommonGallery registers, saves a picture of each, and fails if
 * anything was logged at warn level or above on the way. The log sink is in place before the
 * registration, so complaints from there count too.
 */
#include "gamecore/ui/gallery.h"

#include "gamecore/common/gallery.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/log/log.h"
#include "gamecore/ui/ui.h"
#include "tests/common/common_scene.h"

namespace {

using CommonGallery = CommonScene;

TEST_F(CommonGallery, EveryPageIsShownWithoutAComplaint) {
  std::vector<std::string> complaints;
  const auto before = Log::setSink([&](Log::Level level, std::string_view, std::string_view text) {
    if (level >= Log::Level::warn) complaints.emplace_back(text);
  });
  // Has to be read before addCommonGallery: the pages already there keep their numbers, and the
  // new ones begin one past them.
  const int first = ui::GalleryView::pageCount() + 1;
  addCommonGallery();
  const auto open = [](int page) {
    PanelManager::clearView();
    for (const auto& layer : {LayerManager::topLayer, LayerManager::alertLayer}) layer->removeAllChildren();
    auto gallery = PanelManager::pushView(make<ui::GalleryView>());
    gallery->showPage(page);
    pass(0.1f);
    return gallery;
  };
  const int last = ui::GalleryView::pageCount();
  for (int page = first; page <= last; ++page) {
    open(page);
    save(fmt::format("common{}", page - first + 1));
  }
  // The buttons of the last page open what lies over everything else.
  const std::size_t buttons = open(last)->page()->getChildrenCount();
  // Every click gets a freshly opened page, because open also clears both upper layers; otherwise
  // one overlay would lie in the next picture.
  for (std::size_t i = 0; i < buttons; ++i) {
    dynamic_cast<ui::Button&>(open(last)->page()->childAt(i)).click();
    save(fmt::format("commonoverlay{}", i + 1));
  }
  // The sink writes to the local complaints, so it must not outlive them.
  Log::setSink(before);
  EXPECT_EQ(complaints, std::vector<std::string>());
}

}  // namespace
