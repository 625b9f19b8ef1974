// The dialog of a trace item: it takes the name of the player who is to be found.
#pragma once
#include "gamecore/ui/base_panel.h"

class ToFindPlayerView : public ui::BasePanel {
 public:
  explicit ToFindPlayerView(const OpenClose& how);

 private:
  void trace(std::string_view name);

  ui::Form form_{*this, "ToFindPlayerView"};
  int goodsId_;
};
