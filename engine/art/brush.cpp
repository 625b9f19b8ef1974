#include "engine/art/brush.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <mutex>

#include "engine/text.h"

namespace engine::art {
namespace {

std::string hex(Color c) { return fmt::format("#{:02x}{:02x}{:02x}", c.r, c.g, c.b); }
float share(Color c) { return static_cast<float>(c.a) / 255; }

std::string stop(float at, Color c) {
  return fmt::format(R"(<stop offset="{}" stop-color="{}" stop-opacity="{:.3f}"/>)", at, hex(c), share(c));
}

FT_Face letters() {
  static const FT_Face face = [] {
    FT_Library library = nullptr;
    FT_Face opened = nullptr;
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

// Collects the outlines of letters as path data.
struct Outline {
  std::string data;
  float x, y, scale;

  std::string at(const FT_Vector* p) const {
    return fmt::format("{:.2f} {:.2f}", x + static_cast<float>(p->x) * scale,
                       y - static_cast<float>(p->y) * scale);
  }
  static Outline& of(void* user) { return *static_cast<Outline*>(user); }
};

}  // namespace

Look fill(Color c) { return fmt::format(R"( fill="{}" fill-opacity="{:.3f}")", hex(c), share(c)); }
Look stroke(Color c, float width) {
  return fmt::format(
      R"( stroke="{}" stroke-opacity="{:.3f}" stroke-width="{}" stroke-linejoin="round" stroke-linecap="round")",
      hex(c), share(c), width);
}

Look Brush::gradient(std::string_view kind, std::string_view stops) {
  const int id = ++shadeCount_;
  const std::string_view tag = kind.substr(0, kind.find(' '));
  shades_ += fmt::format(R"(<{} id="{}{}">{}</{}>)", kind, tag[0], id, stops, tag);
  return fmt::format(" fill=\"url(#{}{})\"", tag[0], id);
}

Look Brush::down(Color top, Color bottom) {
  return gradient(R"(linearGradient x1="0%" y1="0%" x2="0%" y2="100%")", stop(0, top) + stop(1, bottom));
}
Look Brush::across(Color left, Color middle, Color right) {
  return gradient(R"(linearGradient x1="0%" y1="0%" x2="100%" y2="0%")",
                  stop(0, left) + stop(0.5f, middle) + stop(1, right));
}
Look Brush::glow(Color inner, Color outer) {
  return gradient(R"(radialGradient cx="50%" cy="50%" r="50%")", stop(0, inner) + stop(1, outer));
}

void Brush::rect(Rect r, float radius, const Look& look) {
  body_ += fmt::format(R"(<rect x="{}" y="{}" width="{}" height="{}" rx="{}" fill="none"{}/>)", r.x, r.y,
                       r.width, r.height, radius, look);
}
void Brush::ellipse(Vec2 center, float radiusX, float radiusY, const Look& look) {
  // Glows are round, so an oval one is a circle pressed flat.
  const bool pressed = radiusX != radiusY && look.find("url(#r") != look.npos;
  if (pressed) begin(center, 0, {1, radiusY / radiusX});
  const Vec2 at = pressed ? Vec2{} : center;
  body_ += fmt::format(R"(<ellipse cx="{}" cy="{}" rx="{}" ry="{}" fill="none"{}/>)", at.x, at.y, radiusX,
                       pressed ? radiusX : radiusY, look);
  if (pressed) end();
}
void Brush::line(Vec2 from, Vec2 to, const Look& look) {
  path(fmt::format("M{} {}L{} {}", from.x, from.y, to.x, to.y), look);
}
void Brush::shape(std::initializer_list<Vec2> corners, const Look& look) {
  std::string data;
  for (const Vec2 at : corners) data += fmt::format("{}{} {}", data.empty() ? 'M' : 'L', at.x, at.y);
  path(data + "Z", look);
}
void Brush::path(std::string_view data, const Look& look) {
  body_ += fmt::format(R"(<path d="{}" fill="none"{}/>)", data, look);
}

void Brush::text(std::string_view text, Vec2 center, float size, const Look& look) {
  static std::mutex pictures;  // are also drawn off the main thread
  const std::lock_guard alone(pictures);
  const FT_Face face = letters();
  const float scale = size / static_cast<float>(face->units_per_EM);
  Outline outline{"", 0, center.y + size * 0.36f, scale};
  const FT_Outline_Funcs pen = {
      [](const FT_Vector* to, void* o) { return Outline::of(o).data += "M" + Outline::of(o).at(to), 0; },
      [](const FT_Vector* to, void* o) { return Outline::of(o).data += "L" + Outline::of(o).at(to), 0; },
      [](const FT_Vector* by, const FT_Vector* to, void* o) {
        return Outline::of(o).data += "Q" + Outline::of(o).at(by) + " " + Outline::of(o).at(to), 0;
      },
      [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* o) {
        return Outline::of(o).data +=
               "C" + Outline::of(o).at(a) + " " + Outline::of(o).at(b) + " " + Outline::of(o).at(to),
               0;
      },
      0,
      0};
  // The first pass only measures, so that the second can begin half the width to the left.
  float wide = 0;
  for (const bool drawing : {false, true}) {
    outline.x = center.x - wide / 2;
    for (std::size_t at = 0; at < text.size();) {
      if (FT_Load_Char(face, nextCharacter(text, at), FT_LOAD_NO_SCALE)) continue;
      if (drawing) FT_Outline_Decompose(&face->glyph->outline, &pen, &outline);
      outline.x += static_cast<float>(face->glyph->metrics.horiAdvance) * scale;
    }
    if (!drawing) wide = outline.x - center.x;
  }
  if (!outline.data.empty()) path(outline.data, look);
}

void Brush::begin(Vec2 move, float degrees, Vec2 scale, float opacity) {
  body_ += fmt::format(R"svg(<g opacity="{}" transform="translate({} {}) rotate({}) scale({} {})">)svg",
                       opacity, move.x, move.y, degrees, scale.x, scale.y);
}

Surface Brush::paint(float zoom) const {
  const std::string svg =
      fmt::format(R"svg(<svg width="{}" height="{}"><defs>{}</defs><g transform="scale({})">{}</g></svg>)svg",
                  std::ceil(size_.width) * zoom, std::ceil(size_.height) * zoom, shades_, zoom, body_);
  return Surface(IMG_LoadTyped_RW(SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size())), 1, "SVG"));
}

}  // namespace engine::art
