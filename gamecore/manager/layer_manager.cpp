/*
 * Stacks the layers under the stage root and fits them to the canvas. createLayers() has to run
 * before addFullScreen(), which places its view through fullLayer.
 */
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
  sceneLayer->setQuickTouches(true);
  sceneLayer->setOwnTaps(true);  // the ground behind a window is not what the player taps on
  for (const auto& layer : {windowLayer, topLayer, fullLayer, alertLayer}) layer->setReadFirst(true);
  const engine::Size design = {static_cast<float>(GameGlobal.designResolutionW),
                               static_cast<float>(GameGlobal.designResolutionH)};
  // For a design of 960 x 640 on a canvas of 1920 x 1080, fit is min(2, 1.6875) = 1.6875;
  // fullLayer then covers 1620 x 1080 and moves 150 to the right.
  const float fit = std::min(visible.width / design.width, visible.height / design.height);
  fullLayer->setScale(fit);
  fullLayer->setPosition(
      {(visible.width - design.width * fit) / 2, (visible.height - design.height * fit) / 2});
  windowScale = std::min(1.0f, fit);
  for (const auto& layer : {uiLayer, windowLayer}) {
    layer->setScale(windowScale);
    // A scale of 0.5 alone would fill only half the canvas each way, so the content size becomes
    // twice the canvas.
    layer->setContentSize(visible * (1 / windowScale));
  }
}

engine::Ref<> addFullScreen(engine::Own<engine::Node> view) {
  const engine::Size screen = engine::canvas::size();
  view->setAnchorUsed(true);
  view->setAnchorPoint({0.5f, 0.5f});
  // fullLayer is scaled and shifted, so the centre of the canvas has to be turned into its
  // coordinates.
  view->setPosition(fullLayer->convertToNodeSpace({screen.width / 2, screen.height / 2}));
  return fullLayer->addChild(std::move(view));
}

}  // namespace LayerManager
