// Settings of the ranked mirror arena.
#pragma once
#include "gamecore/config/setting_row.h"

namespace gameconfig {

extern const Settings mirror_race_etc;

}  // namespace gameconfig
