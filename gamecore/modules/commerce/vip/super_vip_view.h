// The exclusive service of VIP players, with its contact to be copied.
#pragma once
#include "gamecore/ui/ui.h"

class SuperVipView : public ui::BasePanel {
 public:
  SuperVipView();

 private:
  void addContact();

  ui::Form form_{*this, "SuperVipView"};
};
