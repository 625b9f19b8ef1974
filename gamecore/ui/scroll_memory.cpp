/*
 * Remembers how far a view was scrolled, under its window, corner and size, and scrolls a new view
 * at the same spot there if it shows much the same entries. rememberPlace() must run while the
 * view still has its content and parents, resumePlace() once the new content is laid out.
 */
#include "gamecore/ui/scroll_memory.h"

#include <deque>

#include "engine/stage.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/meaning.h"
#include "gamecore/ui/table_view.h"

namespace ui {
namespace {

constexpr std::size_t most = 32;  // places that are remembered; the oldest is forgotten first

/// Where a view stands: in which window, and where in it.
struct Spot {
  Ref<> window;
  Vec2 corner;
  Size size;

  bool operator==(const Spot& other) const {
    // Less than one unit apart counts as the same corner, which allows for rounding in the
    // conversions.
    const Vec2 way = corner - other.corner;
    return window == other.window && size == other.size && std::hypot(way.x, way.y) < 1;
  }
};

struct Place {
  Spot spot;
  float offset;
  ShownEntries shown;
};
std::deque<Place> places;

Spot spotOf(const ScrollView& view) {
  Ref<> window = refTo(engine::Stage::root());
  for (Node* node = view.getParent(); node; node = node->getParent())
    if (dynamic_cast<StackView*>(node)) window = refTo(*node);  // the outermost
  // The corner is measured within the window, so moving the window does not change the spot.
  return {window, window->convertToNodeSpace(view.convertToWorldSpace({})), view.getContentSize()};
}

/// How much of the content lies beyond what the view shows.
float hidden(const ScrollView& view) {
  if (!view.content()) return 0;
  const Size all = view.content()->getContentSize(), part = view.getContentSize();
  return view.dir() == Dir::VER ? all.height - part.height : all.width - part.width;
}

}  // namespace

ShownEntries shownEntries(const ScrollView& view) {
  ShownEntries entries;
  const auto add = [&](const Node& entry) {
    if (auto about = meaningOfEntry(entry); !about.words.empty()) entries.push_back(std::move(about));
  };
  const auto addParts = [&](const Node& whole) {
    for (std::size_t i = 0; i < whole.getChildrenCount(); ++i) add(whole.childAt(i));
  };
  if (const auto* list = dynamic_cast<const TableView*>(&view)) {
    // The rows of a grid only hold the entries, so the parts of each row are asked instead of the
    // row.
    const bool isGrid = dynamic_cast<const GridView*>(list);
    for (const Ref<>& row : list->getCurShowItems()) isGrid ? addParts(*row) : add(*row);
  } else if (const Node* whole = view.content().get()) {
    while (whole->getChildrenCount() == 1) whole = &whole->childAt(0);
    whole->getChildrenCount() == 0 ? add(*whole) : addParts(*whole);
  }
  return entries;
}

bool isSameList(const ShownEntries& before, const ShownEntries& now) {
  const auto isThere = [&](const engine::Meaning& old) {
    return std::ranges::any_of(now, [&](const engine::Meaning& entry) { return old.isStill(entry); });
  };
  // At least half of the old entries must still be there: of 5, 3 are enough and 2 are not. An
  // empty `before` always counts as the same.
  return 2 * std::ranges::count_if(before, isThere) >= std::ssize(before);
}

void rememberPlace(const ScrollView& view) {
  if (hidden(view) <= 0) return;
  const Spot spot = spotOf(view);
  if (!spot.window->isRunning()) return;  // it goes as a whole
  std::erase_if(places, [&](const Place& place) { return !place.spot.window || place.spot == spot; });
  // Comes after the erasing, so that a view left at its top also forgets its earlier place.
  if (view.offset() < 1) return;
  if (places.size() == most) places.pop_front();
  places.push_back({spot, view.offset(), shownEntries(view)});
}

void resumePlace(ScrollView& view) {
  if (places.empty() || hidden(view) <= 0) return;
  const Spot spot = spotOf(view);
  const auto found = std::ranges::find(places, spot, &Place::spot);
  if (found == places.end()) return;
  const Place place = *found;
  const float given = view.offset();
  // Scrolled first, because shownEntries() sees only what the view shows now; if the entries
  // differ, the view goes back to the offset it had.
  view.scrollTo(place.offset);
  if (!isSameList(place.shown, shownEntries(view))) view.scrollTo(given);
}

void addToLog(ScrollView& log, const std::function<void()>& add) {
  // Measured before add(), since new lines enlarge the hidden part. A log that fits its view
  // counts as being at the end.
  const bool atEnd = log.offset() >= hidden(log) - 1;
  add();
  if (atEnd) log.scrollToBottom();
}

}  // namespace ui
