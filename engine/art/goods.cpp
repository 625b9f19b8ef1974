// What is won and kept: items, money, medals and chests.
#include <charconv>

#include "engine/art/drawing.h"
#include "engine/art/figures.h"

namespace engine::art {
namespace {

// Reads the number at the start of text: "12a" gives 12. When there is none, or it doesn't fit an
// int, from_chars leaves its target as it was, so the fallback comes back.
int wholeNumber(std::string_view text, int otherwise) {
  std::from_chars(text.data(), text.data() + text.size(), otherwise);
  return otherwise;
}

/// In a series the two digits at the place series= of the number are the step, which chooses material and
/// rank.
Finish finishOf(const Job& job) {
  static constexpr std::string_view materials[] = {
      "bronze", "green",  "silver", "grey", "blue", "cyan",   "orange", "yellow", "green", "purple",
      "red",    "silver", "blue",   "cyan", "pink", "purple", "orange", "red",    "white"};
  static constexpr std::string_view colors[] = {"red", "blue", "green", "purple", "orange", "cyan", "yellow"};
  const std::string_view number = idOf(job.name);
  // Places count from 1, and 0 stands for no series. A negative number becomes a huge one in the
  // cast and is caught below, together with places beyond the end.
  const auto place = static_cast<std::size_t>(wholeNumber(job.what.value("series"), 0));
  // Outside a series the number itself picks the color, so a good looks the same each time; the 7
  // has to match the length of colors.
  if (place == 0 || place > number.size())
    return {toneOf(job.what, colors[pick(number, 7)]), wholeNumber(job.what.value("rank"), 1)};
  // With series=4, the number 1230812 has the digits 08 there: step 8, yellow, rank 2. A place on
  // the last digit reads that one alone. The lower bound of 1 keeps step - 1 from becoming a
  // negative index.
  const int step = std::max(1, wholeNumber(number.substr(place - 1, 2), 1));
  // Steps 1 and 2 are plain, 3 to 7 have rank 1, 8 to 13 rank 2, and later ones the top rank. An
  // explicit rank= overrides this. The 19 materials repeat, so step 20 is bronze again.
  const int rank = step <= 2 ? 0 : step <= 7 ? 1 : step <= 13 ? 2 : topRank;
  return {toneOf(job.what, materials[(step - 1) % std::ssize(materials)]),
          wholeNumber(job.what.value("rank"), rank)};
}

// A shape without a drawing is taken for the name of a sign, which gets the tint but not the rank.
void drawThing(Brush& b, std::string_view shape, Vec2 center, float size, const Finish& finish) {
  if (const std::string_view layers = anyDrawing(shape); !layers.empty())
    return drawDrawing(b, layers, center, size, finish);
  sign(b, shape, center, size, finish.tint);
}

Tone markTone(std::string_view weapon) {
  return tone(weapon == "sword" ? "red" : weapon == "staff" ? "blue" : "green");
}

// The face comes from monster=, or from the card's own id when that is missing. Above a size of
// 100 it is a little smaller and moves up: at 200 it measures 120 and sits 12 higher.
void drawMonsterCard(Job& job, const Tone& t, float size) {
  Brush& b = job.brush;
  const Vec2 c = job.middle();
  const Rect card = {c.x - size * 0.375f, b.height() * 0.02f, size * 0.75f, b.height() * 0.96f};
  rimmed(b, card, size * 0.07f, size * 0.025f, b.glow(t.light, t.dark));
  b.rect(inset(card, size * 0.07f), size * 0.03f, stroke(goldLight.withAlpha(110), 1));
  const std::string_view monster = job.what.value("monster");
  drawMonsterFace(b, monster.empty() ? idOf(job.name) : monster, c - Vec2{0, size > 100 ? size * 0.06f : 0},
                  size * (size > 100 ? 0.6f : 0.62f));
}

void drawSparkle(Brush& b, Vec2 at, float size) {
  b.begin(at, 0, Vec2{1, 1} * (size / 10));
  b.path("M0 -10Q1 -1 10 0Q1 1 0 10Q-1 1 -10 0Q-1 -1 0 -10Z", fill({255, 252, 226}));
  b.end();
}

}  // namespace

// Finds the good that a worn or ridden figure shows, so that the figure can share its shape and
// colors. Gives nothing when the name doesn't reduce to a number or no such icon is described.
std::optional<Good> goodOf(const Job& figure) {
  // Riders have an h before the number, clothes and weapons a sex, and large pictures _1 behind it.
  std::string_view id = idOf(figure.name);
  // The h stands in front of the other marks and has to go first. For a weapon, h211021005_1
  // becomes 211021005_1, then 11021005_1, then 11021005.
  if (id.starts_with('h')) id.remove_prefix(1);
  if (id.size() > 1 && (figure.what.has("body") || figure.what.has("weapon"))) id.remove_prefix(1);
  id = id.substr(0, id.find('_'));
  // Looking up fewer than seven digits, or anything besides digits, is pointless; an empty id ends
  // here as well.
  if (id.size() < 7 || id.find_first_not_of("0123456789") != id.npos) return std::nullopt;
  const std::string icon = fmt::format("icon/goods/{}.png", id);
  const Description* good = describe(icon);
  if (!good) return std::nullopt;
  // The finish is worked out under the icon's name and description, not the figure's, so that
  // color and rank come out as they do for the icon in the bag.
  return Good{good->value("shape"), finishOf({figure.brush, icon, *good})};
}

/// A good in the bag. Words: shape=, a colour, faint (in an empty slot), rank= or series=; on its middle
/// text=, sign= or a small drawing of=, which lower= moves down; corner= names the weapon that marks its
/// class. The shape `card` shows the face of monster=, the number of its figure.
void drawItem(Job& job) {
  Brush& b = job.brush;
  const Finish finish = finishOf(job);
  const Vec2 c = job.middle();
  const float size = std::min(b.width(), b.height());
  const std::string_view shape = job.what.value("shape");
  // A card is complete in itself: faint, corner=, sign= and text= have no effect on it.
  if (shape == "card") return drawMonsterCard(job, finish.tint, size);

  // An empty slot shows the bare shape in grey at 60 percent opacity. It returns before the glow
  // and the marks, and end has to close the transform on the way out.
  if (job.what.has("faint")) {
    b.begin({}, 0, {1, 1}, 0.6f);
    drawThing(b, shape, c, size * 0.88f, {tone("grey"), 0});
    return b.end();
  }

  const Color light = finish.tint.light;
  if (finish.rank >= 2) b.circle(c, size / 2, b.glow(light.withAlpha(150), light.withAlpha(0)));
  drawThing(b, shape.empty() ? "pouch" : shape, c, size * 0.88f, finish);
  // The shift is counted in 64ths of the size, so lower=8 means 16 units in a picture of 128. The
  // small drawing, the sign and the text share this point and are painted over one another in that
  // order.
  const Vec2 middle = c + Vec2{0, size * static_cast<float>(wholeNumber(job.what.value("lower"), 0)) / 64};
  if (const std::string_view small = job.what.value("of"); !small.empty())
    drawThing(b, small, middle, size * 0.48f, {finish.tint, 1});
  if (const std::string_view mark = job.what.value("corner"); !mark.empty()) {
    // The mark lies 0.32 of the size from the center and has a radius of 0.18, which adds up to
    // 0.5: it just touches the edges.
    const Vec2 corner = c + Vec2{0.32f, 0.32f} * size;
    b.circle(corner, size * 0.18f, b.glow(markTone(mark).light, markTone(mark).dark));
    drawThing(b, mark, corner, size * 0.34f, {tone("silver"), 1});
  }
  if (const std::string_view symbol = job.what.value("sign"); !symbol.empty())
    sign(b, symbol, middle, size * 0.4f, {{255, 255, 240}, goldLight, gold});
  if (const std::string text = job.text(); !text.empty()) {
    // Short texts get a third of the size, longer ones shrink to stay within 0.52 of it: a width
    // of 2 gives 0.26. The check for an empty text also guards this division.
    const float letter = size * std::min(0.33f, 0.52f / widthOf(text));
    lettering(b, text, middle, letter, {255, 255, 244}, goldLight, size * 0.06f);
  }
  if (finish.rank < topRank) return;
  drawSparkle(b, c + Vec2{-0.34f, -0.3f} * size, size * 0.11f);
  drawSparkle(b, c + Vec2{0.37f, 0.2f} * size, size * 0.08f);
}

/// Money: gold ingots and silver coins. Words: bound (with a lock), heap.
void drawCoin(Job& job) {
  Brush& b = job.brush;
  const bool coin = job.what.kind == "coin";
  const Tone t = tone("gold");
  // Draws one piece in units of its own, about 20 to each side of the point given. That is why the
  // scale below divides the shorter side by 42.
  const auto one = [&](Vec2 at, float scale) {
    b.begin(at, 0, Vec2{1, 1} * scale);
    if (coin) {
      b.circle({0, 0}, 18, b.down({255, 226, 130}, {150, 88, 22}) + stroke({84, 44, 10}, 2));
      b.circle({0, 0}, 13.5f, b.down({214, 140, 44}, {250, 206, 104}) + stroke({120, 66, 16}, 1));
      b.rect({-4.5f, -4.5f, 9, 9}, 1, fill({74, 36, 12}));
    } else {
      b.path("M-20 -8Q-12 -3 -9 -7Q0 -15 9 -7Q12 -3 20 -8Q21 12 0 13Q-21 12 -20 -8Z",
             b.down(t.light, t.dark) + stroke({92, 50, 12}, 2));
      b.ellipse({0, -5}, 10.5f, 5.5f, b.down({255, 250, 214}, {238, 186, 82}) + stroke({150, 92, 26}, 1));
      b.path("M-15 0Q-9 7 0 8", stroke({255, 255, 240, 190}, 2));
    }
    b.end();
  };
  const float scale = std::min(b.width(), b.height()) / 42;
  if (job.what.has("heap")) {
    // The upper piece comes last and overlaps the two below. At 0.54 of the normal scale the three
    // together still fit the picture.
    for (const Vec2 at : {Vec2{-9.5f, 7}, Vec2{9.5f, 7}, Vec2{0, -6}})
      one(job.middle() + at * scale, scale * 0.54f);
  } else {
    one(job.middle(), scale);
  }
  if (!job.what.has("bound")) return;
  b.begin(job.middle() + Vec2{11, 10} * scale, 0, Vec2{1, 1} * (scale * 0.9f));
  // The shackle is drawn twice, dark and then lighter and thinner, for an outline. The body
  // follows and covers its lower ends.
  b.path("M-4 -1V-4Q0 -10 4 -4V-1", stroke(ink, 4.5f));
  b.path("M-4 -1V-4Q0 -10 4 -4V-1", stroke({236, 240, 246}, 2));
  b.rect({-7, -2, 14, 11}, 2, b.down({250, 206, 104}, {176, 100, 28}) + stroke(ink, 1.6f));
  b.end();
}

/// The first three places; text= holds the number.
void drawMedal(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "gold");
  b.begin(job.middle(), 0, Vec2{1, 1} * (std::min(b.width(), b.height()) / 40));
  b.path("M-12 2L-17 17L-9 14L-5 19L0 8L5 19L9 14L17 17L12 2Z",
         b.down({206, 64, 44}, {112, 26, 22}) + stroke(ink, 1));
  b.circle({0, -4}, 14, b.down(t.light, t.dark) + stroke(ink.withAlpha(200), 1.5f));
  b.circle({0, -4}, 10.5f, b.down(t.full, t.light) + stroke(t.dark, 1));
  b.end();
  // The transform has ended, so the number is placed in picture units, and the disc's center at 0
  // -4 has to be scaled by hand. In a picture of 80, scale is 2: the number sits 8 above the
  // middle, with letters of 30.
  const float scale = std::min(b.width(), b.height()) / 40;
  lettering(b, job.what.value("text"), job.middle() + Vec2{0, -4} * scale, 15 * scale, {255, 255, 255},
            {255, 240, 200}, 2 * scale);
}

/// Word: open.
void drawChest(Job& job) {
  Brush& b = job.brush;
  const float size = std::min(b.width(), b.height());
  const bool open = job.what.has("open");
  const Tone t = toneOf(job.what, "red");
  // A closed chest gets the halo just in large pictures, an open one at any size. The glow goes
  // first so that it stays behind the chest.
  if (open || size > 100) b.circle(job.middle(), size / 2, b.glow({255, 226, 130, 190}, {255, 200, 80, 0}));
  drawThing(b, open ? "openCasket" : "casket", job.middle(), size * 0.8f, {t, 2});
}

}  // namespace engine::art
