// What features report to the list of things that could be improved.
#pragma once
#include <map>

#include "gamecore/common/main_notice.h"

struct Hints : std::map<int, bool> {
  Subscription listening = EventType::ADD_REMOVE_NOTIFY_DATA.listen(
      [this](GrowthHint hint) { (*this)[hint.id] = hint.hasNotice; });
};
