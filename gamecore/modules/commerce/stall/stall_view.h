// The market window: other players' goods, and the player's own stall.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/proto/stall.h"
#include "gamecore/ui/ui.h"

class StallView : public ui::BasePanel {
 public:
  static constexpr Size pageSize{1120, 516};

  explicit StallView(const OpenClose& how);
};

/// The item, its name and the price, in a slot of either page.
void addStallListing(Node& slot, const p_stall_goods& listing, bool opensTip);
