// The events of the family's guardian gods.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
/// A page for the family panel, which hosts it.
inline WindowEvent OPEN_CLOSE_FAMILY_GUARDIAN_PAGE{"OPEN_CLOSE_FAMILY_GUARDIAN_PAGE"};
}  // namespace EventType
