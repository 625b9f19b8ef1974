// What the player has sold on the market, and the profit that waits to be fetched. Dormant.
#pragma once
#include "gamecore/ui/ui.h"

class StallRecordOfMyView : public ui::BasePanel {
 public:
  StallRecordOfMyView();
};
