/*
 * Turns fills, strokes, paths and lines of text into a list of outlines, and that list into pixels
 * on request. The drawing methods get a fresh outline from add() and fill it in points; it is
 * stored with its look and a copy of the current group. paint() applies group and zoom, working in
 * the order in which the shapes were added, so later ones cover earlier ones. begin() and end()
 * keep a stack of groups and must be balanced. All brushes share one font face, so text() and
 * widthOf() hold a lock while they use it.
 */
#include "engine/art/brush.h"

#include <SDL2/SDL.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <mutex>
#include <numbers>
#include <stdexcept>

#include "engine/text.h"

namespace engine::art {
namespace {

using outlines::Outline;
using outlines::Shade;

constexpr float kQuarterTurn = std::numbers::pi_v<float> / 2;

// Opens the font on the first call, while other threads that ask wait for the static to be ready.
// The library handle is not released, because the face depends on it until the program ends. If
// opening fails, the exception leaves the static unset and the next call tries again.
FT_Face letters() {
  static const FT_Face face = [] {
    FT_Library library = nullptr;
    FT_Face opened = nullptr;
    // FreeType does not copy these bytes, so they have to stay in place as long as the face is
    // used.
    const std::string& bytes = fontBytes();
    if (FT_Init_FreeType(&library) ||
        FT_New_Memory_Face(library, reinterpret_cast<const FT_Byte*>(bytes.data()),
                           static_cast<FT_Long>(bytes.size()), 0, &opened)) {
      throw std::runtime_error("the font cannot be read");
    }
    return opened;
  }();
  return face;
}

/// Pictures are drawn on several threads, and a face serves one at a time.
std::mutex lettersInUse;

// Collects the outlines of letters.
struct LetterPen {
  Outline& outline;
  // Where the next letter begins on the baseline. text() moves it on after each letter and in the
  // end reads the width of the line from it.
  Vec2 foot;
  // Points per font unit, as the letters are loaded unscaled.
  float scale;

  // FreeType counts y upward from the baseline and the brush downward, hence the minus. With the
  // foot at (30, 0) and a scale of 0.02 the font point (500, 700) lands at (40, -14).
  Vec2 at(const FT_Vector* p) const {
    return foot + Vec2{static_cast<float>(p->x), static_cast<float>(-p->y)} * scale;
  }
  static LetterPen& of(void* user) { return *static_cast<LetterPen*>(user); }

  void draw(FT_Outline& letter) {
    using Point = const FT_Vector*;
    // FreeType reports where a contour starts but not where it ends. So each start closes the
    // contour before it, and the close() after the decomposition ends the last one. The steps
    // return 0 because any other value would stop the decomposition.
    const FT_Outline_Funcs steps = {
        [](Point to, void* p) { return of(p).outline.close(), of(p).outline.moveTo(of(p).at(to)), 0; },
        [](Point to, void* p) { return of(p).outline.lineTo(of(p).at(to)), 0; },
        [](Point by, Point to, void* p) { return of(p).outline.curveTo(of(p).at(by), of(p).at(to)), 0; },
        [](Point a, Point b, Point to, void* p) {
          return of(p).outline.curveTo(of(p).at(a), of(p).at(b), of(p).at(to)), 0;
        },
        0,
        0};
    FT_Outline_Decompose(&letter, &steps, this);
    outline.close();
  }
};

Color halfway(Color a, Color b) {
  // The added 1 rounds a half up: 0 and 255 give 128.
  const auto mean = [](int x, int y) { return static_cast<std::uint8_t>((x + y + 1) / 2); };
  return {mean(a.r, b.r), mean(a.g, b.g), mean(a.b, b.b), mean(a.a, b.a)};
}

// Works on a copy, so the look kept with the shape can be painted again. The clamp keeps the
// product within a byte and the 0.5 rounds it: alpha 255 at opacity 0.5 gives 128.
Shade fadedShade(Shade shade, float opacity) {
  for (Color& color : shade.colors)
    color.a = static_cast<std::uint8_t>(static_cast<float>(color.a) * std::clamp(opacity, 0.0f, 1.0f) + 0.5f);
  return shade;
}

}  // namespace

Look fill(Color color) { return {.inside = Shade{.colors = {color}}}; }
Look stroke(Color color, float width) { return {.edge = Look::Edge{color, width}}; }
Look dashes(float on, float off, float offset) { return {.dashes = Look::Dashes{on, off, offset}}; }

// Chooses part by part: a fill plus a stroke has both, while a second stroke replaces colour and
// width of the first together.
Look operator+(const Look& a, const Look& b) {
  return {b.inside ? b.inside : a.inside, b.edge ? b.edge : a.edge, b.dashes ? b.dashes : a.dashes};
}

// Sums the advances in font units: 600 and 500 in a font of 1000 units per em give 1.1. A
// character that fails to load adds nothing, just as in text(), so both agree on the width. The
// caller must not hold lettersInUse, since one thread cannot lock it twice.
float widthOf(std::string_view text) {
  const std::lock_guard alone(lettersInUse);
  const FT_Face face = letters();
  float width = 0;
  // The loop has no step of its own: nextCharacter() moves the position on, also for a character
  // that then fails to load.
  for (std::size_t at = 0; at < text.size();)
    if (FT_Load_Char(face, nextCharacter(text, at), FT_LOAD_NO_SCALE) == 0)
      width += static_cast<float>(face->glyph->metrics.horiAdvance);
  return width / static_cast<float>(face->units_per_EM);
}

// The matrix swaps x and y, so the colours, which otherwise run along the width as in across(),
// run along the height.
Look Brush::down(Color top, Color bottom) {
  return {.inside = Shade{Shade::Kind::linear, {top, halfway(top, bottom), bottom}, {0, 1, 1, 0, 0, 0}}};
}
Look Brush::across(Color left, Color middle, Color right) {
  return {.inside = Shade{Shade::Kind::linear, {left, middle, right}}};
}
// The matrix takes the bounds from 0 to 1 into -1 to 1: the centre 0.5 becomes 0 and the sides
// become -1 and 1, so the round shade starts in the middle of the shape.
Look Brush::glow(Color inner, Color outer) {
  return {.inside = Shade{Shade::Kind::round, {inner, halfway(inner, outer), outer}, {2, 0, 0, 2, -1, -1}}};
}

// The reference points into shapes_, so it holds only until the next add(). The group is copied,
// which is why a later end() does not change shapes that are already there.
Outline& Brush::add(const Look& look) {
  // The stack starts with one group, so there is a last one as long as each end() has its begin().
  const Affine& place = groups_.back().place;
  // How much the group enlarges the shape, estimated from its two axes: a turn by 45 degrees gives
  // 0.71 + 0.71 = 1.41. The floor of 0.01 keeps the scale positive in a group scaled to nothing.
  // The zoom is not known yet and is not part of it.
  const float scale =
      std::max({std::abs(place.a) + std::abs(place.b), std::abs(place.c) + std::abs(place.d), 0.01f});
  return shapes_.emplace_back(Shape{Outline(scale), look, groups_.back()}).outline;
}

void Brush::rect(Rect r, float radius, const Look& look) {
  if (r.width <= 0 || r.height <= 0) return;
  // Each way is limited to half the side, so that opposite corners cannot overlap: radius 8 on 40
  // by 10 gives corners of 8 by 5.
  const Vec2 round = {std::min(std::abs(radius), r.width / 2), std::min(std::abs(radius), r.height / 2)};
  const float left = r.x + round.x, right = r.right() - round.x, upper = r.y + round.y,
              lower = r.top() - round.y;
  Outline& outline = add(look);
  outline.moveTo({left, r.y});
  // With y downward, minus a quarter turn points up. The corners follow clockwise from the upper
  // right, and each arc starts at the angle where the one before ended, which exchange() hands out
  // while moving it on.
  float angle = -kQuarterTurn;
  for (const Vec2 corner : {Vec2{right, upper}, {right, lower}, {left, lower}, {left, upper}})
    outline.arc(corner, round, std::exchange(angle, angle + kQuarterTurn), kQuarterTurn);
  outline.close();
}

// A radius of 0 adds no shape, and a negative one counts by its size.
void Brush::ellipse(Vec2 center, float radiusX, float radiusY, const Look& look) {
  if (radiusX == 0 || radiusY == 0) return;
  Outline& outline = add(look);
  outline.arc(center, {std::abs(radiusX), std::abs(radiusY)}, 0, 4 * kQuarterTurn);
  outline.close();
}

void Brush::line(Vec2 from, Vec2 to, const Look& look) {
  Outline& outline = add(look);
  outline.moveTo(from);
  outline.lineTo(to);
}

void Brush::shape(std::initializer_list<Vec2> corners, const Look& look) {
  Outline& outline = add(look);
  // An outline without runs has no starting point yet, so the first corner moves there and the
  // others draw lines.
  for (const Vec2 at : corners) outline.runs.empty() ? outline.moveTo(at) : outline.lineTo(at);
  outline.close();
}

void Brush::path(std::string_view data, const Look& look) { add(look).read(data); }

void Brush::text(std::string_view text, Vec2 center, float size, const Look& look) {
  const std::lock_guard alone(lettersInUse);
  const FT_Face face = letters();
  // The pen writes straight into the new shape, so nothing may call add() until the text is
  // complete.
  LetterPen pen{add(look), {}, size / static_cast<float>(face->units_per_EM)};
  for (std::size_t at = 0; at < text.size();) {
    if (FT_Load_Char(face, nextCharacter(text, at), FT_LOAD_NO_SCALE)) continue;
    pen.draw(face->glyph->outline);
    pen.foot.x += static_cast<float>(face->glyph->metrics.horiAdvance) * pen.scale;
  }
  // The letters were set from x 0 on the baseline, and only now is their width known. Text of size
  // 20 and width 50 around (100, 40) moves by 100 - 25 = 75 and 40 + 7.2 = 47.2; the 0.36 puts the
  // baseline below the centre, so that the letters stand around it.
  pen.outline.transform({.x = center.x - pen.foot.x / 2, .y = center.y + size * 0.36f});
}

void Brush::begin(Vec2 move, float degrees, Vec2 scale, float opacity) {
  const float cos = std::cos(degrees / 90 * kQuarterTurn), sin = std::sin(degrees / 90 * kQuarterTurn);
  // Scales first, then turns, then moves. With y downward, positive degrees turn clockwise.
  const Affine own = {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, move.x, move.y};
  // The new group lies within the one before: its own placing applies first, then the outer one.
  // Opacities multiply, so 0.5 within 0.5 gives 0.25. They fade each shape by itself, so
  // overlapping shapes of a faded group show through each other.
  groups_.push_back({groups_.back().place * own, groups_.back().opacity * opacity});
}

Surface Brush::paint(float zoom) const {
  // Rounds up to whole points before zooming and cuts the rest after it: 10.2 points at zoom 1.5
  // become 11 * 1.5 = 16.5, thus 16 pixels.
  const auto pixels = [zoom](float points) { return static_cast<int>(std::ceil(points) * zoom); };
  Surface surface(SDL_CreateRGBSurfaceWithFormat(0, pixels(size_.width), pixels(size_.height), 32,
                                                 SDL_PIXELFORMAT_ARGB8888));
  if (!surface) return nullptr;
  // SDL gives the pitch in bytes, while the paper counts in pixels of four bytes.
  outlines::Paper paper(
      {static_cast<std::uint32_t*>(surface->pixels), surface->w, surface->h, surface->pitch / 4});
  for (const auto& [outline, look, group] : shapes_) {
    const Affine place = Affine{.a = zoom, .d = zoom} * group.place;
    // A copy, because the bounds and the stroke below need the outline in its own points, and the
    // brush must stay as it is for another paint().
    Outline placed = outline;
    placed.transform(place);
    if (look.inside) {
      Shade shade = fadedShade(*look.inside, group.opacity);
      // Taken before placing, so that a fill turns and stretches with its shape. The product takes
      // the unit square to pixels and its inverse leads back: for a box of 40 by 20 at (10, 10)
      // and zoom 2, pixel (60, 40) is point (30, 20) and so (0.5, 0.5) in the shade.
      const Rect box = outline.bounds();
      shade.fromPixels =
          shade.fromPixels * (place * Affine{box.width, 0, 0, box.height, box.x, box.y}).inverse();
      paper.fill(placed, shade);
    }
    if (look.edge && look.edge->width > 0) {
      // Dashes are cut and the width is applied in the shape's own points, before placing. So
      // lines grow with group and zoom: width 2 at zoom 2 covers 4 pixels. The edge comes after
      // the fill and lies on top of it.
      Outline edge =
          (look.dashes ? outline.dashed(look.dashes->on, look.dashes->off, look.dashes->offset) : outline)
              .stroked(look.edge->width);
      edge.transform(place);
      paper.fill(edge, fadedShade({.colors = {look.edge->color}}, group.opacity));
    }
  }
  paper.finish();
  return surface;
}

}  // namespace engine::art
