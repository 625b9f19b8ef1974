// Text in one style, or several pieces side by side. Rich text is in html_label.h.
#pragma once
#include "gamecore/ui/colors.h"
#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

/// A number is shown as its decimal text.
class Label : public engine::Label {
 public:
  using engine::Label::Label;
  void setString(const Text& text) { engine::Label::setString(text.string()); }
};

namespace ui {

struct LabelOptions {
  int size = fontSize::def;
  Color color = color::def;
  float width = 0;   // wraps there; 0: one line
  float height = 0;  // with a width: a fixed box
  Align align = Align::start;
  Align vertical = Align::start;
  bool stroke = false;  // a dark outline, for text on pictures
};

Own<Label> newLabel(const Text&, LabelOptions = {});

/// A dark outline, or one of another colour.
void setStroke(Label&, Color = {11, 25, 49}, int width = 1);

/// Digits out of a picture whose characters are equally wide.
Own<engine::AtlasLabel> newLabelAtlas(const Text&, std::string_view charMap, Size character,
                                      char first = '0');

/// Texts and small pictures on one line, some of which change: "消耗：" (coin) "120".
class MultiLabel : public Node {
 public:
  struct Part {
    Text text;
    std::optional<Color> color = {};
    Own<Node> node = {};  // shown in place of text, moved by the offset
    Vec2 offset = {};
  };
  struct Options {
    int size = fontSize::def;
    Color color = color::def;
    int value = 0;  // the part that changes when none is named, counted from 1; 0: the last
    bool stroke = false;
  };

  MultiLabel(std::vector<Part> parts, Options options);

  void setString(const Text&, int part = 0);
  void setColor(Color) override;
  void setPartColor(Color, int part);

 private:
  Label& text(int part);
  void layOut();

  std::vector<Ref<>> parts_;
  std::vector<Vec2> offsets_;
  int value_;
};

template <class... Parts>
Own<MultiLabel> newMultiLabel(MultiLabel::Options options, Parts... parts) {
  std::vector<MultiLabel::Part> list;
  (list.push_back(std::move(parts)), ...);
  return make<MultiLabel>(std::move(list), options);
}

}  // namespace ui
