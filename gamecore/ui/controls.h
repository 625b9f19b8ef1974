// Smaller controls: a slider, a text that can be touched.
#pragma once
#include "gamecore/ui/label.h"

namespace ui {

/// A slider from 0 to 100.
class UIProgress : public Node {
 public:
  struct Options {
    float value = 0;
    std::function<void(int value)> callback = {};  // on every change by the player
    std::string bg1 = "#common/progressGrey1.png", bg2 = "#common/progressGreen1.png",
                icon = "#common/page_now.png";
  };
  explicit UIProgress(Options options);

  int value() const { return static_cast<int>(std::lround(value_)); }
  void setValue(float value);

 private:
  void drag(const Touch& touch);
  Options options_;
  Ref<engine::ProgressSprite> bar_;
  Ref<> knob_;
  float value_ = 0;
};

/// An underlined text that can be touched.
struct LineButtonOptions {
  int fontSize = fontSize::def;
  Color color = color::def;
  std::optional<Color> lineColor = {};  // absent: the text's
};
class LblBtnLineView : public Node {
 public:
  LblBtnLineView(const Text& text, std::function<void()> work, LineButtonOptions options = {});

 private:
  std::function<void()> work_;
};

}  // namespace ui
