#include "gamecore/manager/layer_manager.h"

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/game_global.h"

namespace LayerManager {

void createLayers() {
  if (sceneLayer) return;
  const engine::Size visible = engine::canvas::size();
  auto root = engine::Stage::root().addChild(engine::make<engine::Layer>(visible));
  for (auto* layer : {&sceneLayer, &uiLayer, &windowLayer, &topLayer, &fullLayer, &alertLayer})
    *layer = root->addChild(engine::make<engine::Layer>(visible));
  fullLayer->setScale(visible.width / static_cast<float>(GameGlobal.designResolutionW),
                      visible.height / static_cast<float>(GameGlobal.designResolutionH));
  windowScale = std::min(1.0f, visible.width / 1280);
  windowLayer->setScale(windowScale);
}

}  // namespace LayerManager
