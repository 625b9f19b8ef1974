// The events of the template feature.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_TEST_VIEW{"OPEN_CLOSE_TEST_VIEW"};
}  // namespace EventType
