// The panel beside the maze, and the window of the seventh floor's NPC.
#pragma once
#include "gamecore/modules/activities/activity_panel.h"

class ShiMuMiShiTaskView : public TimedActivityPanel {
 public:
  ShiMuMiShiTaskView();

 private:
  void updateView();

  ui::Form form_{*layer(), "ShiMuMiShiTaskView"};
  Ref<Label> text_;
  Ref<ui::MultiLabel> boss_;
  Ref<> arrow_;
};

class ShiMuNpcView : public ui::BasePanel {
 public:
  /// The `type` is the activity that gives the title.
  explicit ShiMuNpcView(const OpenClose& how);

 private:
  void showRank(int rank);

  ui::Form form_{*this, "ShiMuNpcView"};
  Ref<ui::HtmlLabel> rank_;
  Ref<ui::Button> button_;
};
