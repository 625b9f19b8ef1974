// The three social channels on which the game can be shared, and the reward for the first time.
#pragma once
#include "gamecore/ui/ui.h"

class ShareView : public ui::BasePanel {
 public:
  ShareView();

 private:
  ui::Form form_{*this, "ShareView"};
};
