// The events of the ranked mirror arena.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/mirror_race.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_WANGZHEFIGHT_PAGE{"OPEN_CLOSE_WANGZHEFIGHT_PAGE"};  // of the arena hub
inline WindowEventOf<m_mirror_race_result_toc> OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW{
    "OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW"};
}  // namespace EventType
