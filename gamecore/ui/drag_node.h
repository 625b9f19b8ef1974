// What scroll views and lists have in common: a finger that moves along them drags what they show. A drag
// that begins on a button takes the touch from it.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

namespace ui {

class DragNode : public engine::ClipNode {
 public:
  DragNode(Dir dir, Size view);

  Dir dir() const { return dir_; }
  void setScrollEnabled(bool on);

 protected:
  // Ways are positive towards the end of what is shown.
  virtual bool mayDrag() const { return true; }
  virtual void onGrabbed() {}  // a finger is down; nothing is dragged yet
  virtual void onDragged(float by) = 0;
  virtual void onReleased(float pointsPerSecond) = 0;
  bool isDragging() const { return dragging_; }

  /// The length of the window along its direction.
  float visible() const { return dir_ == Dir::VER ? getContentSize().height : getContentSize().width; }

 private:
  float along(Vec2 point) const { return dir_ == Dir::VER ? point.y : -point.x; }
  void move(const Touch& touch);
  void release(bool keepsMoving);

  Dir dir_;
  TouchListener* touch_;
  float way_ = 0, speed_ = 0;  // since the last frame; points a second
  std::optional<int> finger_;  // another one changes nothing until this one is lifted
  bool dragging_ = false;
};

}  // namespace ui
