// The events of forging. OPEN_CLOSE_DUANZAO_VIEW stands in common/common_events.h; its `index` is the tab:
// 1 reinforcement, 2 spirit infusion, 3 special stones. Its `type` is the character whose slots the
// reinforcement shows first, 1 to 3.
#pragma once
#include "gamecore/common/common_events.h"

namespace EventType {
inline Event<> SLOT_QIANGHUA_SUCCESS{"SLOT_QIANGHUA_SUCCESS"};  // a slot was reinforced
inline Event<> SLOT_ZHULING_SUCCESS{"SLOT_ZHULING_SUCCESS"};    // a slot was infused
}  // namespace EventType
