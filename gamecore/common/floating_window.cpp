/*
 * Builds the popup, places it and closes it again. createFloatingWindow puts it on the top layer
 * at the touched point; the constructor adds an arrow and the grid from newGrid, which reads
 * options_, and unfolds both. A touch outside the grid, a touched icon or Escape ends it, and
 * closeWith ties it to its owner.
 */
#include "gamecore/common/floating_window.h"

#include "engine/canvas.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

FloatingWindow::FloatingWindow(Vec2 parentPos, FloatingWindowOptions options)
    : BaseLayer(ui::Touches::swallowed), options_(std::move(options)) {
  ui::closeOnEscape(*this);
  // The sign mirrors the layout: 1 stacks arrow and grid upward from the point, -1 downward.
  const float up = options_.isNeedRotate ? -1 : 1;
  const auto arrow = ui::addChild(*this, ui::newSpr("#common/alertbottomfigure.png"), At().z(1));
  const float height = arrow->getContentSize().height;
  arrow->setRotation(options_.isNeedRotate ? 180 : 0);
  arrow->setPosition(0, up * (height / 2 + 5));

  auto grid = newGrid();
  const float half = grid->getContentSize().width / 2, screen = engine::canvas::size().width;
  // Beside the edge of the screen the icons move inward, and the arrow stays at its button.
  const float beyond = std::max(parentPos.x + half - screen, 0.0f) + std::min(parentPos.x - half, 0.0f);
  // With a grid 264 wide at x = 1200 on a screen of 1280, beyond is 1200 + 132 - 1280 = 52, so the
  // grid moves 52 to the left. Its anchor is the edge next to the arrow, so more rows grow away
  // from the button.
  baseLayer_ =
      ui::addChild(*this, std::move(grid), at(-beyond, up * (height + 2)).anchor(0.5f, up > 0 ? 0 : 1));
  for (const Ref<>& part : {Ref<>(arrow), baseLayer_}) {
    part->setScaleX(0.12f);
    part->runAction(action::scaleTo(0.2f, 1, 1));
  }
}

Own<Node> FloatingWindow::newGrid() {
  const auto [cellWidth, cellHeight] = options_.tItemSize;
  const auto count = static_cast<int>(options_.config.size());
  // At least one column, as the count is divided by it. Rows round up: 5 icons in 4 columns take
  // 2.
  const int columns = std::max(options_.col, 1), rows = (count + columns - 1) / columns;
  const Vec2 step = {cellWidth + options_.hGap, cellHeight + options_.vGap};
  // Each step holds one gap, and one more closes the far side.
  const Size size = {step.x * static_cast<float>(columns) + options_.hGap,
                     step.y * static_cast<float>(rows) + options_.vGap};
  auto grid = ui::newNode({size.width + 30, size.height + 20});
  ui::addChildEx(*grid, ui::new9Spr("#common/smallalertbg.png", grid->getContentSize()), {0.5f, 0.5f});
  for (int i = 0; i < count; ++i) {
    const FloatingIcon& entry = options_.config[static_cast<std::size_t>(i)];
    // Rows count from the top while y grows upward, so y is taken off the height. Column 0 with a
    // cell of 74 and a gap of 5 has its centre at 15 + 79 - 37 = 57.
    const auto column = static_cast<float>(i % columns), row = static_cast<float>(i / columns);
    const auto button = ui::addChild(*grid, ui::newCustomButton(entry.icon),
                                     at(15 + step.x * (column + 1) - cellWidth / 2,
                                        10 + size.height - step.y * (row + 1) + cellHeight / 2));
    button->onClick([this, work = entry.clickEventFunc] {
      removeFromParent();
      if (work) work();
    });
    if (entry.lighton)
      AnimationManager::showEffect("activity_roll", "activity_roll", *button,
                                   ui::pointIn(*button, {0.5f, 0.5f}), {.z = 1, .blend = true});
    if (entry.isNeedRedPoint) button->redPoint().show(true, "N");
  }
  return grid;
}

bool FloatingWindow::onTouchBegan(const Touch& touch) {
  // Touches on the arrow count as outside, as just the grid is tested.
  if (!baseLayer_->containsWorldPoint(touch.location)) removeFromParent();
  return true;
}

namespace ui {

Ref<FloatingWindow> createFloatingWindow(Node& owner, Vec2 parentPos, FloatingWindowOptions options) {
  // Must come first, because topLayer is dereferenced next.
  LayerManager::createLayers();
  const auto popup =
      addChild(*LayerManager::topLayer, make<FloatingWindow>(parentPos, std::move(options)), at(parentPos));
  closeWith(owner, popup);
  return popup;
}

}  // namespace ui
