// Taps on one spot that follow each other are a series, until the spot has been left alone for 1.1 s. Whoever
// taps on without reading means what he tapped first: a tap of a series reaches no dialog that has come up
// meanwhile, nor the ground if the first has hit a button, and for a moment nothing else either. What it may
// still ask the server for is decided in gamecore/manager/spending.h.
#pragma once
#include <optional>

#include "engine/node.h"

namespace engine::quickTouches {

/// Something that a touch reaches, as far as a player can tell it from others.
struct Hit {
  const TouchListener* listener = nullptr;  // whose it was
  Ref<> window;                             // the outermost node there that hears of touches
  std::size_t kind = 0;                     // of the node and of those that it stands in
  Meaning meaning = {};
  bool quick = false, ownTaps = false;  // as its node says
  bool unread = false;                  // see isUnread()

  /// Also when the node itself is another one, in a page that was built anew.
  bool isSameButton(const Hit& now) const;
};
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at);
/// Its window has come up by itself, and the player can't have seen it yet.
bool isUnread(const Node&);

struct Tap {
  Vec2 at;
  int number = 0;       // no other has it
  bool first = false;   // of its series
  bool steady = false;  // no other button has been hit since the first
};

/// A touch begins at a point and reaches these, front to back. False: it does not count. A button that it has
/// just `missed` begins a new series.
bool begin(Vec2 at, const std::vector<Hit>& hits, const std::vector<Hit>& missed);
/// It has swallowed the touch, which so reaches nothing behind it.
void keptBy(const TouchListener&);
/// The touch that began last.
const Tap& latest();

bool isSameSpot(Vec2 a, Vec2 b);
/// The player has moved what stands there himself.
void leave();
/// The touch has ended a text input, whose text was corrected: the player has yet to see that.
void corrected();
/// The answer to a tap there has come, and may change what stands there only now.
void answered(Vec2 at);
/// As if the last touch was long ago.
void forget();
/// Where the player taps in vain, until he has left the spot alone.
std::optional<Vec2> inVain();

/// Counts the game's time, once a frame. A finger may be down meanwhile.
void pass(double seconds, bool isTouched);
/// Seconds since the latest touch; 0 while a finger is down.
double rest();

/// What comes up while this lives is the player's own doing, and he may touch it at once.
class OwnDoing {
 public:
  OwnDoing();
  ~OwnDoing();
  OwnDoing(const OwnDoing&) = delete;
  OwnDoing& operator=(const OwnDoing&) = delete;
};
/// When something comes up now, in seconds; 0 if the player has brought it up.
double arrival();

/// What a finger that lifts has pressed is at work as long as this lives.
class Press {
 public:
  Press(const Tap& tap, bool quick);
  ~Press();
  Press(const Press&) = delete;
  Press& operator=(const Press&) = delete;

  /// Null when none is.
  static const Press* current;
  /// Where the latest was, without those in quick touches.
  static std::optional<Vec2> place;

  const Tap tap;
  const bool quick;  // whatever it asks may be asked again (Node::setQuickTouches)

  /// Ends a press that must not go on. Nothing that its handler would do next happens.
  [[noreturn]] static void end();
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
