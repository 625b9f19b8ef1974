// The picture behind a screen of the road into the world.
#pragma once
#include "engine/canvas.h"
#include "engine/node.h"
#include "gamecore/manager/game_global.h"

/// These screens keep their proportions on every display; their picture grows until it covers it.
inline void coverDisplay(engine::Ref<> picture) {
  const engine::Size display = engine::canvas::size();
  const float wide = display.width / static_cast<float>(GameGlobal.designResolutionW);
  const float high = display.height / static_cast<float>(GameGlobal.designResolutionH);
  picture->setScale(std::max(wide, high) / std::min(wide, high));
}
