// The window of the treasure hunt: the hunt, the depot of the finds, and the exchange of the treasure score.
#pragma once
#include "gamecore/proto/hunt.h"
#include "gamecore/ui/ui.h"

class FindTreasureView0 : public ui::BasePanel {
 public:
  static constexpr Size pageSize{910, 510};

  FindTreasureView0();
};

/// "Name 寻到: item" in a row of a list; the item's tip belongs to `owner`.
void addTreasureRecord(Node& row, Node& owner, const p_hunt_history& record, const Text& deed);
