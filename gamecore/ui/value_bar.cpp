/*
 * Lays a progress bar and a label over a track; setValue turns two numbers into a percentage for
 * the bar and a text for the label.
 */
#include "gamecore/ui/value_bar.h"

#include "gamecore/ui/place.h"

namespace ui {

ValueBar::ValueBar(Options options) : options_(std::move(options)) {
  auto track = make<Sprite9>(options_.track, options_.size);
  const Size size = track->getContentSize();
  setContentSize(size);
  setAnchorPoint({0.5f, 0.5f});
  addChildEx(*this, std::move(track), {0.5f, 0.5f});
  bar_ = addChildEx(*this, newProgress(options_.bar), {0.5f, 0.5f});
  const Size drawn = bar_->getContentSize();
  // A thin track gets a thinner rim: a height of 22 gives 3.67 instead of 4.
  const float rim = std::min(4.0f, size.height / 6);
  bar_->setScale((size.width - 2 * rim) / drawn.width, (size.height - 2 * rim) / drawn.height);
  label_ = addChildEx(*this, newLabel("", {.size = options_.fontSize, .color = color::white, .stroke = true}),
                      {0.5f, 0.5f});
}

void ValueBar::setValue(double now, double most, float seconds) {
  // 12 of 40 gives 30; the result stays within 0 and 100, and the test of most comes before the
  // division.
  const auto percent = static_cast<float>(most > 0 ? (now > 0 ? std::min(now / most, 1.0) * 100 : 0) : 100);
  // Otherwise an earlier run would go on and move the bar off the new value.
  bar_->stopAllActions();
  seconds > 0 ? bar_->moveTo(percent, seconds) : bar_->setPercentage(percent);
  const Text shown = options_.capped ? std::min(now, most) : now;
  setString(fmt::format("{}{}/{}", options_.before.string(), shown.string(), Text(most).string()));
}

Own<ValueBar> newValueBar(ValueBar::Options options) { return make<ValueBar>(std::move(options)); }

Own<ValueBar> newValueBar(double now, double most, ValueBar::Options options) {
  auto bar = newValueBar(std::move(options));
  bar->setValue(now, most);
  return bar;
}

}  // namespace ui
