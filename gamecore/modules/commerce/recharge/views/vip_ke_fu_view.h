// Advertises the personal customer service to players who have recharged enough.
#pragma once
#include "gamecore/ui/ui.h"

class VipKeFuView : public ui::BasePanel {
 public:
  VipKeFuView();
};
