// Pictures of words: captions, titles, stamps, digits and the plates over heads.
#include "engine/art/descriptions.h"
#include "engine/art/skin.h"
#include "engine/text.h"
#include "gamecore/util/strings.h"

namespace engine::art {
namespace {

/// The largest letters that fit, with half of one as a margin.
float fitting(std::string_view text, Rect room) {
  const float wide = widthOf(text);
  return std::min(room.height * 0.78f, room.width / (wide + 0.35f));
}

}  // namespace

/// A caption in coloured letters. Words: a colour, text= (with _ for a blank), upright (with | between
/// columns).
void drawWords(Job& job) {
  Brush& b = job.brush;
  const std::string text = job.text();
  const Tone t = toneOf(job.what, "gold");
  const Color top = mix(t.light, {255, 255, 255}, 0.45f), bottom = t.full;
  if (!job.what.has("upright")) {
    const float size = fitting(text, job.all());
    return lettering(b, text, job.middle(), size, top, bottom, std::max(2.0f, size * 0.13f));
  }
  // Columns are read from the right, the first one is the largest.
  const auto columns = split(text, "|");
  const float share = b.width() / (static_cast<float>(columns.size()) + 0.3f);
  float right = b.width();
  for (const std::string_view column : columns) {
    const float wide = column.data() == text.data() ? share * 1.3f : share,
                each = std::min(wide * 0.8f, b.height() / static_cast<float>(characterCount(column)));
    float y = columns.size() > 1 ? each / 2
                                 : (b.height() - static_cast<float>(characterCount(column) - 1) * each) / 2;
    for (std::size_t at = 0, from = 0; at < column.size(); from = at, y += each) {
      nextCharacter(column, at);
      lettering(b, column.substr(from, at - from), {right - wide / 2, y}, each * 0.9f, top, bottom,
                each * 0.13f);
    }
    right -= wide;
  }
}

/// The title of a window, between two ornaments.
void drawTitle(Job& job) {
  Brush& b = job.brush;
  const std::string text = job.text();
  const Vec2 c = job.middle();
  const float size = std::min(fitting(text, {0, 0, b.width() - 56, b.height()}),
                              std::max(26.0f, b.height() * 0.55f)),
              half = widthOf(text) * size / 2;
  for (const float side : {-1.0f, 1.0f}) {
    b.begin(c + Vec2{side * (half + 7), 1}, 0, {side, 1});
    b.path("M0 0L7 -4L22 0L7 4Z", b.down(goldLight, gold) + stroke(ink.withAlpha(170), 1));
    b.end();
  }
  lettering(b, text, c, size, {255, 252, 226}, {244, 182, 80}, std::max(2.5f, size * 0.13f));
}

/// A stamp set askew over what is done, such as 已领取.
void drawStamp(Job& job) {
  Brush& b = job.brush;
  const std::string text = job.text();
  const Tone t = toneOf(job.what, "red");
  const float slope = b.height() > b.width() * 0.55f ? -14 : -5;
  const float wide = b.width() * 0.94f, high = std::min(b.height() * 0.56f, wide * 0.46f);
  const Rect r = {-wide / 2, -high / 2, wide, high};
  b.begin(job.middle(), slope);
  // A small one is a label on something else, and must be solid to be read.
  const bool small = b.width() < 70;
  const Color letters = small ? Color{255, 250, 232} : mix(t.light, {255, 255, 255}, 0.25f);
  b.rect(r, high * 0.2f, small ? b.down(t.full, t.dark) : fill(mix(t.dark, ink, 0.4f).withAlpha(210)));
  b.rect(inset(r, small ? 0.5f : 1.5f), high * 0.16f,
         small ? stroke(goldLight, 1) : stroke(t.light, std::max(1.5f, high * 0.07f)));
  b.text(text, {0, 0}, fitting(text, inset(r, small ? -1 : high * 0.08f)),
         fill(letters) + stroke(letters, 0.6f));
  b.end();
}

/// One row of characters for a label that cuts them out. Words: text= in place of the digits; heavy for those
/// that must be read at a glance on any ground.
void drawDigits(Job& job) {
  Brush& b = job.brush;
  std::string text = job.text();
  if (text.empty()) text = commonDigits;
  const Tone t = toneOf(job.what, "gold");
  const float count = static_cast<float>(characterCount(text)), each = b.width() / count;
  const float size = std::min(b.height() * 1.02f, each * 1.62f);
  float x = each / 2;
  for (std::size_t at = 0, from = 0; at < text.size(); from = at, x += each) {
    nextCharacter(text, at);
    const std::string letter = text.substr(from, at - from);
    const Color top = mix(t.light, {255, 255, 255}, 0.5f);
    if (job.what.has("heavy")) {
      b.begin({x, b.height() / 2}, 0, {each * 1.28f / size, 1});
      b.text(letter, {}, size, stroke(ink, size * 0.22f) + fill(ink));
      b.text(letter, {}, size, stroke(t.light, size * 0.07f) + b.down(top, t.full));
    } else {
      // Digits are narrow; in a wide place they are drawn broader, or a number would fall apart.
      b.begin({x, b.height() / 2}, 0,
              {letter.size() > 1 ? 1 : std::clamp(each * 1.55f / size, 1.0f, 1.35f), 1});
      lettering(b, letter, {}, size, top, t.full, std::max(1.5f, size * 0.11f));
    }
    b.end();
  }
}

/// A title shown over a player's head.
void drawPlate(Job& job) {
  Brush& b = job.brush;
  const std::string text = job.text();
  static constexpr std::string_view colors[] = {"gold", "red", "purple", "cyan", "orange"};
  const Tone t = toneOf(job.what, colors[pick(text, 5)]);
  const Vec2 c = job.middle();
  const float high = std::min(b.height() * 0.7f, b.width() * 0.3f), wide = b.width() - 4;
  b.ellipse(c, b.width() / 2, b.height() / 2, b.glow(t.full.withAlpha(120), t.full.withAlpha(0)));
  b.path(fmt::format("M{} {}L{} {}H{}L{} {}L{} {}H{}Z", c.x - wide / 2, c.y, c.x - wide / 2 + high / 2,
                     c.y - high / 2, c.x + wide / 2 - high / 2, c.x + wide / 2, c.y,
                     c.x + wide / 2 - high / 2, c.y + high / 2, c.x - wide / 2 + high / 2),
         b.across(t.dark.withAlpha(120), t.full.withAlpha(230), t.dark.withAlpha(120)) +
             stroke(goldLight, 1.5f));
  lettering(b, text, c, fitting(text, {0, 0, wide - high, high * 1.05f}), {255, 255, 240}, {255, 222, 140},
            2.5f);
}

}  // namespace engine::art
