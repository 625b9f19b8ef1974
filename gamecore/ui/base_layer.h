// The base of everything that is more than a widget: popups, side panels, pages, and windows (base_panel.h).
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/names.h"
#include "gamecore/ui/owner.h"

namespace ui {

/// What a layer does with touches inside it.
enum class Touches {
  ignored,    // they go on to what lies behind
  heard,      // the hooks are called, and what lies behind hears of them too
  swallowed,  // nothing behind it reacts
};

class BaseLayer : public StackView {
 public:
  explicit BaseLayer(Touches touches = Touches::ignored, Size size = {});

  /// Called with every touch while the layer is shown; true claims it. The base claims those inside.
  virtual bool onTouchBegan(const Touch& touch) { return containsWorldPoint(touch.location); }
  virtual void onTouchMoved(const Touch&) {}
  virtual void onTouchEnded(const Touch&) {}
  void setTouchEnable(bool on) { touch_->enabled = on; }
  void setSwallowTouches(bool on) { touch_->swallow = on; }

  /// What the close button does.
  virtual void onCloseClickedHandler() { removeFromParent(); }

  /// Hears of the event as long as the layer exists.
  template <class... Args, class Work>
  void listen(Event<Args...>& event, Work work) {
    keep(Dispatcher::addEventListener(event, std::move(work)));
  }

 private:
  TouchListener* touch_;
};

/// Darkens the whole screen behind a window, and keeps touches from what lies there.
void addDimming(Node& window, int opacity = 150, int z = -100);
/// Puts a blurred picture of what the screen shows now behind a window.
void screenShotCreateBlurredSpr(Node& window);

/// Closes the popup when a touch begins outside it, and keeps that touch from what lies behind.
void closeOnTouchOutside(BaseLayer& popup);
/// On a computer the key C removes it.
void closeOnKeyC(BaseLayer& popup);

}  // namespace ui
