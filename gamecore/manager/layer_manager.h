// The six layers that everything on the screen hangs in, from the map up to the alerts.
#pragma once
#include "engine/shapes.h"

namespace LayerManager {

/// Builds the layers on the first call; later calls change nothing.
void createLayers();

inline engine::Ref<engine::Layer> sceneLayer;   // the map, weather
inline engine::Ref<engine::Layer> uiLayer;      // the main screen and its side panels
inline engine::Ref<engine::Layer> windowLayer;  // the window stack, scaled down on narrow screens
inline engine::Ref<engine::Layer> topLayer;     // floating notices, broadcasts, guide arrows
inline engine::Ref<engine::Layer> fullLayer;    // login views, stretched over the whole screen
inline engine::Ref<engine::Layer> alertLayer;   // dialogs and whatever must lie above all

/// Shows a view that is laid out for the whole screen of the design. On a narrow screen it is shown smaller
/// instead of squeezed.
engine::Ref<> addFullScreen(engine::Own<engine::Node> view);
template <class View>
engine::Ref<View> addFullScreen(engine::Own<View> view) {
  const engine::Ref<View> ref(view.get());
  addFullScreen(engine::Own<engine::Node>(std::move(view)));
  return ref;
}

/// What the window layer is scaled by; a view that covers the whole screen from there undoes it.
inline float windowScale = 1;

}  // namespace LayerManager
