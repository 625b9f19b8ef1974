/*
 * Turns the form's shorthand calls into widgets: each one builds its widget and passes it to add()
 * with the anchor that suits its kind, and add() places it by the layout key.
 */
#include "gamecore/ui/form.h"

#include "gamecore/ui/controls.h"
#include "gamecore/ui/long_text.h"

namespace ui {

Form Form::renew(Ref<>& part) const {
  removeSelf(part);
  // The new node is as large as the parent, so the layout's positions mean the same inside it.
  part = addChild(*parent_, newNode(parent_->getContentSize()));
  // The form keeps a plain pointer to this node, so a form from an earlier renew() must not be
  // used after the next one.
  return in(*part);
}

Ref<Label> Form::label(std::string_view key, const Text& text, LabelOptions options) const {
  return centred(key, newLabel(text, options));
}

Ref<Sprite> Form::picture(std::string_view key, std::string_view image) const {
  return centred(key, newSpr(image));
}

Ref<Button> Form::button(std::string_view key, Own<Button> button, std::function<void()> work) const {
  button->onClick(std::move(work));
  return centred(key, std::move(button));
}

Ref<> Form::link(std::string_view key, const Text& text, std::function<void()> work, int size) const {
  return centred(key, make<LblBtnLineView>(text, std::move(work), LineButtonOptions{size, color::green}));
}

Ref<Label> Form::line(std::string_view key, const Text& text, LabelOptions options) const {
  return left(key, newLabel(text, options));
}

Ref<HtmlLabel> Form::richLine(std::string_view key, const Markup& text, int size) const {
  return left(key, newHtmlLabel(text, {.size = size}));
}

Ref<HtmlLabel> Form::paragraph(std::string_view key, const Markup& text, HtmlOptions options) const {
  // Anchored at its top, a text with more lines grows downwards and its first line stays in place.
  return add(key, newHtmlLabel(text, std::move(options)), anchored(0, 1));
}

Ref<Sprite9> Form::box(std::string_view key, Size size, std::string_view image) const {
  return corner(key, new9Spr(image, size));
}

Ref<> Form::scrollingText(std::string_view key, const Markup& text, Size view, HtmlOptions options) const {
  return corner(key, newScrollingText(text, view, std::move(options)));
}

}  // namespace ui
