// The events of the idle stages.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline Event<> STOP_AUTO_FB{"STOP_AUTO_FB"};  // the bag is full: no further stage is begun automatically
}  // namespace EventType
