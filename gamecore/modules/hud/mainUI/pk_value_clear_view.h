// Explains PK points, and clears them all for one ingot a point.
#pragma once
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/progress.h"

class PkValueClearView : public ui::BasePanel {
 public:
  PkValueClearView();

 private:
  void showPoints();
  void askToClear();

  ui::Form form_{*this, "PkValueClearView"};
  Ref<ui::ProgressBar> bar_;
  Ref<Label> points_, gold_;
};
