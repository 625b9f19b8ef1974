#include "engine/quick_touches.h"

#include <limits>
#include <typeinfo>

#include "engine/stage.h"
#include "gamecore/log/log.h"

namespace engine {

// --- Meaning ---

namespace {

constexpr char pictureMark = '#';  // begins what stands for a picture

/// Without texts that count something, which rises and falls.
Meaning::Entry withoutNumbers(Meaning::Entry entry) {
  constexpr std::string_view digits[] = {"0",  "1",  "2",  "3",  "4",  "5",  "6",  "7",  "8",  "9",
                                         "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
  std::erase_if(entry, [&](const std::string& part) {
    return part.empty() || (part[0] != pictureMark && std::ranges::any_of(digits, [&](auto digit) {
                              return part.find(digit) != part.npos;
                            }));
  });
  return entry;
}

std::size_t shared(const Meaning::Entry& a, const Meaning::Entry& b) {
  Meaning::Entry rest = b;
  std::size_t count = 0;
  for (const std::string& part : a) {
    const auto same = std::ranges::find(rest, part);
    if (same == rest.end()) continue;
    rest.erase(same);
    ++count;
  }
  return count;
}

/// Whether an entry is about the same thing after some change of its look.
bool isSameThing(const Meaning::Entry& before, const Meaning::Entry& after) {
  const auto old = withoutNumbers(before), now = withoutNumbers(after);
  const auto isWordOnlyIn = [](const Meaning::Entry& other) {
    return [&other](const std::string& part) {
      return part[0] != pictureMark && std::ranges::find(other, part) == other.end();
    };
  };
  // A remark may come or go, but no word gives way to another.
  const bool renamed =
      std::ranges::any_of(old, isWordOnlyIn(now)) && std::ranges::any_of(now, isWordOnlyIn(old));
  return !renamed && 2 * shared(old, now) >= old.size();
}

}  // namespace

bool Meaning::isStill(const Meaning& now) const {
  if (caption != now.caption || entries.empty() != now.entries.empty()) return false;
  if (entries.empty()) return true;
  const Entry &before = entries.at(touched), &after = now.entries.at(now.touched);
  if (before == after) {
    // One like it may have moved up.
    const bool twin = touched + 1 < entries.size() && entries[touched + 1] == before;
    return !twin || now.count >= count;
  }
  const std::size_t same = shared(before, after);
  const bool moved = std::ranges::any_of(entries, [&](auto& other) { return shared(other, after) > same; });
  return !moved && isSameThing(before, after);
}

// --- Places ---

namespace quickTouches {

bool Hit::isStill(const Hit& now) const {
  return window == now.window && kind == now.kind && meaning.isStill(now.meaning);
}

/// The outermost node that hears of touches is the window; the layers that windows hang in hear of none.
Hit hitOf(Node& node, const TouchListener& listener, Vec2 at) {
  Hit hit{refTo(node), 0, {}};
  if (listener.meaning) Log::guard("meaning of a touch", [&] { hit.meaning = listener.meaning(at); });
  for (Node* outer = &node; outer; outer = outer->getParent()) {
    if (outer->hasTouchListener()) hit.window = refTo(*outer);
    hit.kind = hit.kind * 31 + typeid(*outer).hash_code();
  }
  return hit;
}

namespace {

constexpr double watched = 1, settled = 0.4;  // seconds
constexpr float spot = 30;                    // points that a finger may stray between two taps
constexpr double always = -std::numeric_limits<double>::infinity();

struct Watched : Hit {
  double since = always;  // it has stood there
};

struct Place {
  Vec2 at;
  double touched;  // last
  std::vector<Watched> hits;
};
std::vector<Place> places;
double clock = 0;

/// Front to back, down to what keeps the touch. Empty where every touch counts.
std::vector<Watched> hitsAt(Vec2 at, const TouchListeners& listeners) {
  std::vector<Watched> hits;
  for (const auto& [node, listener] : listeners) {
    if (!node || !listener->enabled || !listener->began) continue;
    const bool within = node->containsWorldPoint(at);
    if (!within && !listener->anywhere) continue;
    if (within && listener->swallow && node->hasQuickTouches()) return {};
    hits.push_back({hitOf(*node, *listener, at)});
    if (within && listener->swallow) break;
  }
  return hits;
}

void look(Place& place, const TouchListeners& listeners) {
  auto now = hitsAt(place.at, listeners);
  for (Watched& one : now) {
    const auto before = std::ranges::find_if(place.hits, [&](auto& known) { return known.isStill(one); });
    one.since = before == place.hits.end() ? clock : before->since;
  }
  // What a cover hides for a moment, such as a waiting sign, has not moved.
  for (Watched& known : place.hits)
    if (known.window && std::ranges::none_of(now, [&](auto& one) { return one.window == known.window; }))
      now.push_back(std::move(known));
  place.hits = std::move(now);
}

/// Since when what a touch would hit has stood there.
double since(const std::vector<Watched>& hits, const Place& place) {
  double latest = always;
  for (const Watched& one : hits) {
    auto known = std::ranges::find_if(place.hits, [&](auto& known) { return known.isStill(one); });
    // Beside what was watched: as old as its window.
    if (known == place.hits.end()) known = std::ranges::find(place.hits, one.window, &Watched::window);
    if (known != place.hits.end()) latest = std::max(latest, known->since);
  }
  return latest;
}

Place* placeNear(Vec2 at) {
  for (Place& place : places)
    if (std::hypot(place.at.x - at.x, place.at.y - at.y) <= spot) return &place;
  return nullptr;
}

}  // namespace

bool begin(Vec2 at, const TouchListeners& listeners) {
  auto hits = hitsAt(at, listeners);
  Place* place = placeNear(at);
  if (!place) {
    places.push_back({at, clock, std::move(hits)});
    return true;
  }
  look(*place, Stage::listenersAt(place->at));
  const double stands = since(hits, *place);
  if (clock - stands < settled) return false;
  for (Watched& one : hits) one.since = stands;
  *place = {at, clock, std::move(hits)};
  return true;
}

bool isTap(const Touch& touch) {
  return std::hypot(touch.location.x - touch.start.x, touch.location.y - touch.start.y) <= spot;
}

void moved(const Touch& touch) {
  if (isTap(touch)) return;
  std::erase_if(places, [&](auto& place) { return place.at == touch.start; });
}

void watch(float seconds) {
  clock += seconds;
  std::erase_if(places, [](auto& place) { return clock - place.touched > watched; });
  for (Place& place : places) look(place, Stage::listenersAt(place.at));
}

void renew(Vec2 at) {
  if (Place* place = placeNear(at))
    for (Watched& one : place->hits) one.since = clock;
}

void watchAgain(Vec2 at) {
  if (Place* place = placeNear(at))
    place->touched = clock;
  else
    places.push_back({at, clock, hitsAt(at, Stage::listenersAt(at))});
}

void forget() { places.clear(); }

const Press* Press::current = nullptr;
int Press::latest = 0;
Press::Press(Vec2 at) : at(at), number(++latest), outer_(std::exchange(current, this)) {}
Press::~Press() { current = outer_; }

}  // namespace quickTouches

}  // namespace engine
