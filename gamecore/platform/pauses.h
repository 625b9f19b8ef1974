// The player turns to something else, and comes back to the game.
#pragma once

/// Whoever watches the device calls these.
void androidOnPause();
void androidOnResume();

/// Silences the game while the player is away. Once, at the start.
void muteInPauses();
