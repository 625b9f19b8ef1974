// What the player sees of the connection and of the resource packages: the waiting effect, the question
// whether to connect again, and why a package could not be stored.
#pragma once

/// Once, when the screen layers exist.
void showConnectionOnScreen();
