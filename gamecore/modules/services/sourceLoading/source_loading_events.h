// The events of the download of resource packages.
#pragma once
#include "gamecore/manager/packages/seg_load_module.h"

namespace EventType {
inline WindowEventOf<PackageProgress> OPEN_CLOSE_SOURCEEXTEND_VIEW{"OPEN_CLOSE_SOURCEEXTEND_VIEW"};
}  // namespace EventType
