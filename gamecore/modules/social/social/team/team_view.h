// The team window: six pages behind a column of tabs, and whether the player wants to be teamed up.
#pragma once
#include "gamecore/ui/ui.h"

class TeamView : public ui::BasePanel {
 public:
  explicit TeamView(const OpenClose& how);

 private:
  void addPreference();

  ui::Form form_{*this, "TeamView"};
};
