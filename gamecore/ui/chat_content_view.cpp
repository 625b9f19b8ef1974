/*
 * Scrolls a long list through a short run of live nodes. A row's place in the container is fixed
 * when it is built, so scrolling moves just the container. Drags, glides and new entries shift it
 * and then call fill(), which builds rows at the ends of rows_ or drops them there; rows_
 * therefore holds consecutive entries without a hole. strayed() measures how far the container is
 * from a resting place, and its callers subtract that.
 */
#include "gamecore/ui/chat_content_view.h"

#include "gamecore/ui/place.h"

namespace ui {

GrowingRows::GrowingRows(const RowOptions& options)
    : DragNode(Dir::VER, options.view), options_(options), container_(addChild(make<Node>())) {
  everyFrame([this](float seconds) { step(seconds); });
}

Ref<> GrowingRows::row(int entry) const {
  for (const Row& row : rows_)
    if (row.entry == entry) return row.node;
  return {};
}

void GrowingRows::restart(int count) {
  for (const Row& row : std::exchange(rows_, {})) removeSelf(row.node);
  count_ = count;
  glide_ = 0;
  container_->setPositionY(0);
  fill();
  container_->setPositionY(container_->getPositionY() - strayed());
}

// With 100 entries kept and one dropped, entry 99 becomes 98 and count_ stays 100; the renumbering
// must precede build(), which counts on from the last row.
void GrowingRows::grow(int dropped) {
  const bool atBottom = rows_.empty() || (rows_.back().entry == count_ - 1 &&
                                          rows_.back().bottom + container_->getPositionY() > -1);
  for (Row& row : rows_) row.entry -= dropped;
  count_ += 1 - dropped;
  // Entries that were dropped take their rows with them, so that none stands for another's place.
  for (; !rows_.empty() && rows_.front().entry < 0; rows_.pop_front()) removeSelf(rows_.front().node);
  // The view stays where it is while the player reads further up.
  if (!atBottom) return fill();
  build(true);
  // Puts the new row where the last one stood: 40 high with a gap of 3, it lies 43 lower, so the
  // container rises by 43.
  container_->setPositionY(container_->getPositionY() +
                           (rows_.size() > 1 ? rows_.back().height + options_.gap : 0));
  fill();
  if (!isDragging()) container_->setPositionY(container_->getPositionY() - strayed());
}

void GrowingRows::build(bool below) {
  const int entry = rows_.empty() ? count_ - 1 : below ? rows_.back().entry + 1 : rows_.front().entry - 1;
  Own<Node> node = create(entry);
  const float height = node->getContentSize().height;
  const float bottom = rows_.empty() ? 0
                       : below       ? rows_.back().bottom - options_.gap - height
                                     : rows_.front().bottom + rows_.front().height + options_.gap;
  Row row{entry, ui::addChild(*container_, std::move(node), at(0, bottom).anchor(0, 0)), bottom, height};
  if (below)
    rows_.push_back(std::move(row));
  else
    rows_.push_front(std::move(row));
}

void GrowingRows::fill() {
  if (count_ == 0) return;
  if (rows_.empty()) build(true);
  // Read once, since building and dropping rows never moves the container.
  const float y = container_->getPositionY();
  const auto top = [](const Row& row) { return row.bottom + row.height; };
  while (rows_.back().entry < count_ - 1 && y + rows_.back().bottom > 0) build(true);
  while (rows_.front().entry > 0 && y + top(rows_.front()) < visible()) build(false);
  while (static_cast<int>(rows_.size()) > options_.poolNum) {
    // How far the top row is above the view and the bottom row under it; negative means still
    // seen. The farther one goes, and when both are seen the pool may exceed poolNum.
    const float above = y + rows_.front().bottom - visible(), below = -(y + top(rows_.back()));
    if (std::max(above, below) < 0) return;
    const bool dropTop = above > below;
    removeSelf((dropTop ? rows_.front() : rows_.back()).node);
    if (dropTop)
      rows_.pop_front();
    else
      rows_.pop_back();
  }
}

float GrowingRows::strayed() const {
  if (rows_.empty()) return 0;
  const float y = container_->getPositionY();
  const float overTop = y + rows_.front().bottom + rows_.front().height - visible();
  const float overBottom = y + rows_.back().bottom;
  const bool first = rows_.front().entry == 0, last = rows_.back().entry == count_ - 1;
  // What does not fill the view hangs from its upper edge.
  if (first && (overTop < 0 || (last && overTop - overBottom < 0))) return overTop;
  // Here only a gap under the newest entry is left to report.
  return last && overBottom > 0 ? overBottom : 0;
}

void GrowingRows::onDragged(float by) {
  container_->setPositionY(container_->getPositionY() + by);
  fill();
  if (options_.bounceable) container_->setPositionY(container_->getPositionY() - strayed());
}

void GrowingRows::step(float seconds) {
  if (isDragging()) return;
  // A share of the remaining way, about 0.13 at 60 frames a second; the cap of 1 keeps a long
  // frame from overshooting.
  const float over = strayed(), part = std::min(1.0f, seconds * 8);
  float by = glide_ * part;
  glide_ -= by;
  if (over != 0) {
    // Coming back from an end cancels the glide, which would otherwise push against it.
    glide_ = 0;
    by = std::abs(over) < 0.5f ? -over : -over * std::min(1.0f, seconds * 12);
  }
  if (std::abs(by) < 0.01f) return;
  container_->setPositionY(container_->getPositionY() + by);
  fill();
}

void GrowingRows::setContentSize(Size size) {
  DragNode::setContentSize(size);
  fill();
}

}  // namespace ui
