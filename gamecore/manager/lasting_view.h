#pragma once

/// A second base for a window that PanelManager::clearView leaves open, since it alone can claim something or
/// the player keeps it beside everything else.
struct LastingView {};

namespace PanelManager {
/// Closes every window, those included, for another role.
void closeAll();
}  // namespace PanelManager
