#pragma once
#include <vector>

#include "gamecore/ui/names.h"

namespace ui {

/// Shows these pictures one after the other, so the first one tells it from others.
struct AnimatedSprite : Sprite {
  std::vector<engine::PictureRef> pictures;
};

}  // namespace ui
