// Telling everybody what has changed about the main role.
#pragma once
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

/// Each attribute whose value is not that of the record before raises its event.
void announceAttributes(const RoleAttributes& before);
void announceLevel(const LevelChange&);
