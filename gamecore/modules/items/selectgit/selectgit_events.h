// The events of the choose-one gift box.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SELECTGIT_VIEW{"OPEN_CLOSE_SELECTGIT_VIEW"};
}  // namespace EventType
