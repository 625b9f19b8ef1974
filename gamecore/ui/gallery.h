// A window that shows every widget of the kit in its states, page by page: the first thing to look at after a
// change to the kit. It is open under the name "gallery".
#pragma once
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/choices.h"

namespace ui {

class GalleryView : public BasePanel {
 public:
  GalleryView();
  static int pageCount();
  void showPage(int page);

 private:
  Ref<TabBar> tabs_;
  Ref<> page_;
};

}  // namespace ui
