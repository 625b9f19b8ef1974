/*
 * Lays an overlay on the running game in which a view's widgets are picked and moved. take()
 * chooses the widget under a touch; dragging, the keyboard and the arrows on the screen then all
 * go through move(), which changes the point in the Layout and so every widget placed by that key.
 * The file is written only by save(), which closes the editor when it succeeds.
 */
#include "gamecore/ui/layout_editor.h"

#include <SDL2/SDL_keycode.h>

#include "engine/canvas.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {
namespace {

constexpr Color crossColor = {255, 0, 255}, pointColor = {124, 252, 0};
// The controls come before the widgets, so that they can be used where they cover one.
constexpr int controlTouches = -11, widgetTouches = -10;  // before everything else

// Rounds to the nearest whole point, halves upwards: 2.5 becomes 3 and -2.5 becomes -2.
Vec2 whole(Vec2 point) { return {std::floor(point.x + 0.5f), std::floor(point.y + 0.5f)}; }

}  // namespace

Ref<LayoutEditor> LayoutEditor::open(const Layout& layout) {
  if (!GameGlobal.isWindows) return {};
  LayerManager::createLayers();
  return ui::addChild(*LayerManager::alertLayer, make<LayoutEditor>(layout), At().z(1000));
}

LayoutEditor::LayoutEditor(const Layout& layout) : layout_(layout) {
  addControls();
  place_ = addChild(newLabel("(0,0)", {.size = 18, .stroke = true}), 2);
  onTouch({.began = [this](const Touch& touch) { return take(touch); },
           .moved =
               [this](const Touch& touch) {
                 // The widget may have been removed in the middle of the drag.
                 if (!current_.node) return;
                 Node& parent = *current_.node->getParent();
                 // Both points are converted, since the parent may be scaled: in one of double
                 // size, 20 units on the screen are 10 of its own.
                 move(parent.convertToNodeSpace(touch.location) - parent.convertToNodeSpace(*touched_));
                 touched_ = touch.location;
                 showPlace(touched_);
               },
           .ended = [this](const Touch&) { touched_.reset(); },
           .cancelled = [this](const Touch&) { touched_.reset(); },
           .priority = widgetTouches});
  onKey([this](int key, bool pressed) {
    // Keys act when they are let go. Those that are no arrows give a zero step, which move()
    // ignores.
    if (pressed) return;
    move({static_cast<float>((key == SDLK_RIGHT) - (key == SDLK_LEFT)),
          static_cast<float>((key == SDLK_UP) - (key == SDLK_DOWN))});
  });
  everyFrame([this](float) {
    const bool there = !layout_.placed().empty();
    // The editor may open before the view has placed anything, so an empty list closes it only
    // after widgets have been seen.
    if (started_ && !there) removeFromParent();
    started_ |= there;
  });
}

void LayoutEditor::addControls() {
  // The arrows, the handle and the button hang in this one node, so dragging the handle moves them
  // together.
  controls_ = ui::addChild(*this, newNode(), at(820, 150).z(1));
  for (const Vec2 way : {Vec2{-1, 0}, Vec2{0, 1}, Vec2{1, 0}, Vec2{0, -1}}) addArrow(way);

  const auto handle = ui::addChild(controls_, newLayer({80, 80}, {60, 90, 140, 200}), at(-40, -40));
  addChildEx(handle, newLabel("按住可以拖动", {.size = 18, .width = 80, .align = Align::center}),
             {0.5f, 0.5f});
  handle->onTouch(
      {.began = [handle](const Touch& touch) { return handle->containsWorldPoint(touch.location); },
       .moved = [this](const Touch& touch) { setOffset(*controls_, touch.location - touch.previous); },
       .priority = controlTouches});

  const auto button = ui::addChild(controls_, newButton("保存退出"), at(0, -130));
  button->setTouchPriority(controlTouches);
  button->onClick([this] { save(); });
}

void LayoutEditor::addArrow(Vec2 way) {
  const auto arrow = ui::addChild(controls_, newSpr("#common/up2.png"), at(way * 80));
  // Left is -90 degrees, right 90, down 180, and up leaves the picture as it is.
  arrow->setRotation(way.x != 0 ? way.x * 90 : way.y < 0 ? 180.0f : 0.0f);
  const auto nudge = [this, way] { move(way); };
  const auto holding = std::make_shared<TimerId>(0);
  // Letting go moves by one step itself, so a tap too short for the timer still counts.
  const auto release = [this, holding, nudge](const Touch&) {
    stopTimer(*holding);
    nudge();
  };
  arrow->onTouch({.began =
                      [this, arrow, holding, nudge](const Touch& touch) {
                        if (!arrow->containsWorldPoint(touch.location)) return false;
                        *holding = every(0.3f, nudge);
                        return true;
                      },
                  .ended = release,
                  .cancelled = release,
                  .priority = controlTouches});
}

/// The widget in front: the highest order, then the latest.
bool LayoutEditor::take(const Touch& touch) {
  // A touch that hits nothing also ends the selection, and the arrows then do nothing.
  current_ = {};
  for (const Layout::Placed& placed : layout_.placed()) {
    if (!placed.node->isShown() || !placed.node->containsWorldPoint(touch.location)) continue;
    // With equal orders the one placed later wins, hence >= and not >.
    if (!current_.node || placed.node->getLocalZOrder() >= current_.node->getLocalZOrder()) current_ = placed;
  }
  if (!current_.node) return false;
  touched_ = touch.location;
  showPlace(touched_);
  return true;
}

void LayoutEditor::move(Vec2 by) {
  // showPlace() needs a living node, so this check has to come before it.
  if (!current_.node || by == Vec2{}) return;
  // The sum is rounded, not the step: from 240.4 a step of 1 gives 241.
  layout_.set(current_.key, whole(current_.node->getPosition() + by));
  showPlace();
}

void LayoutEditor::showPlace(std::optional<Vec2> beside) {
  const Vec2 place = current_.node->getPosition();
  place_->setString(fmt::format("{} ({:g},{:g})", current_.key, place.x, place.y));
  // Without a touch to stand beside, the label stays where it was and only its text changes.
  if (!beside) return;
  place_->setAnchorPoint({0, 0});
  place_->setPosition(*beside + Vec2{30, 30});
}

void LayoutEditor::save() {
  // When writing fails the editor stays open, with the changes still in memory to be saved again.
  if (!layout_.save()) return showTip("布局文件无法写入：" + layout_.view(), {.color = color::red});
  removeFromParent();
}

void LayoutEditor::draw(engine::Painter& painter) {
  const Size screen = engine::canvas::size();
  // The cross follows the finger and goes with it, as touched_ is empty between touches.
  if (touched_) {
    painter.fill({0, touched_->y - 1.5f, screen.width, 3}, crossColor);
    painter.fill({touched_->x - 1.5f, 0, 3, screen.height}, crossColor);
  }
  for (const Layout::Placed& placed : layout_.placed()) {
    if (!placed.node->isShown()) continue;
    // Marks the point of the layout and not the node's own position, so a widget that other code
    // has moved stands apart from its mark.
    const Vec2 point = placed.node->getParent()->convertToWorldSpace(layout_[placed.key]);
    painter.fill({point.x - 5, point.y - 5, 10, 10}, pointColor);
  }
}

}  // namespace ui
