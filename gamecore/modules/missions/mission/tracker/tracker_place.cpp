#include "gamecore/modules/missions/mission/tracker/tracker_place.h"

#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/ui/owner.h"

namespace {

int panelsInPlace = 0;

void announce() { Dispatcher::dispatchEvent(EventType::SHOW_MISSION_VISIBLE, !isTrackerReplaced()); }

}  // namespace

bool isTrackerReplaced() { return panelsInPlace > 0; }

void replaceTracker(Node& panel) {
  ++panelsInPlace;
  announce();
  ui::whenRemoved(panel, [] {
    --panelsInPlace;
    announce();
  });
}
