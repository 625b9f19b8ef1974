// A box to type into, with whatever input method the system has. Text that does not fit moves along; a box
// high enough for several lines wraps it.
#pragma once
#include <functional>
#include <string>

#include "engine/label.h"

union SDL_Event;

namespace engine {

class EditBox : public Node {
 public:
  explicit EditBox(Size size, Font font = {}, Color color = {});

  const std::string& getText() const { return text_; }
  void setText(std::string_view text);
  void setMaxLength(int characters) { maxLength_ = characters; }  // 0: no limit
  void setDigitsOnly() { digitsOnly_ = true; }                    // the player can't type anything else
  void setEnabled(bool on);
  /// Keeps to one line however high the box is.
  void setOneLine();
  void setFont(Font font);
  void setPlaceHolder(std::string_view text) { placeholder_->setString(text); }
  void setPlaceholderFont(Font font) { placeholder_->setFont(font); }
  void setPlaceholderColor(Color color) { placeholder_->setColor(color); }

  /// Told "began", "changed" after each change by the player, then "ended" and "return" when the input ends.
  /// A text that is changed then has been corrected: the touch that has ended the input spends nothing.
  /// Whoever only shows something else in its place does so after(0).
  void onEvent(std::function<void(std::string_view event)> work) { work_ = std::move(work); }

  void beginInput();
  void endInput();
  bool isActive() const;

  /// Text and keys for the box that is typed into; true when it took the event.
  static bool handle(const SDL_Event&);

  void onExit() override;
  void draw(Painter&) override;

 private:
  struct Line {
    std::size_t from, to;  // bytes of shown_
    PictureRef picture;
  };
  void tell(std::string_view event);
  void compose(std::string_view text);
  void type(std::string_view text);
  void press(int key, bool shift, bool command);
  bool mayMoveCaret() const;
  void select(std::size_t from, std::size_t to);
  void refresh();
  void showCaret();
  bool wraps() const;
  float lineBottom(std::size_t line) const;
  Vec2 place(std::size_t at) const;  // lower left of the character at this byte
  std::size_t byteAt(Vec2 own) const;

  std::string text_, composition_, shown_;  // shown: the text with what is being composed in it
  Font font_;
  Ref<Label> placeholder_;
  std::vector<Line> lines_;
  std::size_t anchor_ = 0, caret_ = 0;  // bytes of the text; the selection lies between them
  Vec2 scroll_;
  std::function<void(std::string_view)> work_;
  int maxLength_ = 0, blinkTimer_ = 0;
  bool enabled_ = true, blink_ = true, oneLine_ = false, digitsOnly_ = false;
  Ref<> watcher_;  // notices touches beside the box
};

}  // namespace engine
