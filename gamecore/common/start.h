// What the shared widgets and rules do for the rooms below them.
#pragma once

/// When the client starts; further calls change nothing.
void startCommon();
