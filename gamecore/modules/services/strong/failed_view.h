// The screen after a lost fight: ways to grow stronger, and a button that presses itself after ten seconds.
#pragma once
#include "gamecore/config/tables/strong.h"
#include "gamecore/ui/ui.h"

class FailedView : public ui::BasePanel {
 public:
  explicit FailedView(const OpenClose& how);

 private:
  void addQuitButton(const std::string& caption);
  void addWays();
  void fill(Node& cell, int index);

  ui::Form form_{*this, "FailedView"};
  std::vector<const StrongRow*> rows_;
};
