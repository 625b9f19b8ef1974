// A window that shows every widget of the kit in its states, page by page: the first thing to look at after a
// change to the kit. It is opened under the name "gallery".
#pragma once
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/choices.h"

namespace ui {

struct GalleryPage {
  const char* name;
  void (*fill)(Node& page);  // of 1120 x 540
};
/// Higher layers add the pages of their widgets.
std::vector<GalleryPage>& galleryPages();

class GalleryView : public BasePanel {
 public:
  GalleryView();
  static int pageCount();
  void showPage(int page) { pages_->select(page); }
  const Ref<>& page() const { return pages_->page(); }

 private:
  Ref<TabPages> pages_;
};

}  // namespace ui
