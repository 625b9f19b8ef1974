#include "engine/quick_touches.h"

#include <limits>
#include <typeinfo>

#include "engine/stage.h"
#include "gamecore/log/log.h"

namespace engine {

bool Meaning::isStill(const Meaning& now) const {
  // A remark may come or go, but no word gives way to another.
  return caption == now.caption &&
         (std::ranges::includes(words, now.words) || std::ranges::includes(now.words, words));
}

bool Meaning::isDearer(const Meaning& before) const {
  if (prices.size() != before.prices.size()) return prices.size() > before.prices.size();
  for (std::size_t i = 0; i < prices.size(); ++i)
    if (prices[i] > before.prices[i]) return true;
  return false;
}

namespace quickTouches {
namespace {

// Seconds.
constexpr double unread = 0.4;           // what has come up or changed since can't be what the player means
constexpr double alone = 1.1;            // longer than a finger rests that taps on without reading
constexpr float spot = 30, nearby = 45;  // points that a finger may stray in a double tap, and in a series

double clock = 100;
int playersDoing = 0;
Series latest;

bool isNear(Vec2 a, Vec2 b, float most = nearby) { return std::hypot(a.x - b.x, a.y - b.y) <= most; }

/// All of it stood there before, perhaps about something else. Where every touch counts, the window did.
bool stoodThere(const std::vector<Hit>& before, const std::vector<Hit>& now) {
  return std::ranges::all_of(now, [&](const Hit& hit) {
    return std::ranges::any_of(before, [&](const Hit& known) {
      return hit.quick ? known.window == hit.window : known.isSameWidget(hit);
    });
  });
}

}  // namespace

bool Hit::isSameWidget(const Hit& now) const {
  return window == now.window && kind == now.kind && meaning.caption == now.meaning.caption;
}
bool Hit::isStill(const Hit& now) const { return isSameWidget(now) && meaning.isStill(now.meaning); }

/// The outermost node that hears of touches is the window; the layers that windows hang in hear of none.
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at) {
  Hit hit{.listener = &listener, .window = refTo(node), .quick = node.hasQuickTouches()};
  if (listener.meaning) Log::guard("meaning of a touch", [&] { hit.meaning = listener.meaning(at); });
  for (Node* outer = &node; outer; outer = outer->getParent()) {
    if (outer->hasTouchListener() || outer->hasQuickTouches()) hit.window = refTo(*outer);
    hit.kind = hit.kind * 31 + typeid(*outer).hash_code();
    if (outer->cameUp().at > 0) hit.cameUp = outer->cameUp();
  }
  return hit;
}

std::vector<Hit> hitsAt(Vec2 at, const TouchListeners& listeners) {
  std::vector<Hit> hits;
  for (const auto& [node, listener] : listeners) {
    if (!node || !listener->enabled || !listener->began) continue;
    const bool within = node->containsWorldPoint(at);
    if (!within && !listener->anywhere) continue;
    hits.push_back(hitOf(*node, *listener, at));
    if (within && listener->swallow) break;
  }
  return hits;
}

bool Series::lasts() const { return taps > 0 && clock - last < alone; }
const Series& series() { return latest; }

bool begin(Vec2 at, const std::vector<Hit>& hits) {
  const bool again = latest.lasts() && isNear(latest.at, at);
  if (!again) latest = {.number = latest.number + 1, .at = at};
  const bool isUnread = std::ranges::any_of(hits, [&](const Hit& hit) {
    return clock - hit.cameUp.at < unread && (again || !hit.cameUp.byPlayer);
  });
  const bool isPair = again && isNear(latest.at, at, spot) && clock - latest.counted < unread;
  const bool counts = !isUnread && !(isPair && !stoodThere(latest.hits, hits));
  ++latest.taps;
  latest.last = clock;
  if (!counts) return false;
  if (latest.taps == 1) latest.first = hits;
  latest.counted = clock;
  latest.hits = hits;
  return true;
}

bool isTap(const Touch& touch) { return isNear(touch.start, touch.location, spot); }

void leave() { latest.taps = 0; }

void corrected() {
  latest.first.clear();
  ++latest.taps;
}

void answered(Vec2 at) {
  if (latest.taps > 0 && isNear(latest.at, at)) latest.last = latest.counted = clock;
}

void forget() {
  leave();
  clock += alone;
}

double now() { return clock; }
void pass(float seconds) { clock += seconds; }

OwnDoing::OwnDoing() { ++playersDoing; }
OwnDoing::~OwnDoing() { --playersDoing; }
Arrival arrival() { return {clock, playersDoing > 0}; }

const Press* Press::current = nullptr;
int Press::latest = 0;

Press::Press(Vec2 at, Hit seen, Hit found)
    : at(at),
      number([] {
        static int count = 0;
        return ++count;
      }()),
      seen(std::move(seen)),
      found(std::move(found)),
      outer_(std::exchange(current, this)) {
  if (!this->found.quick) latest = number;
}
Press::~Press() { current = outer_; }

}  // namespace quickTouches

}  // namespace engine
