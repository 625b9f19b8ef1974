// A blurred picture of what the screen shows now, to stand behind a dialog.
#pragma once
#include "engine/picture.h"

namespace engine {

/// A small one: stretching it over the screen smooths it. Null when the screen cannot be read.
PictureRef blurredScreen();

}  // namespace engine
