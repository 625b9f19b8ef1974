/*
 * Shows a ring of pages in five slots, however many pages there are. Slot 2, the middle one, holds
 * the current page. A turn moves one outer slot to the other end, rebuilds only that one and
 * glides the five to their new places, while a flush rebuilds them all where they stand.
 */
#include "gamecore/ui/x_page_view.h"

#include "gamecore/ui/place.h"

namespace ui {
namespace {

constexpr int slotCount = 5, middle = slotCount / 2;
constexpr float dragStep = 6, turningDrag = 50;  // points a finger moves at once, and in all

}  // namespace

XPageView::XPageView(Options options)
    : ClipNode(options.size), options_(std::move(options)), current_(options_.defaultIndex) {
  check(options_.pageSize);
  for (int i = 0; i < slotCount; ++i) {
    slots_.push_back({ui::addChild(*this, make<Node>(options_.itemSize), anchored(0.5f, 0.5f)), 0});
    place(static_cast<std::size_t>(i), 0);
  }
  flushView();
  onTouch({.began =
               [this](const Touch& touch) {
                 // While one finger holds the carousel, others are refused until it ends or is
                 // cancelled.
                 if (finger_.value_or(touch.id) != touch.id) return false;
                 if (!containsWorldPoint(touch.location)) return false;
                 finger_ = touch.id;
                 dragged_ = 0;
                 dragging_ = false;
                 return true;
               },
           .moved =
               [this](const Touch& touch) {
                 const float step = touch.location.x - touch.previous.x;
                 dragged_ += step;
                 // One quick move or 50 points in all make a drag, which takes the touch over
                 // once; turning still needs the 50 when the finger lifts.
                 if (std::abs(step) <= dragStep && std::abs(dragged_) < turningDrag) return;
                 if (!std::exchange(dragging_, true)) touch.takeOver();
               },
           .ended =
               [this](const Touch&) {
                 finger_.reset();
                 if (dragging_ && std::abs(dragged_) >= turningDrag) turn(dragged_ > 0 ? -1 : 1);
               },
           .cancelled = [this](const Touch&) { finger_.reset(); },
           .swallow = false,
           .beforeChildren = true});
}

void XPageView::check(int count) {
  if (count < 3) throw std::invalid_argument("pageSize 不能为nil且必须大于等于3");
}

// The remainder of a negative number is negative in C++, hence the added count: one step back from
// page 1 of 7 gives -1, then 6, then page 7.
int XPageView::pageAfter(int page, int steps) const {
  const int count = options_.pageSize;
  return ((page - 1 + steps) % count + count) % count + 1;
}

void XPageView::show(Slot& slot, int page) {
  slot.page = page;
  slot.node->removeAllChildren();
  options_.fill(*slot.node, page);
}

void XPageView::flushView(Count count) {
  // Checked before anything changes, so a refused count leaves the carousel as it was.
  check(count);
  if (count != std::exchange(options_.pageSize, count)) current_ = 1;
  for (int i = 0; i < slotCount; ++i)
    show(slots_[static_cast<std::size_t>(i)], pageAfter(current_, i - middle));
}

void XPageView::jumpToPage(int page) {
  if (page < 1 || page > options_.pageSize)
    throw std::out_of_range(fmt::format("error : not index {}", page));
  current_ = page;
  flushView();
}

void XPageView::place(std::size_t slot, float seconds) {
  constexpr float gap = 10, scales[] = {1, 0.9f, 0.81f};
  constexpr int orders[] = {5, 3, 1};
  const int side = static_cast<int>(slot) - middle, away = std::abs(side);
  const float half = options_.size.width / 2, page = options_.itemSize.width / 2 + gap;
  // The outer pages stand half-way between the edge and the inner ones.
  const float outer = (half - scales[1] * page) / 2 + scales[2] * page;
  // With a width of 600 and pages of 200, the inner pages stand 0.9 * 110 = 99 from the middle,
  // the outer ones (300 - 99) / 2 + 0.81 * 110 = 189.6.
  const float way = away == 0 ? 0 : away == 1 ? scales[1] * page : outer;
  const Vec2 to = {half + (side < 0 ? -way : way), options_.size.height / 2};
  Node& node = *slots_[slot].node;
  // A turn may come while the last one still glides; two movements would pull at the same node.
  node.stopAllActions();
  node.setLocalZOrder(orders[away]);
  if (seconds > 0) {
    node.runAction(action::parallel(action::moveTo(seconds, to), action::scaleTo(seconds, scales[away])));
  } else {
    node.setPosition(to);
    node.setScale(scales[away]);
  }
}

void XPageView::turn(int way) {
  current_ = pageAfter(current_, way);
  if (way > 0) {
    // With 7 pages, slots 6 7 1 2 3 become 7 1 2 3 6, and the last is rebuilt as 4, the page after
    // its new neighbour.
    std::rotate(slots_.begin(), slots_.begin() + 1, slots_.end());
    show(slots_.back(), pageAfter(slots_[slotCount - 2].page, 1));
  } else {
    std::rotate(slots_.begin(), slots_.end() - 1, slots_.end());
    show(slots_.front(), pageAfter(slots_[1].page, -1));
  }
  for (std::size_t i = 0; i < slots_.size(); ++i) place(i, 0.2f);
}

std::vector<int> XPageView::shownPages() const {
  std::vector<int> pages;
  for (const Slot& slot : slots_) pages.push_back(slot.page);
  return pages;
}

Own<XPageView> newXPageView(XPageView::Options options) { return make<XPageView>(std::move(options)); }

}  // namespace ui
