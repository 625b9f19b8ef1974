// The two celebrations that fill the screen until the player touches it.
#pragma once
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/ui/names.h"

/// A system has opened. Dismissing it is remembered on the device.
Own<Node> newSystemOpenAlert(const SystemOpenAlert& alert);

/// A feature was unlocked; at the end lights fly to its button. Null for a skill that the game doesn't have.
Own<Node> newSystemOpenShowView(const OpenClose& how);
