// What each link code leads to. Windows are named by their events, so the router knows no other feature, and
// a link to something that this client doesn't have leads nowhere.
#pragma once
#include "gamecore/common/travel_events.h"

/// An unknown code does nothing. Whether a system is open yet is for its window to say.
void followConfigLink(const ConfigLink& link);
