/*
 * Keeps the list of gallery pages, builds the window that shows them as tabs, and holds the small
 * helpers the pages share. The window reads the list once, in its constructor, so higher layers
 * must add their pages before it is made; pageCount counts the list as it stands at the call.
 */
#include "gamecore/ui/gallery.h"

#include "gamecore/ui/gallery_pages.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

Ref<> gallery::section(Node& page, const Text& caption, Rect area) {
  const auto frame =
      addChild(page, new9Spr("#common/panel0_2.png", area.size()), at(area.x, area.y).anchor(0, 0));
  addChild(frame, newLabel(caption, {.size = 18, .color = color::orange2}),
           at(16, area.height - 22).anchor(0, 0.5f));
  return frame;
}

void gallery::note(const Ref<>& section, const Text& text, Vec2 place) {
  addChild(section, newLabel(text, {.size = 14, .color = color::grey3}), at(place));
}

std::string gallery::number(int index, const char* what) { return fmt::format("{}{}", what, index); }

std::vector<GalleryPage>& galleryPages() {
  // Built on the first call, so code in another source file can add pages during start-up and
  // still find it ready.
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
                               // The function pointer is copied; a reference to the entry would
                               // dangle once a page is added and the vector moves.
                               auto node = newNode({1120, 540});
                               fill(*node);
                               return node;
                             }});
  pages_ = ui::addChild(*this, newTabPages(std::move(options)), at(20, 14));
}

}  // namespace ui
