/*
 * Switches one area between an edit box and a scrolling label. "began" removes the label and puts
 * content_ into the box, "changed" passes the raw text through whileTyping, and "return" stores
 * the finished text and lets the label come back. The edit box stays in place throughout and is
 * merely emptied while the label lies over it.
 */
#include "gamecore/modules/services/setting/typed_text_box.h"

TypedTextBox::TypedTextBox(Options options) : Node(options.size), options_(std::move(options)) {
  input_ = ui::addChild(
      *this, ui::newEditBox(options_.size, {.size = options_.fontSize, .maxLength = options_.maxLength}),
      at(0, 0).anchor(0, 0));
  input_->box().onEvent([this](std::string_view event) { onEdit(event); });
  showContent();
}

void TypedTextBox::onEdit(std::string_view event) {
  if (event == "began") {
    ui::removeSelf(display_);
    input_->setText(content_);
  } else if (event == "changed" && options_.whileTyping) {
    const std::string cleaned = options_.whileTyping(input_->getText());
    if (cleaned != input_->getText()) input_->setText(cleaned);
  } else if (event == "return") {
    // content_ is set at once and only the label waits, so content() is already current while the
    // switch is pending.
    content_ = options_.whenEnded ? options_.whenEnded(input_->getText()) : input_->getText();
    after(0, [this] {
      if (!input_->box().isActive()) showContent();  // else a touch has taken it up again
    });
  }
}

void TypedTextBox::showContent() {
  input_->setText("");
  // The margins match the offset at(10, 5) on both sides: a box of 375 x 140 leaves a view of 355
  // x 130.
  const Size view{options_.size.width - 20, options_.size.height - 10};
  auto label = ui::newLabel(content_.empty() ? options_.hint : content_,
                            {.size = options_.fontSize,
                             .color = content_.empty() ? ui::color::grey4 : Color{0xe6, 0xe7, 0xeb},
                             .width = view.width});
  ui::removeSelf(display_);
  display_ = ui::addChild(*this, ui::newScrollview(ui::Dir::VER, std::move(label), view), at(10, 5).z(1));
}
