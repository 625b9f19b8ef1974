// The events of the download of resource packages.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SOURCEEXTEND_VIEW{"OPEN_CLOSE_SOURCEEXTEND_VIEW"};
}  // namespace EventType
