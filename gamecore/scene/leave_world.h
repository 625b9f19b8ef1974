// The way out of the world while the client goes on running.
#pragma once

namespace SceneModule {

/// Ends whatever my player does and takes the map off the screen. The next map counts as the first one.
void leaveWorld();

}  // namespace SceneModule
