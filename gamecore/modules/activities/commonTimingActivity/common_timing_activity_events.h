// The events that the timed activities share.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct TimingActivityDialog {
  int activity_id = 0;
  std::function<void()> enterCallBack = {};  // in place of the usual way in
};

namespace EventType {
/// Counts down to the server time that is its data, and closes itself: `{.data = endTime}`.
inline WindowEventOf<std::int64_t> OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW{
    "OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW"};
inline WindowEventOf<TimingActivityDialog> OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW{
    "OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW"};
}  // namespace EventType
