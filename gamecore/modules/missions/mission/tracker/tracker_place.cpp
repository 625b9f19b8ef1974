#include "gamecore/modules/missions/mission/tracker/tracker_place.h"

#include <algorithm>
#include <vector>

#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/ui/owner.h"

namespace {

std::vector<Ref<>> panels;

void announce() { Dispatcher::dispatchEvent(EventType::SHOW_MISSION_VISIBLE, !isTrackerReplaced()); }

}  // namespace

bool isTrackerReplaced() {
  return std::ranges::any_of(panels, [](const Ref<>& panel) { return panel && panel->isVisible(); });
}

void replaceTracker(Node& panel) {
  std::erase_if(panels, [](const Ref<>& gone) { return !gone; });
  panels.push_back(refTo(panel));
  announce();
  ui::whenRemoved(panel, announce);
}
