// What stands in the lower right corner in hang mode, in place of the skill buttons.
#pragma once
#include "gamecore/ui/ui.h"

Ref<> showStageLayer();
