// The settings that clients store on the server, for the rules that depend on one.
#pragma once
#include "practice/characters.h"

namespace practice {

/// By its number in `sysConfig`, whose default counts until the player changes it.
int settingOf(Character&, int id);

}  // namespace practice
