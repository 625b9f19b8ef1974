// The reward for installing the publisher's game-box app on Android. Dormant.
#pragma once
#include <string>

namespace GameBoxModel {
/// The name by which Android knows the app.
inline std::string packageName = "com.pemmik.gamebox";

bool isInstalled();
/// One channel offers it.
bool isAvailable();
inline bool isMainUINeedBtn() { return isAvailable() && !isInstalled(); }
}  // namespace GameBoxModel
