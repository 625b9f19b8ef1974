// What is won and kept: items, money, medals and chests.
#include "engine/art/figures.h"
#include "engine/art/skin.h"

namespace engine::art {

/// A good in the bag. Its shape follows the words, else the number in its name.
void drawItem(Job& job) {
  static constexpr std::string_view colors[] = {"red", "blue", "green", "purple", "orange", "cyan", "yellow"};
  static constexpr std::string_view shapes[] = {"stone", "bottle", "pouch", "scroll", "gem", "book"};
  Brush& b = job.brush;
  const std::string file = std::string(idOf(job.name));
  const Tone t = toneOf(job.what, colors[pick(file, 7)]);
  std::string_view shape = job.what.value("shape");
  if (shape.empty()) shape = shapes[pick(file.substr(0, file.size() > 8 ? 5 : 3), 6)];
  b.begin(job.middle(), 0, Vec2{1, 1} * (std::min(b.width(), b.height()) / 64));
  b.ellipse({0, 24}, 20, 5, b.glow(ink.withAlpha(170), ink.withAlpha(0)));
  const Look edge = stroke(mix(t.dark, ink, 0.6f), 2);
  if (shape == "bottle") {
    b.path("M-6 -22H6V-11Q20 -2 19 10Q18 24 0 24Q-18 24 -19 10Q-20 -2 -6 -11Z",
           fill({214, 226, 230, 120}) + edge);
    b.path("M-16 2H16Q20 21 0 22Q-20 21 -16 2Z", b.down(t.light, t.dark));
    b.path("M-8 -28H8V-20H-8Z", b.down({190, 132, 84}, {106, 62, 36}) + edge);
    b.path("M-12 0Q-15 10 -10 16", stroke({255, 255, 255, 170}, 3));
  } else if (shape == "pouch") {
    b.path("M-10 -14Q-26 2 -21 16Q-16 25 0 25Q16 25 21 16Q26 2 10 -14Z", b.down(t.light, t.dark) + edge);
    b.path("M-14 -26L-9 -13H9L14 -26Q7 -20 0 -26Q-7 -20 -14 -26Z", b.down(t.full, t.dark) + edge);
    b.path("M-11 -13Q0 -7 11 -13", stroke(gold, 3.5f));
    b.circle({0, 6}, 8, b.down(goldLight, goldDark));
  } else if (shape == "scroll") {
    b.begin({0, 0}, -24);
    b.rect({-22, -10, 44, 20}, 3, b.down({250, 232, 190}, {196, 160, 104}) + edge);
    for (const float x : {-26.0f, 20.0f}) b.rect({x, -14, 6, 28}, 2, b.down(t.light, t.dark) + edge);
    b.rect({-4, -10, 8, 20}, 0, fill(t.full));
    b.end();
  } else if (shape == "gem") {
    b.path("M-13 -19H13L24 -5L0 25L-24 -5Z", b.down(t.light, t.dark) + edge);
    b.path("M-13 -19L-8 -5H8L13 -19M-24 -5H24M-8 -5L0 25L8 -5", stroke({255, 255, 255, 120}, 1.2f));
    b.path("M-11 -17H-1L-6 -7H-20Z", fill({255, 255, 255, 120}));
  } else if (shape == "book") {
    b.path("M-20 -20L14 -25L20 -21V20L-14 25L-20 21Z", b.down(t.full, t.dark) + edge);
    b.path("M-14 25V-16L20 -21", stroke(t.light, 1.5f));
    b.path("M-6 -10L12 -13V2L-6 5Z", fill(gold) + edge);
  } else if (shape == "wing") {
    b.begin({0, 32}, 0, {0.48f, 0.6f});
    drawWings(b, {}, job.name);
    b.end();
  } else if (shape == "card") {
    static constexpr std::string_view beasts[] = {"ghoul", "giant", "wolf", "guard"};
    rimmed(b, {-20, -28, 40, 56}, 5, 2, b.glow(t.light, t.dark));
    b.begin({0, 22}, 0, {0.42f, 0.42f});
    drawCreature(b, beasts[pick(file, 4)], {}, job.name);
    b.end();
  } else if (shape == "horse") {
    b.begin({-4, 27}, 0, {0.62f, 0.62f});
    drawCreature(b, shape, {"stand", 3, 0}, job.name);
    b.end();
  } else if (shape != "stone" && !drawGear(b, shape, t)) {
    sign(b, shape, {0, 0}, 54, t);
  } else if (shape == "stone") {
    b.path("M-20 4L-10 -18L8 -22L21 -6L17 16L-4 24Z", b.down(t.light, t.dark) + edge);
    b.path("M-20 4L-4 -2L8 -22M-4 -2L-4 24M-4 -2L17 4L21 -6", stroke({255, 255, 255, 110}, 1.4f));
    b.path("M-18 3L-10 -16L5 -20L-5 -4Z", fill({255, 255, 255, 80}));
  }
  b.end();
}

/// Money: gold ingots and silver coins. Words: bound (with a lock), heap.
void drawCoin(Job& job) {
  Brush& b = job.brush;
  const bool coin = job.what.kind == "coin";
  const Tone t = tone("gold");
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
    for (const Vec2 at : {Vec2{-11, 8}, Vec2{11, 8}, Vec2{0, -7}})
      one(job.middle() + at * scale, scale * 0.62f);
  } else {
    one(job.middle(), scale);
  }
  if (!job.what.has("bound")) return;
  b.begin(job.middle() + Vec2{11, 10} * scale, 0, Vec2{1, 1} * (scale * 0.9f));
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
  const float scale = std::min(b.width(), b.height()) / 40;
  lettering(b, job.what.value("text"), job.middle() + Vec2{0, -4} * scale, 15 * scale, {255, 255, 255},
            {255, 240, 200}, 2 * scale);
}

/// Word: open.
void drawChest(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "red");
  b.begin(job.middle(), 0, Vec2{1, 1} * (std::min(b.width(), b.height()) / 64));
  const Look edge = stroke(ink, 2), metal = b.down(goldLight, goldDark);
  if (job.what.has("open")) {
    b.circle({0, -4}, 28, b.glow({255, 240, 160, 220}, {255, 200, 80, 0}));
    b.path("M-24 -12Q-24 -26 0 -27Q24 -26 24 -12L20 -4H-20Z", b.down(t.dark, mix(t.dark, ink, 0.5f)) + edge);
    b.path("M-20 -4H20L16 2H-16Z", b.glow({255, 255, 210}, {250, 190, 70}));
  } else {
    b.path("M-25 -2V-8Q-24 -22 0 -22Q24 -22 25 -8V-2Z", b.down(t.light, t.full) + edge);
    b.path("M-25 -2H25V2H-25Z", metal);
  }
  b.rect({-25, 0, 50, 24}, 3, b.down(t.full, t.dark) + edge);
  for (const float x : {-20.0f, 14.0f}) b.rect({x, 0, 6, 24}, 1, metal);
  b.rect({-6, -4, 12, 12}, 3, metal + edge);
  b.end();
}

}  // namespace engine::art
