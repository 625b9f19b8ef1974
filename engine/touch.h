// Fingers and the mouse. A touch is offered to the listeners front to back; one that claims it gets all
// that follows, and swallows it unless told otherwise. Something that scrolls listens in front of its
// children and takes the touch from them once the finger drags.
//
// A finger that taps on means one thing (quick_touches.h), and a press counts only if its target is still
// what the finger came down on.
#pragma once
#include <functional>
#include <string>
#include <vector>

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

/// What a press means, as far as a player can see it.
struct Meaning {
  std::string caption = {};             // without numbers, which count something
  std::vector<std::string> words = {};  // of the row, card or page around it, with its pictures; sorted

  /// The same thing, whatever its numbers say.
  bool isStill(const Meaning& now) const;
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
  bool anywhere = false;        // acts also on touches beside the node, as what closes on them does
  std::function<Meaning(Vec2)> meaning = {};  // absent: a press means the same as long as the node is there
};

}  // namespace engine
