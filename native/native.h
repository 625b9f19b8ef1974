// Everything of the low layer that answers later answers from here.
#pragma once

/// Called once a frame by the main loop.
void pollNative();
