// What a finger has tapped, and whether that still stands there.
//
// Taps on one spot make a series until the spot has been left alone for a while. The second tap of a quick
// pair counts only on what the first one hit. What has come up without the player's doing counts no touch
// until he can have seen it. What a tap of a series may still spend is decided by whoever asks the server for
// it (gamecore/manager/spending.h).
#pragma once
#include "engine/node.h"

namespace engine::quickTouches {

/// Something that a touch reaches, as far as a player can tell it from others.
struct Hit {
  const TouchListener* listener = nullptr;  // whose it was
  Ref<> window;
  std::size_t kind = 0;  // of the node and of those that it stands in
  bool quick = false;    // every touch counts there
  Arrival cameUp = {};   // when its window has
  Meaning meaning = {};

  // Also when the node itself is another one, in a page that was built anew.
  bool isSameWidget(const Hit& now) const;
  /// The widget is still about the same thing, too.
  bool isStill(const Hit& now) const;
};
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at);

/// A touch begins at a point and reaches these, front to back. False: it does not count.
bool begin(Vec2 at, const std::vector<Hit>& hits);
/// What a touch reaches, down to what keeps it.
std::vector<Hit> hitsAt(Vec2 at, const TouchListeners& listeners);

/// A finger that drags is not tapping.
bool isTap(const Touch&);
/// The player has moved what stands there himself.
void leave();
/// The touch has ended a text input, whose text was corrected: the player has yet to see that.
void corrected();
/// The answer to a tap there has come, and may change what stands there only now.
void answered(Vec2 at);
/// As if the last touch was long ago.
void forget();

/// Counts the game's time, once a frame.
void pass(float seconds);
/// In seconds.
double now();

/// What comes up while this lives is the player's own doing, and he may touch it at once.
class OwnDoing {
 public:
  OwnDoing();
  ~OwnDoing();
  OwnDoing(const OwnDoing&) = delete;
  OwnDoing& operator=(const OwnDoing&) = delete;
};
/// Something comes up now.
Arrival arrival();

/// Taps on one spot that follow each other.
struct Series {
  int number = 0;
  Vec2 at;
  int taps = 0;
  double last = 0, counted = 0;  // when the latest came, and the latest that counted
  std::vector<Hit> first, hits;  // what the first one hit, and the latest that counted

  /// The spot has not been left alone since.
  bool lasts() const;
};
const Series& series();

/// A press is at work as long as this lives.
class Press {
 public:
  /// What stood there when the finger came down, and what stands there now.
  Press(Vec2 at, Hit seen, Hit found);
  explicit Press(Vec2 at) : Press(at, {}, {}) {}
  ~Press();
  Press(const Press&) = delete;
  Press& operator=(const Press&) = delete;

  /// Null when none is.
  static const Press* current;
  static int latest;  // its number; presses where every touch counts are left out

  const Vec2 at;
  const int number;  // no other press has it
  const Hit seen, found;

  /// Thrown to end a press that must not go on. Nothing that its handler would do next happens.
  struct Ended {};

  /// What runs meanwhile is no part of the press, and can't be ended with it.
  class Pause {
   public:
    Pause() : press_(std::exchange(current, nullptr)) {}
    ~Pause() { current = press_; }
    Pause(const Pause&) = delete;
    Pause& operator=(const Pause&) = delete;

   private:
    const Press* press_;
  };

 private:
  const Press* outer_;
};

}  // namespace engine::quickTouches
