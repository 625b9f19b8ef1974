// A second base for a window that PanelManager::clearView leaves open. Its feature must close it itself when
// another role logs in.
#pragma once

struct LastingView {};
