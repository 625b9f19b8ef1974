// The settings that clients store on the server, for the rules that depend on one.
#pragma once
#include "gamecore/config/setting_constants.h"
#include "practice/characters.h"

namespace practice {

/// The default of `sysConfig` counts until the player changes it.
int settingOf(Character&, SettingConstants::Key);

}  // namespace practice
