// The six layers that everything on the screen hangs in, from the map up to the alerts.
#pragma once
#include "engine/shapes.h"

namespace LayerManager {

/// Builds the layers on the first call; later calls change nothing.
void createLayers();

inline engine::Ref<engine::Layer> sceneLayer;   // the map, weather
inline engine::Ref<engine::Layer> uiLayer;      // the main screen and its side panels
inline engine::Ref<engine::Layer> windowLayer;  // the window stack
inline engine::Ref<engine::Layer> topLayer;     // floating notices, broadcasts, guide arrows
inline engine::Ref<engine::Layer> fullLayer;    // login views, stretched over the whole screen
inline engine::Ref<engine::Layer> alertLayer;   // dialogs and whatever must lie above all

/// Shows a view that is laid out for the whole screen of the design, as large as the screen allows.
engine::Ref<> addFullScreen(engine::Own<engine::Node> view);
template <class View>
engine::Ref<View> addFullScreen(engine::Own<View> view) {
  const engine::Ref<View> ref(view.get());
  addFullScreen(engine::Own<engine::Node>(std::move(view)));
  return ref;
}

/// What the main screen and the windows are scaled by, so that small screens show all of them. The content
/// size of their layers is the room that they have.
inline float windowScale = 1;

}  // namespace LayerManager
