// The mission tracker's place at the left edge of the screen, which it leaves to the panel of whatever the
// player takes part in.
#pragma once
#include "gamecore/ui/names.h"

/// The panel of an escort goes with the player from map to map, and is hidden where another has the place.
enum class PanelOf { map, escort };

/// The tracker is hidden as long as one of these panels is visible. One that shows or hides itself raises
/// SHOW_MISSION_VISIBLE.
void replaceTracker(Node& panel, PanelOf = PanelOf::map);
bool isTrackerReplaced();
