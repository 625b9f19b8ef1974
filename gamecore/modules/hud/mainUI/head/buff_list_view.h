// The player's buffs, each with what it does and how long it lasts.
#pragma once
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/scroll_view.h"

class BuffListView : public ui::BasePanel {
 public:
  BuffListView();

 private:
  void updateBufDes();

  Ref<ui::ScrollView> list_;
};
