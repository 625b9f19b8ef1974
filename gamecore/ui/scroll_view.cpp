/*
 * Keeps one number, offset_, for how far the content has moved from its beginning, and turns it
 * into a position along the view's direction. Drags, jumps, glides and size changes all end in
 * place(), which moves the content, then the bar, then tells onScrolled() and the move callback. A
 * released drag becomes a glide, which step() carries on frame by frame until the target is
 * reached.
 */
#include "gamecore/ui/scroll_view.h"

#include "gamecore/ui/scroll_memory.h"

namespace ui {

ScrollView::ScrollView(Dir dir, Size view) : DragNode(dir, view) {
  everyFrame([this](float seconds) { step(seconds); });
}

Ref<> ScrollView::setContentLayer(Own<Node> content) {
  // The old place is noted while the old content is still there, and resumed after scrollTo(0),
  // which would otherwise send the view back to the start.
  if (isRunning()) rememberPlace(*this);
  if (content_) content_->removeFromParent();
  content->setAnchorPoint({0, 0});
  content_ = addChild(std::move(content));
  scrollTo(0);
  if (isRunning()) resumePlace(*this);
  return content_;
}

float ScrollView::longest() const {
  if (!content_) return 0;
  const Size size = content_->getContentSize();
  return std::max(0.0f, (dir() == Dir::VER ? size.height : size.width) - visible());
}

// Does not clamp, so that a drag can pull past the ends; other callers bring the offset into 0 to
// longest() themselves. In a vertical view 300 high with content 1000 high, offset 0 puts the
// content at y -700, its top edge at the view's top, and offset 700 puts it at 0.
void ScrollView::place(float offset) {
  offset_ = offset;
  if (!content_) return;
  placed_ = content_->getContentSize();
  // Whole points keep the text inside sharp.
  if (dir() == Dir::VER)
    content_->setPosition(0, std::round(visible() - content_->getContentSize().height + offset));
  else
    content_->setPosition(std::round(-offset), 0);
  placeBar();
  onScrolled();
  if (moved_) moved_();
}

void ScrollView::scrollTo(float offset) {
  gliding_ = false;
  place(std::clamp(offset, 0.0f, longest()));
}

void ScrollView::glideTo(float offset, float seconds) {
  target_ = offset;
  // Each frame covers seconds * pull_ of the way that is left, so the glide slows down towards its
  // end; after the given time about a twentieth of the way remains.
  pull_ = 3 / std::max(seconds, 0.01f);
  gliding_ = true;
}

float ScrollView::restFor(float offset, float speed) const {
  // A quarter second's travel is added: offset 100 at speed 400 rests at 200. The clamp also
  // brings back what was pulled beyond an end.
  return std::clamp(offset + speed * 0.25f, 0.0f, longest());
}

void ScrollView::onDragged(float by) {
  // Beyond the ends the content follows half as far.
  const bool beyond = offset_ + by < 0 || offset_ + by > longest();
  place(offset_ + (beyond ? by / 2 : by));
}

void ScrollView::step(float seconds) {
  // Content that changed its size by itself is noticed here by comparing with placed_. During a
  // drag this waits, as the clamp would undo the pull beyond an end.
  if (content_ && content_->getContentSize() != placed_ && !isDragging())
    place(std::clamp(offset_, 0.0f, longest()));
  if (seconds <= 0 || !gliding_) return;
  target_ = std::clamp(target_, 0.0f, longest());  // the content may have shrunk meanwhile
  const float left = target_ - offset_;
  if (std::abs(left) < 0.5f) {
    // Cleared before the callbacks run, so that a glide started by one of them goes on.
    gliding_ = false;
    place(target_);
    if (stopped_) stopped_();
    return;
  }
  // The limit of 1 keeps a long frame from overshooting the target.
  place(offset_ + left * std::min(1.0f, seconds * pull_));
}

void ScrollView::setContentSize(Size size) {
  DragNode::setContentSize(size);
  place(std::clamp(offset_, 0.0f, longest()));
}

void ScrollView::onEnter() { resumePlace(*this); }
void ScrollView::onExit() { rememberPlace(*this); }

void ScrollView::showScrollBar(bool on) {
  if (on && !bar_) return changeScrollBarUi("#common/scroll_bar.png");
  if (on) return placeBar();
  if (bar_) bar_->removeFromParent();
  if (track_) track_->removeFromParent();
}

void ScrollView::changeScrollBarUi(std::string_view bar, std::string_view barBg, float width) {
  showScrollBar(false);
  barWidth_ = width;
  if (!barBg.empty()) track_ = addChild(make<Sprite9>(barBg), 1);
  bar_ = addChild(make<Sprite9>(bar), 1);
  placeBar();
}

void ScrollView::placeBar() {
  if (!bar_) return;
  const float whole = longest() + visible(), share = visible() / std::max(whole, 1.0f);
  const float length = std::max(24.0f, visible() * share);
  // With 300 visible of 1000 the bar is 90 long and has 210 to travel, so offset 350 of 700 puts
  // it 105 from the start. The clamp holds it inside the track while the content is pulled too
  // far.
  const float way = (visible() - length) * std::clamp(offset_ / std::max(longest(), 1.0f), 0.0f, 1.0f);
  const Size size = getContentSize();
  const float edge = barWidth_ / 2 + 1;
  const auto stand = [&](const Ref<Sprite9>& part, float from, float long_) {
    // A share of 1 means that all the content fits, so bar and track are hidden.
    part->setVisible(share < 1);
    part->setContentSize(dir() == Dir::VER ? Size{barWidth_, long_} : Size{long_, barWidth_});
    part->setPosition(dir() == Dir::VER ? Vec2{size.width - edge, size.height - from - long_ / 2}
                                        : Vec2{from + long_ / 2, edge});
  };
  if (track_) stand(track_, 0, visible());
  stand(bar_, way, length);
}

Own<ScrollView> newScrollview(Dir dir, Own<Node> content, Size view) {
  auto scroll = make<ScrollView>(dir, view);
  scroll->setContentLayer(std::move(content));
  return scroll;
}

}  // namespace ui
