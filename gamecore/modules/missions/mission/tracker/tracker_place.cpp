/*
 * Keeps the panels that take the tracker's place in two lists, and announces whether the tracker
 * may show whenever a panel is added or removed.
 */
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"

#include <algorithm>
#include <vector>

#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/ui/owner.h"

namespace {

std::vector<Ref<>> ofMaps, ofEscorts;

bool isAnyVisible(const std::vector<Ref<>>& panels) {
  return std::ranges::any_of(panels, [](const Ref<>& panel) { return panel && panel->isVisible(); });
}

void announce() {
  // The escort panels are set first, because isTrackerReplaced in the event below reads their
  // visibility.
  for (const Ref<>& panel : ofEscorts)
    if (panel) panel->setVisible(!isAnyVisible(ofMaps));
  Dispatcher::dispatchEvent(EventType::SHOW_MISSION_VISIBLE, !isTrackerReplaced());
}

}  // namespace

bool isTrackerReplaced() { return isAnyVisible(ofMaps) || isAnyVisible(ofEscorts); }

void replaceTracker(Node& panel, PanelOf kind) {
  std::vector<Ref<>>& panels = kind == PanelOf::map ? ofMaps : ofEscorts;
  std::erase_if(panels, [](const Ref<>& gone) { return !gone; });
  panels.push_back(refTo(panel));
  announce();
  ui::whenRemoved(panel, announce);
}
