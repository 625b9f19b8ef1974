// Settings of the nearby arena.
#pragma once
#include "gamecore/config/setting_row.h"

namespace gameconfig {

extern const Settings pk_mirror_etc;

}  // namespace gameconfig
