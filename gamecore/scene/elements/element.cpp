/*
 * Puts elements into the scene view's middle layer, unless a subclass overrides layer().
 */
#include "gamecore/scene/elements/element.h"

#include "gamecore/scene/scene_view.h"

Node& Element::layer() const { return *SceneView::getInstance().middleLayer; }
