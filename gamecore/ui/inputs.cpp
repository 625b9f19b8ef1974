/*
 * Builds the controls in which a player types text, chooses a whole number or turns pages. The
 * number selector joins a text box and two buttons: typing, clicking and holding a button all end
 * in set(), which clamps the value, corrects the box and reports a change. The pager gets its
 * range from setPages(), which reports nothing, while a turn by an arrow does.
 */
#include "gamecore/ui/inputs.h"

#include <charconv>

#include "gamecore/ui/place.h"

namespace ui {

// --- InputBox ---

InputBox::InputBox(Size size, EditOptions options) : Node(size) {
  setAnchorPoint({0.5f, 0.5f});
  if (!options.background.empty()) addBackground(*this, options.background);
  box_ = addChildEx(
      *this,
      make<engine::EditBox>(Size{size.width - 16, size.height}, engine::Font{options.size}, options.color),
      {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  if (options.oneLine) box_->setOneLine();
  box_->setMaxLength(options.maxLength);
  box_->setPlaceHolder(options.placeholder.string());
  if (options.numeric) box_->setDigitsOnly();
  // The members are read when the event comes, so work handed over after construction is still
  // called.
  box_->onEvent([this](std::string_view event) {
    if (event == "changed") notify(changed_);
    if (event == "ended") notify(ended_);
  });
}

// The text must be a number from end to end: "12a", an empty box and a value beyond 64 bits all
// give nothing.
std::optional<std::int64_t> InputBox::number() const {
  const std::string& text = getText();
  std::int64_t value = 0;
  const auto [end, failed] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (failed != std::errc() || end != text.data() + text.size()) return {};
  return value;
}

Own<InputBox> newEditBox(Size size, EditOptions options) { return make<InputBox>(size, std::move(options)); }

// --- NumberSelect ---

NumberSelect::NumberSelect(int max, int value, std::function<void(int)> changed)
    : Node({190, 40}), max_(max), value_(value), changed_(std::move(changed)) {
  setAnchorPoint({0.5f, 0.5f});
  box_ = addChildEx(*this, newEditBox({90, 36}, {.numeric = true}), {0.5f, 0.5f});
  box_->setText(value_);
  // The value follows every key, for the touch that ends the input may be the one that buys. An empty box
  // and a 0 count as 1, but stay until then.
  box_->onChanged([this] {
    const std::string typed = box_->getText();
    // Text that can't be read, such as too many digits, counts as the limit. The comparison is
    // made in 64 bits before the cast, so 3000000000 with a limit of 99 becomes 99 and does not
    // wrap.
    const std::int64_t number = typed.empty() ? 0 : box_->number().value_or(max_);
    set(static_cast<int>(std::min<std::int64_t>(number, max_)));
    // set() has just written 1 into the box; putting the typed text back lets the player go on
    // from an empty box.
    if (number == 0) box_->setText(typed);
  });
  box_->onEnded([this] { set(value_); });
  add(newCustomButton({"#common/subtract.png"}), {20, 20}, -1);
  add(newCustomButton({"#common/add.png"}), {170, 20}, 1);
}

void NumberSelect::add(Own<Button> button, Vec2 place, int by) {
  const auto added = ui::addChild(*this, std::move(button), at(place));
  // Held for a moment, it counts by itself, and letting go then adds nothing more.
  struct Hold {
    TimerId timer = 0;
    bool counted = false;
  };
  // Shared by the click and touch handlers, which outlive this call.
  const auto hold = std::make_shared<Hold>();
  added->onClick([this, hold, by] {
    // The exchange clears the flag too, so one click is skipped after a hold and the next one
    // counts.
    if (!std::exchange(hold->counted, false)) set(value_ + by);
  });
  const auto count = [this, hold, by] {
    hold->counted = true;
    set(value_ + by);
  };
  const auto release = [this, hold](const Touch&) { stopTimer(hold->timer); };
  added->onTouch({.began =
                      [this, hold, count, button = added](const Touch& touch) {
                        if (!button->containsWorldPoint(touch.location)) return false;
                        stopTimer(hold->timer);  // of another finger
                        *hold = {after(0.4f, [this, hold, count] { hold->timer = every(0.06f, count); })};
                        return true;
                      },
                  .ended = release,
                  .cancelled = release,
                  .swallow = false});
}

void NumberSelect::set(int value) {
  value = std::clamp(value, 1, std::max(1, max_));
  // Done before the early return: with a limit of 99 and 99 already chosen, a typed 500 must still
  // be corrected. Numbers are compared, not texts, so "07" may stay for 7.
  if (box_->number() != value) box_->setText(value);
  if (value == value_) return;
  // Stored before the call, so that the callback sees the new value.
  value_ = value;
  if (changed_) changed_(value_);
}

Own<NumberSelect> newNumberSelect(int max, int value, std::function<void(int)> changed) {
  return make<NumberSelect>(max, value, std::move(changed));
}

// --- PageSelect ---

PageSelect::PageSelect(std::function<void(int)> changed) : Node({180, 40}), changed_(std::move(changed)) {
  setAnchorPoint({0.5f, 0.5f});
  back_ = ui::addChild(*this, newCustomButton({"#common/arrow_left.png"}), at(20, 20));
  forth_ = ui::addChild(*this, newCustomButton({"#common/arrow_right.png"}), at(160, 20));
  back_->onClick([this] { turn(-1); });
  forth_->onClick([this] { turn(1); });
  label_ = ui::addChild(*this, newLabel(""), at(90, 20));
  show();
}

void PageSelect::setPages(int pages, int page) {
  pages_ = std::max(1, pages);
  page_ = std::clamp(page, 0, pages_);  // 0: there is nothing to show
  show();
}

void PageSelect::turn(int by) {
  // From page 0 either arrow leads to page 1.
  const int page = std::clamp(page_ + by, 1, pages_);
  if (page == page_) return;
  page_ = page;
  show();
  if (changed_) changed_(page_);
}

void PageSelect::show() {
  label_->setString(fmt::format("{}/{}", page_, pages_));
  back_->setGrey(page_ <= 1);
  // Page 0 counts as the first here: "0/1" greys both arrows, "0/3" the left one alone.
  forth_->setGrey(std::max(page_, 1) == pages_);
}

void PageSelect::setEnabled(bool on) {
  back_->enable(on);
  forth_->enable(on);
}

Own<PageSelect> newPageSelect(std::function<void(int)> changed) {
  return make<PageSelect>(std::move(changed));
}

}  // namespace ui
