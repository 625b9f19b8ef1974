// A blurred picture of what the screen shows now, to stand behind a dialog.
#pragma once
#include "engine/sprite.h"

namespace engine {

/// As large as the canvas, with its lower left corner as anchor.
Own<Sprite> blurredScreen();

}  // namespace engine
