// Settings of fishing on the cross-server island.
#pragma once
#include "gamecore/config/setting_row.h"

namespace gameconfig {

extern const Settings cross_fishing_etc;

}  // namespace gameconfig
