// The table that compares the privileges of the VIP levels.
#pragma once
#include "gamecore/ui/ui.h"

class VipTeQuanView : public ui::BasePanel {
 public:
  VipTeQuanView();
};
