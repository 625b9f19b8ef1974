// The resource packages with their progress; one or all of them can be downloaded again, and with 修复
// whatever else has been downloaded too.
#pragma once
#include "gamecore/ui/ui.h"

class ResourceDownAgainView : public ui::BasePanel {
 public:
  ResourceDownAgainView();

 private:
  void fill(Node& cell, int number);
  void askReload(int number);
  void askReloadAll();
  void askRepair();

  ui::Form form_{*this, "ResourceDownAgainView"};
  Ref<ui::TableView> list_;
};
