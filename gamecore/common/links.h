// Link commands of the game data: "link|11|1", "gotoNpc|10000231|1", "transfer|100001|35|87".
#pragma once
#include <functional>
#include <string_view>

namespace LinkModel {

/// Opens the window, or takes the player to the place.
inline std::function<void(std::string_view cmd)> onLink = [](std::string_view) {};

}  // namespace LinkModel
