// The settings that clients store on the server, for the rules that depend on one.
#pragma once
#include <optional>

#include "practice/characters.h"

namespace practice {

/// By its number in `sysConfig`. Empty as long as the player has not changed it.
std::optional<int> settingOf(Character&, int id);

}  // namespace practice
