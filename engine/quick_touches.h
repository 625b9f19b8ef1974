// Keeps the second of two quick taps from whatever the first one has opened, moved or renamed.
//
// The place of a touch is watched for a second. Another touch there counts only if what it hits has stood
// there, unchanged, for 0.4 s or since before the first.
#pragma once
#include "engine/node.h"

namespace engine::quickTouches {

/// Something that a touch reaches, as far as a player can tell it from others.
struct Hit {
  Ref<> window;
  std::size_t kind;  // of the node and of those that it stands in
  Meaning meaning;

  /// Also when the node itself is another one, in a page that was built anew.
  bool isStill(const Hit& now) const;
};
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at);

/// A touch begins at a point with these listeners. False: it does not count.
bool begin(Vec2 at, const TouchListeners& listeners);
/// A finger that drags is not tapping.
bool isTap(const Touch&);
void moved(const Touch&);
/// Looks at the watched places, once a frame.
void watch(float seconds);
/// What stands here has only now become what it is.
void renew(Vec2 at);
/// The answer to a touch there has come late, and may change what stands there only now.
void watchAgain(Vec2 at);
/// As if the last touch was long ago.
void forget();

/// A press is at work as long as this lives.
class Press {
 public:
  explicit Press(Vec2 at);
  ~Press();
  Press(const Press&) = delete;
  Press& operator=(const Press&) = delete;

  /// Null when none is, and where every touch counts.
  static const Press* current;
  static int latest;  // its number

  const Vec2 at;
  const int number;  // no other press has it

 private:
  const Press* outer_;
};

}  // namespace engine::quickTouches
