// The resource packages with their progress; one or all of them can be downloaded again.
#pragma once
#include "gamecore/ui/ui.h"

class ResourceDownAgainView : public ui::BasePanel {
 public:
  ResourceDownAgainView();

 private:
  void fill(Node& cell, int number);
  void askReload(int number);
  void askReloadAll();

  ui::Form form_{*this, "ResourceDownAgainView"};
  Ref<ui::TableView> list_;
};
