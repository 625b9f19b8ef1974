// Typing, choosing numbers and pages.
#pragma once
#include "engine/edit_box.h"
#include "gamecore/ui/button.h"

namespace ui {

struct EditOptions {
  int size = 20;
  Color color = color::white;
  std::string background = "#common/inputBj.png";  // empty: none
  Text placeholder = {};
  int maxLength = 0;     // characters; 0: no limit
  bool numeric = false;  // takes digits only
  bool oneLine = false;  // also in a box that is high enough for several
};

/// A box to type into, on a background of the same size.
class InputBox : public Node {
 public:
  InputBox(Size size, EditOptions options);

  const std::string& getText() const { return box_->getText(); }
  /// The whole number typed; nothing when it is none.
  std::optional<std::int64_t> number() const;
  void setText(const Text& text) { box_->setText(text.string()); }
  void setPlaceHolder(const Text& text) { box_->setPlaceHolder(text.string()); }
  void setEnabled(bool on) { box_->setEnabled(on); }
  void onChanged(std::function<void()> work) { changed_ = std::move(work); }
  /// The player has finished typing.
  void onEnded(std::function<void()> work) { ended_ = std::move(work); }
  engine::EditBox& box() { return *box_; }

 private:
  Ref<engine::EditBox> box_;
  std::function<void()> changed_, ended_;
};
Own<InputBox> newEditBox(Size size, EditOptions options = {});

/// A whole number from 1 to a limit, with a minus and a plus button that count on while they are held.
class NumberSelect : public Node {
 public:
  NumberSelect(int max, int value, std::function<void(int)> changed);
  int value() const { return value_; }
  void set(int value);

 private:
  void add(Own<Button> button, Vec2 place, int by);
  int max_, value_;
  Ref<InputBox> box_;
  std::function<void(int)> changed_;
};
Own<NumberSelect> newNumberSelect(int max, int value, std::function<void(int)> changed);

/// "< 3/12 >"
class PageSelect : public Node {
 public:
  explicit PageSelect(std::function<void(int page)> changed);
  int page() const { return page_; }
  void setPages(int pages, int page = 1);
  void setEnabled(bool on);

 private:
  void turn(int by);
  void show();
  int page_ = 1, pages_ = 1;
  Ref<Label> label_;
  Ref<Button> back_, forth_;
  std::function<void(int)> changed_;
};
Own<PageSelect> newPageSelect(std::function<void(int page)> changed);

}  // namespace ui
