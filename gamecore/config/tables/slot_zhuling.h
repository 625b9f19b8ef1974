// Spirit infusion of an equipment slot. A row holds the slot's whole bonus and what the step to the level
// costs.
#pragma once
#include "gamecore/config/tables/slot_reinforce.h"

using SlotZhulingRow = SlotReinforceRow;

namespace gameconfig {

extern const Table<&SlotZhulingRow::level> slot_zhuling;

}  // namespace gameconfig
