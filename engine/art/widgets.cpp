// What windows are built of: panels, buttons, tabs, bars and frames.
#include "engine/art/emblems.h"
#include "engine/art/skin.h"

namespace engine::art {
namespace {

// The square curl in the corners of a window, drawn for the upper left one.
void curl(Brush& b, Vec2 corner, Vec2 way, float size, Color color) {
  b.begin(corner, 0, way * (size / 12));
  b.path("M0 12V0H12M3 12V3H12M6 9V6H9V9H6", stroke(color, 1.2f));
  b.end();
}

void curls(Brush& b, Rect r, float size, Color color) {
  curl(b, {r.x, r.y}, {1, 1}, size, color);
  curl(b, {r.right(), r.y}, {-1, 1}, size, color);
  curl(b, {r.x, r.top()}, {1, -1}, size, color);
  curl(b, {r.right(), r.top()}, {-1, -1}, size, color);
}

void festoon(Brush& b, Rect r, const Tone& t) {
  b.rect(r, 5, b.down(mix(t.full, t.dark, 0.55f), mix(t.dark, ink, 0.6f)));
  const Vec2 source = {r.center().x, r.y};
  for (float x = r.x; x + r.width / 16 <= r.right(); x += r.width * 3 / 16)
    b.shape({source, {x, r.top()}, {x + r.width / 16, r.top()}}, fill(goldLight.withAlpha(9)));
  for (const float side : {-1.0f, 1.0f}) {
    const auto place = [&](float in, float y) { return Vec2{r.center().x + side * (r.width / 2 - in), y}; };
    b.line(place(90, r.y), place(90, r.y + 30), stroke(gold, 1.5f));
    drawEmblemDrawing(b, "lantern", place(90, r.y + 52), 46);
    drawEmblemDrawing(b, "coins", place(86, r.top() - 30), 40);
    drawEmblemDrawing(b, "ingot", place(50, r.top() - 34), 54);
  }
}

void caption(Job& job, float most) {
  const std::string text = job.text();
  if (text.empty()) return;
  const float wide = widthOf(text);
  lettering(job.brush, text, job.middle(), std::min(most, (job.brush.width() - 16) / wide), {255, 250, 232},
            {248, 214, 140}, 2.5f);
}

}  // namespace

/// A window or a part of one. Words: grand (a whole window), plain (no corners), festive (with
/// rays and money, for offers; it does not stretch).
void drawPanel(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  const bool grand = job.what.has("grand");
  const Tone body = job.what.has("festive") ? tone("dark") : toneOf(job.what, "dark");
  const float radius = grand ? 9 : 6, rim = grand ? 2.5f : 1.5f;
  rimmed(b, r, radius, rim, fill(mix(body.full, body.dark, 0.35f)));
  const Rect inner = inset(r, 1 + rim);
  // The light stays in the corners' height, so that it is not stretched with the window.
  const float high = std::min(22.0f, inner.height / 2);
  b.rect({inner.x, inner.y, inner.width, high}, radius - 3,
         b.down(body.light.withAlpha(110), body.light.withAlpha(0)));
  b.rect({inner.x, inner.top() - high, inner.width, high}, radius - 3, b.down(clear, ink.withAlpha(120)));
  if (job.what.has("festive")) festoon(b, inset(inner, 1), toneOf(job.what, "red"));
  if (job.what.has("plain")) return;
  b.rect(inset(inner, grand ? 4 : 3), 3, stroke(gold.withAlpha(grand ? 130 : 70), 1));
  curls(b, inset(inner, grand ? 6.5f : 5), grand ? 15 : 9, gold.withAlpha(grand ? 230 : 150));
}

/// A sunken area that holds a list or a figure. Word: light.
void drawBox(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  b.rect(r, 5, fill(goldDark.withAlpha(190)));
  b.rect(inset(r, 1), 4, job.what.has("light") ? b.down({66, 41, 35}, {42, 26, 25}) : fill({27, 15, 13}));
  b.rect({r.x + 1, r.y + 1, r.width - 2, std::min(9.0f, r.height / 2)}, 4,
         b.down(ink.withAlpha(170), ink.withAlpha(0)));
  b.rect(inset(r, 2), 3, stroke(gold.withAlpha(40), 1));
}

/// A title bar that fades out at both ends. Words: full (with a rim, ends do not fade).
void drawStrip(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  const Tone t = toneOf(job.what, "red");
  if (job.what.has("full")) {
    rimmed(b, r, 4, 1, b.down(mix(t.full, t.dark, 0.3f), t.dark));
    b.rect({3, 2, r.width - 6, r.height * 0.4f}, 2, b.down({255, 255, 255, 45}, {255, 255, 255, 0}));
    return caption(job, r.height * 0.6f);
  }
  const Color none = t.dark.withAlpha(0);
  b.rect(r, 0, b.across(none, mix(t.full, t.dark, 0.25f).withAlpha(235), none));
  for (const float y : {0.75f, r.height - 0.75f}) {
    b.rect({0, y - 0.75f, r.width, 1.5f}, 0,
           b.across(gold.withAlpha(0), goldLight.withAlpha(230), gold.withAlpha(0)));
  }
  caption(job, r.height * 0.62f);
}

/// A divider. Word: upright.
void drawLine(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  if (job.what.has("upright")) {
    b.rect({r.width / 2 - 0.5f, 0, 1, r.height}, 0, b.down(gold.withAlpha(40), gold.withAlpha(150)));
  } else {
    b.rect({0, r.height / 2 - 1, r.width, 2}, 1,
           b.across(gold.withAlpha(0), gold.withAlpha(200), gold.withAlpha(0)));
  }
}

/// The background of one line of a list. Word: on (chosen).
void drawRow(Job& job) {
  Brush& b = job.brush;
  const Rect r = inset(job.all(), 1);
  const bool on = job.what.has("on");
  const Tone t = toneOf(job.what, on ? "red" : "dark");
  b.rect(r, 5, fill((on ? goldLight : goldDark).withAlpha(on ? 255 : 220)));
  b.rect(inset(r, 1), 4,
         b.down(mix(t.light, t.full, on ? 0.5f : 0.1f), mix(t.full, t.dark, on ? 0.8f : 0.1f)));
  b.rect({r.x + 2, r.y + 2, r.width - 4, std::min(8.0f, r.height * 0.35f)}, 3,
         b.down({255, 236, 200, 26}, {255, 236, 200, 0}));
  caption(job, r.height * 0.45f);
}

/// Words: pressed, a colour, text=.
void drawButton(Job& job) {
  Brush& b = job.brush;
  // Yellow is darker here than elsewhere, so that a white caption can be read on it.
  const Tone t =
      job.what.has("yellow") ? Tone{{226, 146, 40}, {184, 100, 20}, {116, 56, 12}} : toneOf(job.what, "blue");
  const bool pressed = job.what.has("pressed");
  const Rect r = {1, pressed ? 2.0f : 1.0f, job.brush.width() - 2, job.brush.height() - 4};
  const float radius = std::min(7.0f, r.height / 4);
  b.rect({r.x, r.y + 2, r.width, r.height}, radius, fill(ink.withAlpha(130)));
  rimmed(b, r, radius, 1.5f, pressed ? b.down(t.dark, t.full) : b.down(t.light, t.full));
  const Rect body = inset(r, 2.5f);
  b.rect({body.x, body.center().y, body.width, body.height / 2}, radius - 3,
         b.down(t.dark.withAlpha(pressed ? 0 : 40), t.dark.withAlpha(190)));
  if (!pressed)
    b.rect({body.x + 2, body.y + 1, body.width - 4, body.height * 0.38f}, radius - 3,
           b.down({255, 255, 255, 70}, {255, 255, 255, 6}));
  b.rect(inset(body, 1), radius - 3, stroke(goldLight.withAlpha(70), 1));
  caption(job, r.height * 0.5f);
}

/// A tab. Words: on, upright (it stands at the side of the page), text=.
void drawTab(Job& job) {
  Brush& b = job.brush;
  const bool on = job.what.has("on");
  const Tone t = toneOf(job.what, on ? "red" : "dark");
  const Rect r = inset(job.all(), 1);
  // Open at the side where the page lies.
  const Rect open =
      job.what.has("upright") ? Rect{r.x, r.y, r.width + 8, r.height} : Rect{r.x, r.y, r.width, r.height + 8};
  rimmed(b, open, 7, on ? 1.5f : 1, b.down(on ? t.light : t.full, t.dark));
  b.rect({r.x + 4, r.y + 3, r.width - 8, r.height * 0.4f}, 4,
         b.down({255, 244, 214, static_cast<std::uint8_t>(on ? 80 : 26)}, {255, 244, 214, 0}));
  caption(job, 20);
}

/// A check box, or with the word round a radio button. Word: on.
void drawCheck(Job& job) {
  Brush& b = job.brush;
  const Rect r = inset(job.all(), 2);
  const bool round = job.what.has("round");
  rimmed(b, r, round ? r.width / 2 : 4, 1.5f, b.down({22, 12, 10}, {58, 36, 28}));
  if (!job.what.has("on")) return;
  const float w = r.width;
  if (round) return b.circle(job.middle(), w * 0.25f, b.glow({255, 246, 190}, {240, 150, 40}));
  const std::string tick = fmt::format("M{} {}L{} {}L{} {}", r.x + w * 0.2f, r.y + w * 0.5f, r.x + w * 0.42f,
                                       r.y + w * 0.74f, r.x + w * 0.86f, r.y + w * 0.16f);
  b.path(tick, stroke(ink, w * 0.24f));
  b.path(tick, stroke({140, 230, 90}, w * 0.15f));
}

/// A round lamp: page dots, red points. Words: on, small.
void drawDot(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, job.what.has("on") ? "yellow" : "dark");
  const Vec2 c = job.middle();
  const float radius = (std::min(c.x, c.y) - 0.5f) * (job.what.has("small") ? 0.76f : 1);
  b.circle(c, radius, b.down(goldLight, goldDark));
  b.circle(c, radius * 0.82f, b.down(t.light, t.full));
  b.ellipse({c.x, c.y - radius * 0.35f}, radius * 0.5f, radius * 0.3f, fill({255, 255, 255, 110}));
}

/// The empty part of a progress bar.
void drawTrack(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  const float radius = std::min(r.height / 2, 8.0f);
  rimmed(b, r, radius, 1, b.down({14, 7, 6}, {52, 30, 24}));
}

/// The filled part of a progress bar, which is cut off at its value.
void drawBar(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "green");
  const Rect r = job.all();
  const float radius = std::min(r.height / 2, 6.0f);
  b.rect(r, radius, b.down(t.light, t.dark));
  b.rect({2, r.height * 0.12f, r.width - 4, r.height * 0.32f}, radius / 2, fill({255, 255, 255, 80}));
}

/// Points to the right, or where up, down or left say. Words: round (on a button), twice.
void drawArrow(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "gold");
  const float angle = job.what.has("up") ? -90 : job.what.has("down") ? 90 : job.what.has("left") ? 180 : 0;
  float size = std::min(b.width(), b.height());
  if (job.what.has("round")) {
    b.circle(job.middle(), size / 2 - 1, b.down(goldLight, goldDark));
    b.circle(job.middle(), size / 2 - 3, b.down({96, 54, 38}, {38, 20, 16}));
    size *= 0.62f;
  }
  b.begin(job.middle(), angle, Vec2{1, 1} * (size / 40));
  const std::string_view head =
      job.what.has("long") ? "M-19 -6H2V-16L19 0L2 16V6H-19Z" : "M-12 -17L12 0L-12 17L-5 0Z";
  b.path(head, stroke(ink, 4) + fill(ink));
  b.path(head, b.across(t.full, t.light, t.full) + stroke(t.dark, 1));
  b.end();
}

/// The cross that closes a window.
void drawCross(Job& job) {
  Brush& b = job.brush;
  const bool pressed = job.what.has("pressed");
  const Vec2 c = job.middle();
  const float radius = std::min(c.x, c.y) - 1;
  const Tone t = tone("red");
  b.circle(c + Vec2{0, 1}, radius, fill(ink.withAlpha(160)));
  b.circle(c, radius - 1, b.down(goldLight, goldDark));
  b.circle(c, radius - 3.5f, pressed ? b.down(t.dark, t.full) : b.down(t.light, t.dark));
  const float arm = radius * 0.36f;
  const std::string cross =
      fmt::format("M{0} {1}L{2} {3}M{2} {1}L{0} {3}", c.x - arm, c.y - arm, c.x + arm, c.y + arm);
  b.path(cross, stroke(ink.withAlpha(200), radius * 0.3f));
  b.path(cross, stroke(cream, radius * 0.17f));
}

/// The place of an item. Words: a colour by quality, text= for what belongs into it.
void drawCell(Job& job) {
  Brush& b = job.brush;
  const Rect r = inset(job.all(), 1);
  const Tone t = toneOf(job.what, "brown");
  const bool plain = !job.what.has("glow");
  // The rim stays quiet, so that the goods and their quality stand out.
  b.rect(r, 6, fill(ink.withAlpha(200)));
  b.rect(inset(r, 1), 5, plain ? b.down(mix(gold, goldDark, 0.5f), goldDark) : b.down(t.light, t.full));
  b.rect(inset(r, 2.5f), 4,
         plain ? b.down({22, 13, 12}, {48, 31, 27}) : b.down(mix(t.dark, ink, 0.75f), t.dark));
  b.rect(inset(r, 4), 3, stroke((plain ? gold : t.light).withAlpha(plain ? 26 : 90), 1));
  const std::string text = job.text();
  if (!text.empty())
    b.text(text, job.middle(),
           std::min(26.0f, r.width / 3 / std::max(1.0f, static_cast<float>(text.size()) / 6)),
           fill(gold.withAlpha(110)));
}

/// Lies around what is chosen; empty inside.
void drawFrame(Job& job) {
  Brush& b = job.brush;
  const Tone t = toneOf(job.what, "yellow");
  if (job.what.has("halo")) {
    for (int ring = 1; ring <= 10; ++ring)
      b.rect(inset(job.all(), 10), 6,
             stroke(t.full.withAlpha(static_cast<std::uint8_t>(14 + ring * 2)),
                    static_cast<float>(22 - ring * 2)));
    return;
  }
  for (const auto& [by, width, alpha] : {std::tuple{3.5f, 6.0f, 50}, {3.5f, 3.5f, 120}, {3.5f, 1.6f, 255}}) {
    b.rect(inset(job.all(), by), 6,
           stroke((alpha == 255 ? t.light : t.full).withAlpha(static_cast<std::uint8_t>(alpha)), width));
  }
}

/// A soft dark ground under a notice, without a rim. Word: round.
void drawBubble(Job& job) {
  Brush& b = job.brush;
  const Rect r = job.all();
  if (job.what.has("round")) {
    rimmed(b, r, 10, 1, fill({36, 20, 16, 236}));
    return;
  }
  // Dark enough for text on whatever lies behind, and fading at its ends.
  const Color full = ink.withAlpha(210), half = ink.withAlpha(140), none = ink.withAlpha(0);
  const float end = std::round(r.width / 4);
  b.rect({r.x, r.y, end, r.height}, 0, b.across(none, half, full));
  b.rect({r.x + end, r.y, r.width - 2 * end, r.height}, 0, fill(full));
  b.rect({r.right() - end, r.y, end, r.height}, 0, b.across(full, half, none));
}

/// Discs and wedges that turn. Words: wedge (an eighth, its tip in the lower right corner), glass (what lies
/// behind can be seen).
void drawWheel(Job& job) {
  Brush& b = job.brush;
  const Vec2 c = job.middle();
  const Tone t = toneOf(job.what, "blue");
  if (job.what.has("wedge")) {
    const float w = b.width(), h = b.height();
    b.path(
        fmt::format("M{} {}L{} {}Q{} {} {} {}Z", w, h, w - h * 0.707f, h * 0.293f, w - h * 0.414f, 0, w, 0),
        b.down(t.light.withAlpha(220), t.dark.withAlpha(220)) + stroke(gold, 1.5f));
    return;
  }
  const float radius = std::min(c.x, c.y) - 1;
  if (job.what.has("glass")) {
    b.circle(c, radius, fill(t.dark.withAlpha(130)) + stroke(gold, 2.5f));
  } else {
    b.circle(c, radius, b.down(goldLight, goldDark));
    b.circle(c, radius * 0.95f, b.glow(t.full, t.dark));
  }
  for (const float ring : {0.86f, 0.6f, 0.3f}) b.circle(c, radius * ring, stroke(gold.withAlpha(140), 1.5f));
  for (int i = 0; i < 8; ++i) {
    b.begin(c, static_cast<float>(i) * 45 + 22.5f);
    b.line({0, -radius * 0.3f}, {0, -radius * 0.86f}, stroke(gold.withAlpha(110), 1.5f));
    b.end();
  }
}

}  // namespace engine::art
