// Adds widgets to a node at the places that a layout file names, so that a window reads like a table:
//
//   const ui::Form form(*this, "LadderView");
//   form.label("title", "王者争霸");
//   form.button("fight", ui::newRed2Button("挑 战"), [] { ... });
#pragma once
#include "gamecore/ui/button.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

class Form {
 public:
  Form(Node& parent, std::string_view view) : Form(parent, Layout(view)) {}
  Form(const Ref<>& parent, std::string_view view) : Form(*parent, view) {}
  /// The same layout file for another node, such as a list cell.
  Form in(Node& parent) const { return Form(parent, layout_); }
  Form in(const Ref<>& parent) const { return in(*parent); }
  /// Replaces `part` with an empty node and gives the form for it: for what is rebuilt from new data.
  Form renew(Ref<>& part) const;

  Node& node() const { return *parent_; }
  Vec2 operator[](std::string_view key) const { return layout_[key]; }
  bool has(std::string_view key) const { return layout_.has(key); }

  /// By the widget's own anchor, unless `place` names one.
  template <class T>
  Ref<T> add(std::string_view key, Own<T> widget, const At& place = {}) const {
    place.apply(*widget);
    layout_.autoPos(*widget, key);
    return parent_->addChild(std::move(widget), place.z());
  }

  // --- By their middle ---
  template <class T>
  Ref<T> centred(std::string_view key, Own<T> widget) const {
    return add(key, std::move(widget), anchored(0.5f, 0.5f));
  }
  Ref<Label> label(std::string_view key, const Text& text, LabelOptions options = {}) const;
  Ref<Sprite> picture(std::string_view key, std::string_view image) const;
  Ref<Button> button(std::string_view key, Own<Button> button, std::function<void()> work) const;
  Ref<> link(std::string_view key, const Text& text, std::function<void()> work, int size = 18) const;

  // --- By the middle of their left edge ---
  template <class T>
  Ref<T> left(std::string_view key, Own<T> widget) const {
    return add(key, std::move(widget), anchored(0, 0.5f));
  }
  Ref<Label> line(std::string_view key, const Text& text, LabelOptions options = {.size = 18}) const;
  Ref<HtmlLabel> richLine(std::string_view key, const Markup& text = {}, int size = 18) const;

  // --- By their upper left corner ---
  Ref<HtmlLabel> paragraph(std::string_view key, const Markup& text, HtmlOptions options) const;

  // --- By their lower left corner ---
  template <class T>
  Ref<T> corner(std::string_view key, Own<T> widget) const {
    return add(key, std::move(widget), anchored(0, 0));
  }
  Ref<Sprite9> box(std::string_view key, Size size, std::string_view image = "#common/panel0_2.png") const;
  Ref<> scrollingText(std::string_view key, const Markup& text, Size view, HtmlOptions options) const;

 private:
  Form(Node& parent, const Layout& layout) : parent_(&parent), layout_(layout) {}

  Node* parent_;
  Layout layout_;
};

}  // namespace ui
