// A small popup of icons that unfolds at the button which groups them.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"

struct FloatingIcon {
  ui::ButtonImages icon;
  std::function<void()> clickEventFunc;
  bool lighton = false;  // shines until it was touched once
  bool isNeedRedPoint = false;
};

struct FloatingWindowOptions {
  std::vector<FloatingIcon> config;
  Size tItemSize = {74, 65};
  float hGap = 5, vGap = 5;
  int col = 4;
  bool isNeedRotate = false;  // hangs below its button instead of standing above it
};

class FloatingWindow : public ui::BaseLayer {
 public:
  FloatingWindow(Vec2 parentPos, FloatingWindowOptions options);
  bool onTouchBegan(const Touch& touch) override;

 private:
  Own<Node> newGrid();
  FloatingWindowOptions options_;
  Ref<> baseLayer_;
};

namespace ui {
/// At a point of the screen, the edge of the button that was touched.
Ref<FloatingWindow> createFloatingWindow(Node& owner, Vec2 parentPos, FloatingWindowOptions options);
}  // namespace ui
