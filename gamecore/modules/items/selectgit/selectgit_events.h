// The events of the choose-one gift box.
#pragma once
#include "gamecore/manager/dispatcher.h"

/// A box in the bag.
struct GiftBox {
  int id = 0, typeId = 0;
};

namespace EventType {
inline WindowEventOf<GiftBox> OPEN_CLOSE_SELECTGIT_VIEW{"OPEN_CLOSE_SELECTGIT_VIEW"};
}  // namespace EventType
