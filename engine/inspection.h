// What tests and tools need of the engine, and the game does not.
#pragma once
#include <string>
#include <vector>

namespace engine {

/// From now on stand-ins and ground are drawn only when first painted. A run that paints little starts much
/// sooner; a game would stutter, since figures are no longer drawn in the background.
void deferStandIns();

/// The names of the sheets that somebody holds, sorted.
std::vector<std::string> heldSheets();

/// The timers and actions of all nodes.
std::size_t timersAndActions();

/// For a child process, which has none of its parent's threads: work in the background goes on in a new one.
void renewBackground();

}  // namespace engine
