// What nodes do over time: move, fade, wait, call. Built from small pieces, run with Node::runAction.
//
//   node->runAction(sequence(moveTo(0.2f, {10, 0}), call([] { ... }), removeSelf()));
#pragma once
#include <functional>
#include <limits>
#include <vector>

#include "engine/node.h"

namespace engine {

class Action {
 public:
  virtual ~Action() = default;
  /// Called before the first step of every run; what moves "by" something measures from here.
  virtual void start(Node&) {}
  /// Takes time from `seconds` and leaves what it did not need. False: still running, nothing is left.
  virtual bool step(Node&, float& seconds) = 0;
};
using ActionRef = Own<Action>;

/// An action with an end, which can be eased.
class Interval : public Action {
 public:
  explicit Interval(float seconds) : duration_(seconds) {}
  void start(Node& node) override {
    passed_ = 0;
    begin(node);
  }
  bool step(Node& node, float& seconds) override;
  virtual void begin(Node&) {}
  virtual void show(Node&, float part) = 0;  // part runs from 0 to 1
  float duration() const { return duration_; }

 private:
  float duration_, passed_ = 0;
};
using IntervalRef = Own<Interval>;

namespace action {

IntervalRef moveTo(float seconds, Vec2 to);
IntervalRef moveBy(float seconds, Vec2 by);
IntervalRef scaleTo(float seconds, float to);
IntervalRef scaleTo(float seconds, float x, float y);
IntervalRef rotateTo(float seconds, float degrees);
IntervalRef rotateBy(float seconds, float degrees);
IntervalRef fadeTo(float seconds, int opacity);
IntervalRef fadeIn(float seconds);   // from invisible to opaque
IntervalRef fadeOut(float seconds);  // from what it is to invisible
IntervalRef bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 to);
/// Calls `show` with what runs from `from` to `to`: bars, counters.
IntervalRef progress(float seconds, float from, float to, std::function<void(float)> show);
IntervalRef delay(float seconds);

IntervalRef easeIn(IntervalRef, float rate = 2);
IntervalRef easeOut(IntervalRef, float rate = 2);
IntervalRef easeBackOut(IntervalRef);  // a little too far, then back

ActionRef call(std::function<void()> work);
ActionRef show();
ActionRef hide();
ActionRef removeSelf();

ActionRef sequence(std::vector<ActionRef> steps);
ActionRef parallel(std::vector<ActionRef> together);  // ends with its longest part
ActionRef repeat(ActionRef what, int times);
ActionRef forever(ActionRef what);

template <class... Steps>
requires(sizeof...(Steps) > 1) ActionRef sequence(Steps... steps) {
  std::vector<ActionRef> list;
  (list.push_back(std::move(steps)), ...);
  return sequence(std::move(list));
}
template <class... Parts>
requires(sizeof...(Parts) > 1) ActionRef parallel(Parts... parts) {
  std::vector<ActionRef> list;
  (list.push_back(std::move(parts)), ...);
  return parallel(std::move(list));
}

}  // namespace action
}  // namespace engine
