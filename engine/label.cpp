/*
 * Turns text into pictures line by line and paints them, or cuts each character out of one image.
 * A Label does the work early: a change that affects its pictures or their places runs layOut(),
 * which wraps, measures and places the lines, and draw() only paints what is stored. An AtlasLabel
 * stores no lines; its size follows from the number of characters, and draw() finds each one's
 * cell anew.
 */
#include "engine/label.h"

#include "engine/missing_picture.h"
#include "engine/painter.h"

namespace engine {

Vec2 onWholePixel(const Painter& painter, Vec2 at) {
  const Affine& here = painter.transform();
  if (!here.upright() || here.a != 1 || here.d != 1) return at;
  const Vec2 onScreen = here.apply(at);
  // At a scale of 1 a step on the screen is as long as one in here, so the rounding can be added
  // directly: 10.25 that lands on 15.75 becomes 10.5 and lands on 16.
  return at + Vec2{std::round(onScreen.x) - onScreen.x, std::round(onScreen.y) - onScreen.y};
}

void drawText(Painter& painter, const PictureRef& line, Vec2 lowerLeft, Color color) {
  if (!line) return;
  const Vec2 at = onWholePixel(painter, lowerLeft);
  const Rect whole = {0, 0, line->size.width, line->size.height};
  painter.picture(line, whole, {at.x, at.y, whole.width, whole.height}, {.color = color});
}

// --- Label ---

Label::Label(std::string_view text, Font font, Color color) : text_(text), font_(font) {
  setAnchorPoint({0.5f, 0.5f});
  setColor(color);
  // Needed although setColor() may have done it: with a colour equal to the default one it lays
  // nothing out.
  layOut();
}

void Label::setString(std::string_view text) {
  if (text == text_) return;
  text_ = text;
  layOut();
}

void Label::setFont(Font font) {
  font_ = font;
  layOut();
}

void Label::setDimensions(float width, float height) {
  box_ = {width, height};
  layOut();
}

void Label::setAlignment(Align horizontal, Align vertical) {
  horizontal_ = horizontal, vertical_ = vertical;
  layOut();
}

void Label::setColor(Color color) {
  // Compared before the base class overwrites the old colour. Alpha is left out because draw()
  // applies it, so a fade makes no new pictures.
  const bool other = color.withAlpha(0) != getColor().withAlpha(0);
  Node::setColor(color);
  if (other) layOut();
}

void Label::enableShadow(Color color, Vec2 offset) {
  shadow_ = color, shadowOffset_ = offset;
  layOut();
}

void Label::enableOutline(Color color, int width) {
  outline_ = color, outlineWidth_ = width;
  layOut();
}

/// Of the letters without their outline.
float Label::widthOf(const Line& line) const {
  // The outline widens the picture on both sides: 54 with an outline of 2 leaves 50.
  return line.text ? line.text->size.width - 2 * static_cast<float>(outlineWidth_) : 0;
}

void Label::layOut() {
  const float high = lineHeight(font_);
  lines_.clear();
  float widest = 0;
  for (const std::string_view line : wrapText(text_, font_, box_.width)) {
    // Spaces at the end of a wrapped line would push centred or right-aligned text aside. For a
    // line of spaces alone npos + 1 is 0, which leaves it empty.
    const std::string_view inked =
        line.substr(0, box_.width > 0 ? line.find_last_not_of(' ') + 1 : line.size());
    Line shown{inkedText(inked, font_, {getColor(), outlineWidth_, outline_}), nullptr, {}};
    if (shadow_.a > 0) shown.shadow = textPicture(inked, font_, outlineWidth_);
    widest = std::max(widest, widthOf(shown));
    lines_.push_back(std::move(shown));
  }
  const float all = high * static_cast<float>(lines_.size());
  const Size size = {box_.width > 0 ? box_.width : widest, box_.height > 0 ? box_.height : all};
  setContentSize(size);

  const auto share = [](Align align) { return static_cast<float>(align) / 2; };
  // y goes up, so lines are placed from the top down. Two lines of 20 centred in a height of 100
  // start at 100 - 60 * 0.5 = 70 and stand at 50 and 30.
  float top = size.height - (size.height - all) * share(vertical_);
  for (Line& line : lines_) {
    top -= high;
    const float free = size.width - widthOf(line);
    line.at = {free * share(horizontal_), top};
  }
}

void Label::draw(Painter& painter) {
  // The picture begins one outline width to the left of and below the letters; taking that off
  // puts the letters themselves at `at`.
  const Vec2 rim = {static_cast<float>(outlineWidth_), static_cast<float>(outlineWidth_)};
  // All shadows come before the first text, so that none falls on a neighbouring line.
  if (shadow_.a > 0) {
    for (const Line& line : lines_) drawText(painter, line.shadow, line.at - rim + shadowOffset_, shadow_);
  }
  const Color asItIs = Color().withAlpha(getColor().a);
  for (const Line& line : lines_) drawText(painter, line.text, line.at - rim, asItIs);
}

// --- AtlasLabel ---

AtlasLabel::AtlasLabel(std::string_view text, std::string_view image, Size character, char first)
    : image_(pictureOrBox(image)), character_(character), first_(first) {
  setAnchorPoint({0.5f, 0.5f});
  setString(text);
}

void AtlasLabel::setString(std::string_view text) {
  text_ = text;
  setContentSize({character_.width * static_cast<float>(text_.size()), character_.height});
}

void AtlasLabel::enableShadow(Color color, Vec2 offset) { shadow_ = color, shadowOffset_ = offset; }

void AtlasLabel::draw(Painter& painter) {
  if (!image_) return;
  const auto pass = [&](Vec2 offset, Color color) {
    Rect into = {offset.x, offset.y, character_.width, character_.height};
    for (const char character : text_) {
      const Rect part = {character_.width * static_cast<float>(character - first_),
                         image_->size.height - character_.height, character_.width, character_.height};
      // A character outside the image, such as a space before '0', paints nothing but still takes
      // up its width.
      if (part.x >= 0 && part.x < image_->size.width) painter.picture(image_, part, into, {.color = color});
      into.x += character_.width;
    }
  };
  if (shadow_.a > 0) pass(shadowOffset_, shadow_);
  pass({}, getColor());
}

}  // namespace engine
