#include "gamecore/ui/base_layer.h"

#include "engine/canvas.h"
#include "gamecore/manager/layer_manager.h"

namespace ui {

BaseLayer::BaseLayer(Touches touches, Size size) : StackView(size) {
  touch_ = &onTouch({.began = [this](const Touch& touch) { return onTouchBegan(touch); },
                     .moved = [this](const Touch& touch) { onTouchMoved(touch); },
                     .ended = [this](const Touch& touch) { onTouchEnded(touch); },
                     .swallow = touches == Touches::swallowed,
                     .enabled = touches != Touches::ignored});
}

namespace {

/// Covers the screen from wherever its window stands, also while that slides or is scaled.
class Dimming : public Node {
 public:
  explicit Dimming(Color color) : dark_(color) {}
  void draw(engine::Painter& painter) override {
    const Size screen = engine::canvas::size();
    painter.fill(toWorld().inverse().bounds({0, 0, screen.width, screen.height}), dark_);
  }

 private:
  Color dark_;
};

}  // namespace

void addDimming(Node& window, int opacity, int z) {
  window.addChild(make<Dimming>(Color{0, 0, 0, static_cast<std::uint8_t>(opacity)}), z);
}

void closeOnTouchOutside(BaseLayer& popup) {
  popup.onTouch({.began = [&popup](const Touch& touch) {
    if (popup.containsWorldPoint(touch.location)) return false;
    popup.onCloseClickedHandler();
    return true;
  }});
}

}  // namespace ui
