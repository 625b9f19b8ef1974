// Settings of the prisoner escort.
#pragma once
#include "gamecore/config/setting_row.h"

namespace gameconfig {

extern const Settings yasongMisc;

}  // namespace gameconfig
