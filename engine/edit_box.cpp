/*
 * Text input for one box at a time: the file-level active box gets the SDL events that handle()
 * receives, whichever box they were meant for. Typing, pasting and erasing all end in type(),
 * which puts new text in place of the selection and tells "changed" only if the text differs.
 * After a change refresh() builds shown_ and its lines, and showCaret() then scrolls them and
 * reports the caret to the input method. Positions are byte offsets into UTF-8 text, so they must
 * stay on character boundaries; place() turns one into a point and byteAt() does the reverse.
 */
#include "engine/edit_box.h"

#include <SDL2/SDL.h>

#include "engine/canvas_pixels.h"
#include "engine/painter.h"
#include "engine/quick_touches.h"
#include "engine/stage.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

constexpr float edge = 6;
Ref<EditBox> active;

// Steps back over UTF-8 continuation bytes, whose top bits are 10. In "aé" (bytes 61 c3 a9) 3
// leads past a9 to c3 and gives 1; 0 stays 0.
std::size_t before(std::string_view text, std::size_t at) {
  while (at > 0 && (static_cast<unsigned char>(text[--at]) & 0xc0) == 0x80) continue;
  return at;
}
std::size_t behind(std::string_view text, std::size_t at) {
  if (at < text.size()) nextCharacter(text, at);
  return at;
}

}  // namespace

EditBox::EditBox(Size size, Font font, Color color) : Node(size), font_(font) {
  setAnchorPoint({0.5f, 0.5f});
  setColor(color);
  placeholder_ = addChild(make<Label>("", font, Color{150, 140, 130}));
  placeholder_->setAnchorPoint({0, wraps() ? 1 : 0.5f});
  placeholder_->setPosition(edge, wraps() ? size.height - edge : size.height / 2);
  refresh();
  onTouch({.began =
               [this](const Touch& touch) {
                 if (!enabled_ || !containsWorldPoint(touch.start)) return false;
                 // Only a box that already has the input moves its caret here. For another,
                 // beginInput() sets the caret when the touch ends.
                 if (mayMoveCaret()) select(byteAt(convertToNodeSpace(touch.start)), std::string::npos);
                 return true;
               },
           .moved =
               [this](const Touch& touch) {
                 if (!mayMoveCaret()) return;
                 caret_ = byteAt(convertToNodeSpace(touch.location));
                 showCaret();
               },
           .ended =
               [this](const Touch& touch) {
                 if (!containsWorldPoint(touch.location)) return;
                 // With the keyboard put away the box may still be active, and beginInput() would
                 // return at once. Ending the input first lets it start again.
                 if (!SDL_IsTextInputActive()) endInput();
                 beginInput();
               },
           .cancelled = [](const Touch&) {}});
}

// Goes round type(): no "changed" is told, and neither the length limit nor the digits rule
// applies. The caret is set before refresh(), which inserts at caret_ and would throw if that lay
// beyond the new text.
void EditBox::setText(std::string_view text) {
  text_ = text;
  composition_.clear();
  anchor_ = caret_ = text_.size();
  refresh();
}

void EditBox::setOneLine() {
  oneLine_ = true;
  placeholder_->setAnchorPoint({0, 0.5f});
  placeholder_->setPosition(edge, getContentSize().height / 2);
  refresh();
}

void EditBox::setEnabled(bool on) {
  enabled_ = on;
  if (!on) endInput();
}

// The placeholder keeps its own font, which is set separately.
void EditBox::setFont(Font font) {
  font_ = font;
  refresh();
}

// --- Input ---

bool EditBox::isActive() const { return active.get() == this; }

void EditBox::beginInput() {
  if (isActive() || !enabled_) return;
  // The handlers of the previous box hear "ended" and "return" before this one becomes active.
  if (active) active->endInput();
  active = refTo(*this);
  caret_ = text_.size();
  anchor_ = digitsOnly_ ? 0 : caret_;  // a number is typed anew, a text goes on
  refresh();
  blinkTimer_ = every(0.5f, [this] {
    blink_ = !blink_;
    if (!SDL_IsTextInputActive()) endInput();  // the player has put the keyboard away
  });
  watcher_ = Stage::root().addChild(make<Node>());
  watcher_->onTouch({.began =
                         [this](const Touch& touch) {
                           if (containsWorldPoint(touch.start)) return false;
                           // What the player sees is compared before and after the input ends, the
                           // placeholder included. If "500" was typed and a handler makes it
                           // "300", that counts as corrected, as does a box that is gone.
                           const auto read = [this] {
                             return shown_.empty() ? placeholder_->getString() : shown_;
                           };
                           const std::string typed = read();
                           const Ref<EditBox> self = refTo(*this);
                           endInput();
                           if (!self || read() != typed) quickTouches::corrected();
                           return false;
                         },
                     .priority = -1000});
  SDL_StartTextInput();
  tell("began");
}

// onExit() comes first, so handlers find the box inactive and a nested endInput() does nothing.
// The refresh takes unfinished composition out of the picture. A handler of "ended" may do away
// with the box, hence the check before "return".
void EditBox::endInput() {
  if (!isActive()) return;
  const Ref<> self = refTo(*this);
  onExit();
  refresh();
  tell("ended");
  if (self) tell("return");
}

// Gives up the input without telling the handlers; endInput() adds that. watcher_ keeps its value,
// which press() relies on.
void EditBox::onExit() {
  if (!isActive()) return;
  active = nullptr;
  composition_.clear();
  stopTimer(blinkTimer_);
  if (watcher_) watcher_->removeFromParent();
  SDL_StopTextInput();
}

void EditBox::tell(std::string_view event) {
  const auto work = work_;  // a handler may replace itself
  if (work) Log::guard("edit box", [&] { work(event); });
}

bool EditBox::handle(const SDL_Event& event) {
  // SDL leaves the text of this event to the receiver to free. It is taken before the check for an
  // active box so that it is freed in any case, and so an event must not be handled twice.
  const std::unique_ptr<char, decltype(&SDL_free)> longText(
      event.type == SDL_TEXTEDITING_EXT ? event.editExt.text : nullptr, SDL_free);
  if (!active) return false;
  EditBox& box = *active;
  switch (event.type) {
    case SDL_TEXTINPUT:
      box.composition_.clear();
      box.type(event.text.text);
      return true;
    case SDL_TEXTEDITING:
      box.compose(event.edit.text);
      return true;
    case SDL_TEXTEDITING_EXT:
      box.compose(longText.get());
      return true;
    case SDL_APP_WILLENTERBACKGROUND:
      box.compose("");  // the input method starts afresh when the player is back
      return false;
    case SDL_WINDOWEVENT:
      // The window's scale may have changed, so the input method needs the caret's place again.
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) box.showCaret();
      return false;
    case SDL_KEYDOWN:
      // While an input method composes, the keys are its own.
      if (box.composition_.empty()) {
        box.press(event.key.keysym.sym, event.key.keysym.mod & KMOD_SHIFT,
                  event.key.keysym.mod & (KMOD_CTRL | KMOD_GUI));
      }
      return true;
    case SDL_KEYUP:
      return true;
    default:
      return false;
  }
}

/// Like typing, it begins in place of what is selected.
void EditBox::compose(std::string_view text) {
  if (composition_.empty() && !text.empty() && anchor_ != caret_) type("");
  composition_ = text;
  refresh();
}

// With "hello", anchor 1 and caret 3, typing "XY" erases "el", inserts at 1 and gives "hXYlo" with
// the caret at 3. An empty text just deletes the selection, which compose() and press() make use
// of.
void EditBox::type(std::string_view text) {
  const auto [from, to] = std::minmax(anchor_, caret_);
  std::string typed(text);
  // Line breaks and tabs become spaces. The test for c >= 0 spares the bytes of longer UTF-8
  // characters, which are negative where char is signed.
  std::replace_if(
      typed.begin(), typed.end(), [](char c) { return c >= 0 && c < ' '; }, ' ');
  if (digitsOnly_) {
    std::erase_if(typed, [](char c) { return c < '0' || c > '9'; });
    if (typed.empty() && !text.empty()) return;  // refused: nothing changes, the selection neither
  }
  std::string all = text_;
  all.erase(from, to - from);
  if (maxLength_ > 0) {
    // The limit counts characters, not bytes, once the selection is gone. With a limit of 5 and
    // two characters of "hello" selected, three remain and a pasted "abcd" is cut to "ab". A text
    // already over the limit, as setText() allows, leaves no room instead of wrapping below zero.
    const std::size_t most = static_cast<std::size_t>(maxLength_), has = characterCount(all);
    std::size_t end = 0;
    for (std::size_t room = most > has ? most - has : 0; room > 0 && end < typed.size(); --room) {
      nextCharacter(typed, end);
    }
    typed.resize(end);
  }
  all.insert(from, typed);
  anchor_ = caret_ = from + typed.size();
  const bool changed = all != text_;
  text_ = std::move(all);
  refresh();
  if (changed) tell("changed");
}

void EditBox::press(int key, bool shift, bool command) {
  const auto [from, to] = std::minmax(anchor_, caret_);
  // With shift the anchor stays and the selection grows; without it both ends meet at the new
  // place.
  const auto move = [&](std::size_t at) { select(shift ? anchor_ : at, at); };
  const auto copy = [&, start = from, count = to - from] {
    if (count > 0) SDL_SetClipboardText(text_.substr(start, count).c_str());
  };
  // Selects the stretch and types nothing over it. An empty stretch, as with backspace at the
  // start, changes nothing and tells nothing.
  const auto erase = [&](std::size_t start, std::size_t end) {
    anchor_ = start, caret_ = end;
    type("");
  };
  if (command) {
    if (key == SDLK_a) select(0, text_.size());
    if (key == SDLK_c || key == SDLK_x) copy();
    if (key == SDLK_x) erase(from, to);
    if (key == SDLK_v) {
      char* pasted = SDL_GetClipboardText();
      type(pasted ? pasted : "");
      SDL_free(pasted);
    }
    return;
  }
  switch (key) {
    case SDLK_BACKSPACE:
      return erase(from == to ? before(text_, from) : from, to);
    case SDLK_DELETE:
      return erase(from, from == to ? behind(text_, to) : to);
    case SDLK_LEFT:
      // Without shift a selection collapses to its near end: with 1 to 4 selected, left goes to 1
      // and right to 4.
      return move(shift || from == to ? before(text_, caret_) : from);
    case SDLK_RIGHT:
      return move(shift || from == to ? behind(text_, caret_) : to);
    case SDLK_HOME:
    case SDLK_UP:
      return move(0);
    case SDLK_END:
    case SDLK_DOWN:
      return move(text_.size());
    case SDLK_RETURN:
    case SDLK_KP_ENTER: {
      const Ref<> self = refTo(*this), input = watcher_;
      Stage::key(SDLK_RETURN, true);
      // Each beginInput() makes a new watcher, so a different one means that the key's handlers
      // have started the input again, which must then go on. If they have only ended it,
      // endInput() returns at once.
      if (self && input == watcher_) endInput();  // else it asks to type anew
      return;
    }
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return endInput();
    default:
      return;
  }
}

/// While an input method composes, it does so at the caret.
bool EditBox::mayMoveCaret() const { return isActive() && composition_.empty(); }

// Without an end (npos) nothing is selected and the caret stands at the start given.
void EditBox::select(std::size_t from, std::size_t to) {
  anchor_ = from;
  caret_ = to == std::string::npos ? from : to;
  showCaret();
}

// --- Look ---

void EditBox::refresh() {
  shown_ = text_;
  shown_.insert(caret_, composition_);
  const Size size = getContentSize();
  lines_.clear();
  for (const std::string_view line : wrapText(shown_, font_, wraps() ? size.width - 2 * edge : 0)) {
    // The lines are views into shown_, so the distance between the pointers is the byte offset.
    // place() and byteAt() read the first line unchecked, so there must be one even for an empty
    // text.
    const std::size_t from = static_cast<std::size_t>(line.data() - shown_.data());
    lines_.push_back({from, from + line.size(), textPicture(line, font_)});
  }
  placeholder_->setVisible(shown_.empty() && !isActive());
  showCaret();
}

/// Moves the text so that the caret can be seen, and tells the input method where it is.
void EditBox::showCaret() {
  blink_ = true;
  const Size size = getContentSize();
  const float high = lineHeight(font_);
  // place() adds scroll_, so it is cleared to measure the unscrolled text; the old x is kept to
  // move no further than needed.
  const float before = std::exchange(scroll_, {}).x;
  const Vec2 caret = place(caret_ + composition_.size());
  const float leftmost = size.width - edge - 2 - caret.x, wide = place(shown_.size()).x + edge + 2;
  // In a box 200 wide with text 300 wide, a caret at the end has x 306 and scrolls to -114, so it
  // shows at 192. Moved back to x 206 it shows at 92 and the scroll stays; at the start the scroll
  // returns to 0.
  if (wide > size.width) scroll_.x = std::min(0.0f, std::min(std::max(before, edge - caret.x), leftmost));
  if (lines_.size() > 1) scroll_.y = std::max(0.0f, edge - caret.y);
  if (!isActive()) return;
  const Vec2 at = place(caret_);
  canvas::typingAt(toWorld().bounds({at.x, at.y, 2, high}));
}

bool EditBox::wraps() const {
  return !oneLine_ && getContentSize().height >= 2 * lineHeight(font_) + 2 * edge;
}

// Heights grow upwards. A single line is centred: 20 high in a box of 40, its top is at 30 and its
// bottom at 10.
float EditBox::lineBottom(std::size_t line) const {
  const float high = lineHeight(font_), height = getContentSize().height;
  const float top = wraps() ? height - edge : (height + high) / 2;
  return top - high * static_cast<float>(line + 1) + scroll_.y;
}

// Takes an offset into shown_, not text_. An offset where a new line starts belongs to that line,
// not to the end of the one above.
Vec2 EditBox::place(std::size_t at) const {
  std::size_t line = 0;
  while (line + 1 < lines_.size() && lines_[line + 1].from <= at) ++line;
  const std::size_t from = lines_[line].from;
  const std::string_view ahead = std::string_view(shown_).substr(from, at - from);
  return {edge + textWidth(ahead, font_) + scroll_.x, lineBottom(line)};
}

std::size_t EditBox::byteAt(Vec2 own) const {
  std::size_t line = 0;
  while (line + 1 < lines_.size() && own.y < lineBottom(line)) ++line;
  const auto [from, to, picture] = lines_[line];
  // Half a character further: a touch on its right half means behind it.
  const float across = own.x - edge - scroll_.x + static_cast<float>(font_.size) / 2;
  const std::size_t at = from + fittingText(std::string_view(shown_).substr(from, to - from), font_, across);
  // The offset found is in shown_, which can be longer than text_; the caret must stay within the
  // text.
  return std::min(at, text_.size());
}

void EditBox::draw(Painter& painter) {
  const Size size = getContentSize();
  if (!painter.clip({edge / 2, 0, size.width - edge, size.height})) return;
  const float high = lineHeight(font_);
  const auto [from, to] = std::minmax(anchor_, caret_);
  const auto stretch = [&](std::size_t first, std::size_t last, auto&& paint) {
    for (const Line& line : lines_) {
      const std::size_t a = std::max(first, line.from), b = std::min(last, line.to);
      if (a >= b) continue;
      const Vec2 left = place(a);
      paint(Rect{left.x, left.y, textWidth(std::string_view(shown_).substr(a, b - a), font_), high});
    }
  };
  if (isActive()) stretch(from, to, [&](const Rect& r) { painter.fill(r, {90, 130, 190, 160}); });
  for (std::size_t i = 0; i < lines_.size(); ++i) {
    drawText(painter, lines_[i].picture, {edge + scroll_.x, lineBottom(i)}, getColor());
  }
  if (!isActive()) return;
  stretch(caret_, caret_ + composition_.size(), [&](const Rect& r) {
    painter.fill({r.x, r.y + 1, r.width, 1}, getColor());
  });
  // The caret stands behind what is being composed, although caret_ itself stays before it until
  // the text is typed.
  const Vec2 caret = place(caret_ + composition_.size());
  if (blink_) painter.fill({caret.x, caret.y + 2, 2, high - 4}, getColor());
}

}  // namespace engine
