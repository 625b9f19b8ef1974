// Fingers and the mouse. A touch is offered to the listeners front to back; one that claims it gets all
// that follows, and swallows it unless told otherwise. Something that scrolls listens in front of its
// children and takes the touch from them once the finger drags.
#pragma once
#include <functional>

#include "engine/types.h"

namespace engine {

struct Touch {
  int id = 0;
  Vec2 start;     // where it began, in screen points like the others
  Vec2 previous;  // where it was before this event
  Vec2 location;

  /// Ends the way of this event: no listener further back hears of it.
  void stop() const { stopped = true; }
  /// Takes the touch from everybody else who claimed it; they hear that it was cancelled.
  void takeOver() const { takenOver = true; }

  mutable bool stopped = false, takenOver = false;
};

struct TouchListener {
  std::function<bool(const Touch&)> began;  // true claims the touch
  std::function<void(const Touch&)> moved = {};
  std::function<void(const Touch&)> ended = {};
  std::function<void(const Touch&)> cancelled = {};  // instead of `ended`: it became something else's
  bool swallow = true;                               // may change while a touch lasts
  bool enabled = true;
  bool beforeChildren = false;  // hears of a touch before the node's children instead of after them
  int priority = 0;             // 0: by drawing order; below 0: before all nodes, lowest first
};

}  // namespace engine
