// The events of the challenge ladder.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_BLOOD_SYSTEM_VIEW{"OPEN_CLOSE_BLOOD_SYSTEM_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_FAIL_INFO_VIEW{"OPEN_CLOSE_HALL_FAIL_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_FAME_FINISH_VIEW{"OPEN_CLOSE_HALL_FAME_FINISH_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_FAME_INFO_VIEW{"OPEN_CLOSE_HALL_FAME_INFO_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW{"OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW"};
inline WindowEvent OPEN_CLOSE_HALL_OF_FAME_VIEW{"OPEN_CLOSE_HALL_OF_FAME_VIEW"};
inline WindowEvent OPEN_CLOSE_STRONGER_VIEW{"OPEN_CLOSE_STRONGER_VIEW"};
}  // namespace EventType
