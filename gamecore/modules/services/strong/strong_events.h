// The events of the become-stronger hints and of the screen after a lost fight. Features report their hints
// with a MainNotice.
#pragma once
#include <functional>
#include <string>

#include "gamecore/manager/dispatcher.h"

struct FailedScreen {
  bool notClear = false;                    // stays through a change of map
  std::function<void()> quitCallback = {};  // runs once, however the screen closes
  std::string customBtnText = "退出";
};

namespace EventType {
inline WindowEventOf<FailedScreen> OPEN_CLOSE_FAILED_VIEW{"OPEN_CLOSE_FAILED_VIEW"};
inline WindowEvent OPEN_CLOSE_STRONG_LIST_VIEW{"OPEN_CLOSE_STRONG_LIST_VIEW"};
}  // namespace EventType
