#include "gamecore/ui/gallery.h"

#include "gamecore/ui/gallery_pages.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

std::vector<GalleryPage>& galleryPages() {
  static std::vector<GalleryPage> pages = {{"按 钮", gallery::buttons}, {"文 字", gallery::texts},
                                           {"选 择", gallery::choices}, {"列 表", gallery::lists},
                                           {"底 图", gallery::frames},  {"进 度", gallery::progress},
                                           {"弹 窗", gallery::overlays}};
  return pages;
}

int GalleryView::pageCount() { return static_cast<int>(galleryPages().size()); }

GalleryView::GalleryView() : BasePanel({.title = "控件一览"}) {
  TabPages::Options options{.size = {1120, 540}, .tabs = {.button = {76, 38}, .size = 18}};
  for (const GalleryPage& page : galleryPages())
    options.pages.push_back({page.name, [fill = page.fill] {
                               auto node = newNode({1120, 540});
                               fill(*node);
                               return node;
                             }});
  pages_ = ui::addChild(*this, newTabPages(std::move(options)), at(20, 14));
}

}  // namespace ui
