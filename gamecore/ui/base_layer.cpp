/*
 * Connects a layer's touches to its overridable hooks and lays full-screen backdrops behind
 * windows. The constructor registers one touch listener that calls the virtual hooks, and keeps
 * its address so that the layer can be switched later. Dimming and blurred picture go through the
 * same helper, which removes the previous backdrop first, so the two never add up. The closing
 * helpers give a popup further listeners.
 */
#include "gamecore/ui/base_layer.h"

#include "engine/canvas.h"
#include "engine/screen_copy.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"

namespace ui {

BaseLayer::BaseLayer(Touches touches, Size size) : StackView(size) {
  touch_ = &onTouch({.began = [this](const Touch& touch) { return onTouchBegan(touch); },
                     .moved = [this](const Touch& touch) { onTouchMoved(touch); },
                     .ended = [this](const Touch& touch) { onTouchEnded(touch); },
                     .swallow = touches == Touches::swallowed,
                     .enabled = touches != Touches::ignored,
                     .anywhere = true});
}

namespace {

/// Covers the screen from wherever its window stands, also while that slides or is scaled. What lies under it
/// does not react to touches.
class Backdrop : public Node {
 public:
  Backdrop(Color dark, engine::PictureRef picture) : dark_(dark), picture_(std::move(picture)) {
    onTouch({.began = [](const Touch&) { return true; }});
  }
  bool containsWorldPoint(Vec2) const override { return true; }
  void draw(engine::Painter& painter) override {
    const Size screen = engine::canvas::size();
    // The screen's rectangle is taken back into this node's space, so that it fits again once the
    // window's transform is applied: in a window scaled to 0.5, a screen 1000 wide becomes 2000
    // wide here.
    const Rect all = toWorld().inverse().bounds({0, 0, screen.width, screen.height});
    if (picture_) painter.picture(picture_, {0, 0, picture_->size.width, picture_->size.height}, all);
    painter.fill(all, dark_);
  }

 private:
  Color dark_;
  engine::PictureRef picture_;
};

/// In place of the one that the window has.
void setBackdrop(Node& window, Own<Backdrop> backdrop, int z) {
  // Counts down because a removal shifts the indices of the children after it.
  for (std::size_t i = window.getChildrenCount(); i-- > 0;)
    if (dynamic_cast<Backdrop*>(&window.childAt(i))) window.childAt(i).removeFromParent();
  window.addChild(std::move(backdrop), z);
}

}  // namespace

void addDimming(Node& window, int opacity, int z) {
  setBackdrop(window, make<Backdrop>(Color{0, 0, 0, static_cast<std::uint8_t>(opacity)}, nullptr), z);
}

void screenShotCreateBlurredSpr(Node& window) {
  setBackdrop(window, make<Backdrop>(Color{0, 0, 0, 90}, engine::blurredScreen()), -100);
}

void closeOnTouchOutside(BaseLayer& popup) {
  popup.onTouch({.began =
                     [&popup](const Touch& touch) {
                       // False leaves a touch inside the popup to other listeners; only one
                       // outside is claimed.
                       if (popup.containsWorldPoint(touch.location)) return false;
                       popup.onCloseClickedHandler();
                       return true;
                     },
                 .anywhere = true});
  closeOnEscape(popup);
}

void closeOnKeyC(BaseLayer& popup) {
  if (!GameGlobal.isWindows) return;
  // Removes the popup directly, past onCloseClickedHandler(), so an override of that hook does not
  // run.
  popup.onKey([&popup](int key, bool pressed) {
    if (key == 'c' && pressed) popup.removeFromParent();
  });
}

}  // namespace ui
