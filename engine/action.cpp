/*
 * Changes nodes over time by small objects that are started and then stepped once a frame. A step
 * gets the frame's seconds by reference, takes out what it used and returns true when it is
 * finished, so that the rest can go to whatever follows. Intervals turn the time passed into a
 * part of their duration and show it; calls take no time at all; sequences, parallels and repeats
 * own other actions and drive them by the same rules. The functions at the end build these
 * objects, whose types stay hidden here.
 */
#include "engine/action.h"

namespace engine {

// With a duration of 1, 0.9 passed and a frame of 0.3, it finishes and leaves 0.2 seconds. A
// duration of 0 goes straight to the end and never reaches the division.
bool Interval::step(Node& node, float& seconds) {
  passed_ += seconds;
  if (passed_ < duration_) {
    seconds = 0;
    show(node, passed_ / duration_);
    return false;
  }
  seconds = passed_ - duration_;
  // The end is shown as exactly 1, however the frames fell, so that a node does not stop just
  // short of its goal.
  show(node, 1);
  return true;
}

namespace action {
namespace {

// The part may go beyond 1, as with easeBackOut; the value then runs past the goal.
constexpr float between(float from, float to, float part) { return from + (to - from) * part; }
constexpr Vec2 between(Vec2 from, Vec2 to, float part) { return from + (to - from) * part; }

/// Runs one property of the node from what it is at the start to a goal.
template <class Value, class Read, class Write>
struct Property : Interval {
  Property(float seconds, std::optional<Value> from, Value goal, bool relative, Read read, Write write)
      : Interval(seconds), from_(from), goal_(goal), relative_(relative), read_(read), write_(write) {}
  // The node is read when the action begins, not when it is built. A repeated move by 5 therefore
  // goes from 10 to 15 and then from 15 to 20.
  void begin(Node& node) override {
    start_ = from_ ? *from_ : read_(node);
    end_ = relative_ ? start_ + goal_ : goal_;
  }
  void show(Node& node, float part) override { write_(node, between(start_, end_, part)); }

 private:
  // When set, the run starts here, whatever the node shows at that time.
  std::optional<Value> from_;
  Value goal_, start_{}, end_{};
  bool relative_;
  Read read_;
  Write write_;
};

// Deduces the types of the two lambdas, which could not be written out by the callers.
template <class Value, class Read, class Write>
IntervalRef property(float seconds, Value goal, bool relative, Read read, Write write,
                     std::optional<Value> from = {}) {
  return std::make_unique<Property<Value, Read, Write>>(seconds, from, goal, relative, read, write);
}

IntervalRef move(float seconds, Vec2 goal, bool relative) {
  return property(
      seconds, goal, relative, [](Node& n) { return n.getPosition(); },
      [](Node& n, Vec2 at) { n.setPosition(at); });
}

IntervalRef rotate(float seconds, float goal, bool relative) {
  return property(
      seconds, goal, relative, [](Node& n) { return n.getRotation(); },
      [](Node& n, float degrees) { n.setRotation(degrees); });
}

IntervalRef fade(float seconds, float goal, std::optional<float> from = {}) {
  // Runs in floats and rounds only when writing, so that small changes per frame are not lost:
  // half way from 0 to 255 is 127.5 and is set as 128.
  return property(
      seconds, goal, false, [](Node& n) { return static_cast<float>(n.getOpacity()); },
      [](Node& n, float opacity) { n.setOpacity(static_cast<int>(std::lround(opacity))); }, from);
}

// A cubic curve from the node's place at the start. Half way, the two ends weigh 1/8 each and the
// two control points 3/8 each.
struct Bezier : Interval {
  Bezier(float seconds, Vec2 c1, Vec2 c2, Vec2 to) : Interval(seconds), c1_(c1), c2_(c2), to_(to) {}
  void begin(Node& node) override { from_ = node.getPosition(); }
  void show(Node& node, float t) override {
    const float u = 1 - t;
    node.setPosition(from_ * (u * u * u) + c1_ * (3 * u * u * t) + c2_ * (3 * u * t * t) + to_ * (t * t * t));
  }
  Vec2 from_, c1_, c2_, to_;
};

// Leaves the node alone and hands the running value to a function; its last call gets the final
// value.
struct Progress : Interval {
  Progress(float seconds, float from, float to, std::function<void(float)> show)
      : Interval(seconds), from_(from), to_(to), show_(std::move(show)) {}
  void show(Node&, float part) override { show_(between(from_, to_, part)); }
  float from_, to_;
  std::function<void(float)> show_;
};

// Only uses up time, by the step it inherits.
struct Delay : Interval {
  using Interval::Interval;
  void show(Node&, float) override {}
};

template <class Curve>
struct Eased : Interval {
  // The duration is read before the move, since a base is initialised before the members.
  Eased(IntervalRef inner, Curve curve)
      : Interval(inner->duration()), inner_(std::move(inner)), curve_(curve) {}
  // The inner interval is started but never stepped: this one keeps the time and only has the
  // inner one show the bent part.
  void begin(Node& node) override { inner_->start(node); }
  void show(Node& node, float part) override { inner_->show(node, curve_(part)); }
  IntervalRef inner_;
  Curve curve_;
};
template <class Curve>
IntervalRef eased(IntervalRef inner, Curve curve) {
  return std::make_unique<Eased<Curve>>(std::move(inner), curve);
}

struct Call : Action {
  explicit Call(std::function<void(Node&)> work) : work_(std::move(work)) {}
  // Leaves the seconds untouched, so the next action of a sequence runs in the same frame with all
  // of them.
  bool step(Node& node, float&) override {
    work_(node);
    return true;
  }
  std::function<void(Node&)> work_;
};
ActionRef callOn(std::function<void(Node&)> work) { return std::make_unique<Call>(std::move(work)); }

struct Sequence : Action {
  explicit Sequence(std::vector<ActionRef> steps) : steps_(std::move(steps)) {}
  // Starts none of the steps yet. Each is started when its turn comes, so that it sees the node as
  // the steps before have left it.
  void start(Node&) override { next_ = 0, started_ = false; }
  bool step(Node& node, float& seconds) override {
    // Goes on within the frame as long as steps finish. With a delay of 0.1 and a frame of 0.3,
    // the next step gets the remaining 0.2. An empty sequence is finished at once.
    for (; next_ < steps_.size(); ++next_, started_ = false) {
      if (!started_) steps_[next_]->start(node);
      started_ = true;
      if (!steps_[next_]->step(node, seconds)) return false;
    }
    return true;
  }
  std::vector<ActionRef> steps_;
  std::size_t next_ = 0;
  bool started_ = false;
};

struct Parallel : Action {
  explicit Parallel(std::vector<ActionRef> parts) : parts_(std::move(parts)), done_(parts_.size()) {}
  void start(Node& node) override {
    done_.assign(parts_.size(), false);
    for (auto& part : parts_) part->start(node);
  }
  bool step(Node& node, float& seconds) override {
    // Each part gets its own copy of the seconds, and the smallest rest counts, as the longest
    // part decides the end. Parts of 0.2 and 0.5 in a frame of 0.6 leave 0.4 and 0.1, so 0.1 is
    // passed on.
    float left = seconds;
    bool all = true;
    for (std::size_t i = 0; i < parts_.size(); ++i) {
      // A part that finished in an earlier frame must not be stepped again; its rest no longer
      // matters.
      if (done_[i]) continue;
      float own = seconds;
      done_[i] = parts_[i]->step(node, own);
      left = std::min(left, own);
      all = all && done_[i];
    }
    // While one part still runs, the frame is used up, even if others had time left.
    seconds = all ? left : 0;
    return all;
  }
  std::vector<ActionRef> parts_;
  std::vector<bool> done_;
};

struct Repeat : Action {
  Repeat(ActionRef what, int times) : what_(std::move(what)), times_(times) {}
  void start(Node& node) override {
    left_ = times_;
    what_->start(node);
  }
  bool step(Node& node, float& seconds) override {
    // Several rounds fit into one frame: three rounds of 0.1 in a frame of 0.25 finish two and put
    // 0.05 into the third. With 0 times it ends at once.
    while (left_ != 0) {
      const float before = seconds;
      if (!what_->step(node, seconds)) return false;
      // A negative count is never lowered, so it does not reach 0.
      if (left_ > 0) --left_;
      if (left_ != 0) what_->start(node);
      // A loop that needs no time would never end; it goes on in the next frame.
      if (times_ < 0 && seconds >= before) return seconds = 0, false;
    }
    return true;
  }
  ActionRef what_;
  int times_, left_ = 0;  // below 0: for ever
};

}  // namespace

IntervalRef moveTo(float seconds, Vec2 to) { return move(seconds, to, false); }
IntervalRef moveBy(float seconds, Vec2 by) { return move(seconds, by, true); }
IntervalRef scaleTo(float seconds, float to) { return scaleTo(seconds, to, to); }
IntervalRef scaleTo(float seconds, float x, float y) {
  return property(
      seconds, Vec2{x, y}, false,
      [](Node& n) {
        return Vec2{n.getScaleX(), n.getScaleY()};
      },
      [](Node& n, Vec2 scale) { n.setScale(scale.x, scale.y); });
}
IntervalRef rotateTo(float seconds, float degrees) { return rotate(seconds, degrees, false); }
IntervalRef rotateBy(float seconds, float degrees) { return rotate(seconds, degrees, true); }
IntervalRef fadeTo(float seconds, int opacity) { return fade(seconds, static_cast<float>(opacity)); }
// Begins at 0 even if the node is visible at that time, whereas fadeOut begins at the opacity it
// finds.
IntervalRef fadeIn(float seconds) { return fade(seconds, 255, 0.0f); }
IntervalRef fadeOut(float seconds) { return fade(seconds, 0); }
IntervalRef bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 to) {
  return std::make_unique<Bezier>(seconds, control1, control2, to);
}
IntervalRef progress(float seconds, float from, float to, std::function<void(float)> show) {
  return std::make_unique<Progress>(seconds, from, to, std::move(show));
}
IntervalRef delay(float seconds) { return std::make_unique<Delay>(seconds); }

// With a rate above 1 it starts slowly: at rate 2, half the time gives a quarter of the way.
IntervalRef easeIn(IntervalRef inner, float rate) {
  return eased(std::move(inner), [rate](float t) { return std::pow(t, rate); });
}
// The inverse curve, fast at first: at rate 2, half the time gives about 0.71 of the way. The rate
// is a divisor and must not be 0.
IntervalRef easeOut(IntervalRef inner, float rate) {
  return eased(std::move(inner), [rate](float t) { return std::pow(t, 1 / rate); });
}
// Runs past the goal and comes back: half the time already gives about 1.09. The curve still
// begins at 0 and ends at 1.
IntervalRef easeBackOut(IntervalRef inner) {
  return eased(std::move(inner), [](float t) {
    constexpr float beyond = 1.70158f;
    t -= 1;
    return t * t * ((beyond + 1) * t + beyond) + 1;
  });
}

ActionRef call(std::function<void()> work) {
  return callOn([work = std::move(work)](Node&) { work(); });
}
ActionRef show() {
  return callOn([](Node& node) { node.setVisible(true); });
}
ActionRef hide() {
  return callOn([](Node& node) { node.setVisible(false); });
}
ActionRef removeSelf() {
  return callOn([](Node& node) { node.removeFromParent(); });
}

ActionRef sequence(std::vector<ActionRef> steps) { return std::make_unique<Sequence>(std::move(steps)); }
ActionRef parallel(std::vector<ActionRef> together) {
  return std::make_unique<Parallel>(std::move(together));
}
ActionRef repeat(ActionRef what, int times) { return std::make_unique<Repeat>(std::move(what), times); }
// Any negative count would do; Repeat then moves on to the next frame when a round has used no
// time.
ActionRef forever(ActionRef what) { return std::make_unique<Repeat>(std::move(what), -1); }

}  // namespace action
}  // namespace engine
