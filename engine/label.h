// Text on the screen in one style. The size is final as soon as the text is set.
#pragma once
#include <string>

#include "engine/node.h"
#include "engine/text.h"

namespace engine {

enum class Align { start, center, end };  // left or top, middle, right or bottom

class Painter;

/// The nearest point that falls on a whole pixel, where text is sharp.
Vec2 onWholePixel(const Painter&, Vec2 own);
void drawText(Painter&, const PictureRef& line, Vec2 lowerLeft, Color);

class Label : public Node {
 public:
  Label(std::string_view text, Font font, Color color = {});

  void setString(std::string_view text);
  const std::string& getString() const { return text_; }
  void setFont(Font font);

  /// A width with height 0 wraps the text and grows with it; a full size is a box that the text is aligned
  /// in.
  void setDimensions(float width, float height);
  void setAlignment(Align horizontal, Align vertical = Align::start);
  void setColor(Color color) override;

  void enableShadow(Color color = {0, 0, 0, 180}, Vec2 offset = {1, -1});
  void enableOutline(Color color, int width = 1);

  void draw(Painter&) override;

 private:
  struct Line {
    PictureRef text, shadow;
    Vec2 at;
  };
  float widthOf(const Line&) const;
  void layOut();

  std::string text_;
  Font font_;
  Size box_;
  Align horizontal_ = Align::start, vertical_ = Align::start;
  Color shadow_ = {0, 0, 0, 0}, outline_ = {0, 0, 0, 0};
  Vec2 shadowOffset_;
  int outlineWidth_ = 0;
  std::vector<Line> lines_;
};

/// Digits, and what follows them, cut out of one picture of equally wide characters.
class AtlasLabel : public Node {
 public:
  AtlasLabel(std::string_view text, std::string_view image, Size character, char first = '0');

  void setString(std::string_view text);
  const std::string& getString() const { return text_; }
  void enableShadow(Color color = {0, 0, 0, 180}, Vec2 offset = {1, -1});
  void draw(Painter&) override;

 private:
  std::string text_;
  PictureRef image_;
  Size character_;
  char first_;
  Color shadow_ = {0, 0, 0, 0};
  Vec2 shadowOffset_;
};

}  // namespace engine
