// The events of the notices of newly opened systems.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "gamecore/manager/dispatcher.h"

struct LevelNotice3Row;

/// A notice that fills the screen.
struct SystemOpenAlert {
  enum Kind { AlertView, AlertEffect };  // a picture, an animation

  const LevelNotice3Row* row = nullptr;
  Kind openType = AlertView;
};

struct SystemOpenDetail {
  std::optional<int> id = {};           // a row of levelNotice3 that has opened; none: the next locked system
  std::string btnStr = {};              // in place of the button's own caption
  std::function<void()> callBack = {};  // when the window has gone
};

/// Where the lights of the unlock show fly, unless the event's `index` names a button of the lower bar.
struct SystemOpenShow {
  enum Type { runeTower = 1, skill = 2 };  // the event's `type`

  int floor = 0, weight = 0;  // an icon of the upper rows
  int sid = 0;                // the skill
};

namespace EventType {
inline WindowEventOf<SystemOpenAlert> ALERT_SYSTEM_OPEN{"ALERT_SYSTEM_OPEN"};
inline WindowEventOf<SystemOpenDetail> OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW{
    "OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW"};
inline WindowEventOf<SystemOpenShow> OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW{"OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW"};
inline Event<> SYSTEM_OPEN_DAY_CHANGED_CHECK{"SYSTEM_OPEN_DAY_CHANGED_CHECK"};  // has today opened a system?
}  // namespace EventType
