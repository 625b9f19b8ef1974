// The events of the developers' screens, which only debug builds answer.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_CMD_VIEW{"OPEN_CLOSE_CMD_VIEW"};  // the game masters' commands
inline WindowEvent OPEN_CLOSE_ANIMPOS_VIEW{
    "OPEN_CLOSE_ANIMPOS_VIEW"};  // an empty panel to place animations on
}  // namespace EventType
