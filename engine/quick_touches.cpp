#include "engine/quick_touches.h"

#include <typeinfo>

#include "engine/stage.h"
#include "gamecore/log/log.h"

namespace engine {

bool Meaning::isStill(const Meaning& now) const {
  // A remark may come or go, but no word gives way to another.
  return caption == now.caption &&
         (std::ranges::includes(words, now.words) || std::ranges::includes(now.words, words));
}

namespace quickTouches {
namespace {

// Seconds.
constexpr double unread = 0.4;  // what has come up since can't be what the player means
constexpr double alone = 1.1;   // longer than a finger rests that taps on without reading

double clock = 100, touched = 0;
int playersDoing = 0;

struct {
  Tap latest;
  Hit button;                    // that the first one hit
  std::vector<Hit> missed;       // by a little, where that one hit no button
  std::vector<Hit> hits;         // of the latest that counted
  double last = 0, counted = 0;  // when the latest came, and the latest that counted
  bool inVain = false;
} series;

}  // namespace

bool Hit::isSameButton(const Hit& now) const {
  return kind == now.kind && meaning.caption == now.meaning.caption;
}

/// The layers that windows hang in hear of no touches.
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at) {
  Hit hit{.listener = &listener,
          .window = refTo(node),
          .quick = node.hasQuickTouches(),
          .unread = isUnread(node)};
  if (listener.meaning) Log::guard("meaning of a touch", [&] { hit.meaning = listener.meaning(at); });
  for (Node* outer = &node; outer; outer = outer->getParent()) {
    if (outer->hasTouchListener()) hit.window = refTo(*outer);
    hit.kind = hit.kind * 31 + typeid(*outer).hash_code();
    hit.ownTaps |= outer->hasOwnTaps();
  }
  return hit;
}

bool isUnread(const Node& node) {
  return clock - node.cameUp() < unread || (node.getParent() && isUnread(*node.getParent()));
}

bool begin(Vec2 at, const std::vector<Hit>& hits, const std::vector<Hit>& missed) {
  touched = clock;
  const auto button = std::ranges::find_if(hits, [](const Hit& hit) { return !hit.meaning.caption.empty(); });
  const bool isButton = button != hits.end();
  const bool wasMissed = isButton && std::ranges::any_of(series.missed, [&](const Hit& known) {
                           return known.window == button->window &&
                                  (known.listener == button->listener || known.isSameButton(*button));
                         });
  const bool again = clock - series.last < alone && isSameSpot(series.latest.at, at) && !wasMissed;
  if (!again)
    series = {.latest = {.at = at, .number = series.latest.number, .steady = true},
              .button = isButton ? *button : Hit{},
              .missed = isButton ? std::vector<Hit>{} : missed,
              .hits = hits};
  Tap& tap = series.latest;
  ++tap.number;
  tap.first = !again;
  tap.steady &= !isButton || series.button.isSameButton(*button);
  series.last = clock;
  series.inVain = false;
  bool counts = true;
  for (const Hit& hit : hits) {
    // The ground, which is quick, ignores only a finger that was tapping on a button.
    const bool waits = hit.ownTaps && (!hit.quick || series.button.listener) &&
                       std::ranges::count(series.hits, hit.window, &Hit::window) == 0;
    const bool isOther = std::ranges::none_of(series.hits, [&](const Hit& known) {
      return known.window == hit.window && (hit.quick || known.isSameButton(hit));
    });
    series.inVain |= waits && !hit.quick;
    counts &= !waits && !hit.unread && !(isOther && clock - series.counted < unread);
  }
  if (counts)
    series.counted = clock, series.hits = hits;
  else
    series.missed.clear();
  return counts;
}

void keptBy(const TouchListener& listener) {
  const auto last = std::ranges::find(series.hits, &listener, &Hit::listener);
  if (last == series.hits.end()) return;
  series.hits.erase(last + 1, series.hits.end());
  if (series.latest.first && std::ranges::count(series.hits, series.button.listener, &Hit::listener) == 0)
    series.button = {};
}

const Tap& latest() { return series.latest; }

bool isSameSpot(Vec2 a, Vec2 b) { return std::hypot(a.x - b.x, a.y - b.y) <= 45; }

void leave() { series.last = 0; }

void corrected() { series.latest.first = false; }

void answered(Vec2 at) {
  if (series.last == 0 || !isSameSpot(series.latest.at, at)) return;
  series.last = series.counted = clock;
  series.inVain = false;
}

void forget() {
  leave();
  pass(alone, false);
}

std::optional<Vec2> inVain() {
  if (!series.inVain || clock - series.last >= alone) return std::nullopt;
  return series.latest.at;
}

void pass(double seconds, bool isTouched) {
  clock += seconds;
  if (isTouched) touched = clock;
}
double rest() { return clock - touched; }

OwnDoing::OwnDoing() { ++playersDoing; }
OwnDoing::~OwnDoing() { --playersDoing; }
double arrival() { return playersDoing > 0 ? 0 : clock; }

const Press* Press::current = nullptr;
std::optional<Vec2> Press::place;

Press::Press(const Tap& tap, bool quick) : tap(tap), quick(quick), outer_(std::exchange(current, this)) {
  if (!quick) place = tap.at;
}
Press::~Press() { current = outer_; }

void Press::end() {
  series.inVain = true;
  throw Ended();
}

}  // namespace quickTouches

}  // namespace engine
