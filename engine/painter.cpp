/*
 * Draws pictures, rectangles and triangles given with y upward, either through SDL's renderer or,
 * when canvas::pixels() has any, straight into those pixels. Drawing applies the current
 * transform, opacity, greying and clip; a Scope changes these and puts them back when it ends, so
 * scopes must end in reverse order. Upright pictures and rectangles are drawn as rectangles, and
 * turned ones are split into triangles. The step to y downward comes late, by subtracting from the
 * canvas height.
 */
#include "engine/painter.h"

#include <SDL2/SDL.h>

#include "engine/canvas_pixels.h"
#include "engine/texture.h"

namespace engine {
namespace {

Rect common(const Rect& a, const Rect& b) {
  // Without an overlap the size is 0 and not negative, which callers test for.
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(0.0f, std::min(a.right(), b.right()) - x),
          std::max(0.0f, std::min(a.top(), b.top()) - y)};
}

int rounded(float value) { return static_cast<int>(std::floor(value + 0.5f)); }

/// The same as Affine::bounds, with less work where nothing is turned.
Rect boundsOn(const Affine& by, const Rect& r) {
  if (!by.upright()) return by.bounds(r);
  // Two opposite corners are enough here; min and abs put them in order where the transform
  // mirrors.
  const Vec2 a = by.apply({r.x, r.y}), b = by.apply({r.right(), r.top()});
  return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
}

/// With y downward.
SDL_Rect clipInPixels(const Rect& clip, Size canvas) {
  const int left = rounded(clip.x), top = rounded(canvas.height - clip.top());
  // The size comes from the rounded edges, so clips that touch still do: 0.4 to 1.6 becomes 0 to
  // 2.
  return {left, top, rounded(clip.right()) - left, rounded(canvas.height - clip.y) - top};
}

/// Drawing in memory knows no fractions of a pixel.
SDL_Rect wholePixels(const SDL_FRect& rect) {
  const auto whole = [](float value) {
    return static_cast<int>(std::floor(std::clamp(value, -1e8f, 1e8f) + 0.01f));  // a hair below is no less
  };
  // What ends on a whole pixel reaches it, or the parts of a nine-slice would leave seams. A thin line stays.
  const auto length = [&](float from, float exact) {
    const float end = from + exact;
    // A start of 10.4 and a length of 5.6 end on 16, which makes 10 to 16; the length alone would
    // give 5.
    if (std::abs(end - std::round(end)) < 0.01f) return whole(end) - whole(from);
    return std::max(whole(exact), exact >= 0.5f ? 1 : 0);
  };
  return {whole(rect.x), whole(rect.y), length(rect.x, rect.w), length(rect.y, rect.h)};
}

bool inMemory() { return canvas::pixels().first; }

raster::Target targetWithin(const Rect& clip, Size canvas) {
  raster::Target target = {canvas::pixels(), {}};
  const SDL_Rect asked = clipInPixels(clip, canvas),
                 whole = {0, 0, target.pixels.width, target.pixels.height};
  if (!SDL_IntersectRect(&asked, &whole, &target.clip)) target.clip = {};
  return target;
}

/// Corners in pixels of the canvas and of the texture, three to a triangle.
void drawOnCard(SDL_Renderer* renderer, Texture* texture, std::span<const Corner> corners, bool additive) {
  SDL_Texture* const shown = texture ? texture->onCard() : nullptr;
  // Without its texture a picture would come out as bare coloured triangles.
  if (texture && !shown) return;
  const SDL_BlendMode blending = additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
  // SDL blends geometry by the mode of its texture, or by the renderer's if there is none.
  if (shown)
    SDL_SetTextureBlendMode(shown, blending);
  else
    SDL_SetRenderDrawBlendMode(renderer, blending);
  const Vec2 whole =
      texture ? Vec2{static_cast<float>(texture->pixels.width), static_cast<float>(texture->pixels.height)}
              : Vec2{1, 1};
  static std::vector<SDL_Vertex> vertices;
  vertices.clear();
  for (const auto& [at, inPicture, color] : corners)
    vertices.push_back(
        {{at.x, at.y}, {color.r, color.g, color.b, color.a}, {inPicture.x / whole.x, inPicture.y / whole.y}});
  SDL_RenderGeometry(renderer, shown, vertices.data(), static_cast<int>(vertices.size()), nullptr, 0);
}

/// Where a picture that is stretched along one axis is cut, and which place in the texture comes there.
struct Cut {
  float at, inTexture;
};

/// Up to four: between the outer two at either end, the outermost pixel of the part goes on. Otherwise what
/// lies beside the part in the texture would shine in.
std::span<const Cut> cutsOf(std::array<Cut, 4>& cuts, float start, float length, int first, int count,
                            int whole, bool flipped) {
  const auto from = static_cast<float>(first), pixels = static_cast<float>(count);
  std::size_t made = 2;
  if (std::abs(length - pixels) < 0.01f) {
    start = std::floor(start + 0.01f);  // in its own size it stays sharp on whole pixels only
    cuts = {{{start, from}, {start + pixels, from + pixels}}};
  } else {
    if (length < 1 && length >= 0.5f) length = 1;  // a thin line stays
    // Half a pixel of the texture, measured on the canvas. For 10 pixels stretched to 40 it is 2:
    // the cuts lie 0, 2, 38 and 40 from the start and show the part at 0.5, 0.5, 9.5 and 9.5.
    const float half = length / pixels / 2, end = start + length;
    cuts = {{{start, from}, {end, from + pixels}}};
    if (count < whole) {
      cuts = {{{start, from + 0.5f},
               {start + half, from + 0.5f},
               {end - half, from + pixels - 0.5f},
               {end, from + pixels - 0.5f}}};
      made = 4;
    }
  }
  const std::span<Cut> used(cuts.data(), made);
  // The places on the canvas keep their order; what they show is mirrored.
  if (flipped)
    for (std::size_t i = 0; i < made / 2; ++i) std::swap(used[i].inTexture, used[made - 1 - i].inTexture);
  return used;
}

/// A part of a texture, stretched into a rectangle of the canvas.
void copyOnCard(SDL_Renderer* renderer, Texture& texture, const SDL_Rect& from, const SDL_FRect& into,
                const Look& look) {
  Vec2 density;  // pixels to a point
  // Cuts are worked out in pixels, where sharpness is decided, and divided by the scale again
  // because the renderer multiplies by it.
  SDL_RenderGetScale(renderer, &density.x, &density.y);
  std::array<Cut, 4> across, down;
  const auto columns = cutsOf(across, into.x * density.x, into.w * density.x, from.x, from.w,
                              texture.pixels.width, look.flipX),
             rows = cutsOf(down, into.y * density.y, into.h * density.y, from.y, from.h,
                           texture.pixels.height, look.flipY);
  // At most three columns by three rows, with two triangles in each field: 9 * 6 corners.
  std::array<Corner, 54> corners;
  std::size_t count = 0;
  const auto add = [&](const Cut& x, const Cut& y) {
    corners[count++] = {{x.at / density.x, y.at / density.y}, {x.inTexture, y.inTexture}, look.color};
  };
  for (std::size_t x = 1; x < columns.size(); ++x) {
    for (std::size_t y = 1; y < rows.size(); ++y) {
      const Cut &left = columns[x - 1], &right = columns[x], &top = rows[y - 1], &bottom = rows[y];
      add(left, top), add(right, top), add(right, bottom);
      add(left, top), add(right, bottom), add(left, bottom);
    }
  }
  drawOnCard(renderer, &texture, {corners.data(), count}, look.additive);
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer, Size canvas)
    : renderer_(renderer), canvas_(canvas), clip_{0, 0, canvas.width, canvas.height} {
  // A clip set earlier on the same renderer would still hold.
  SDL_RenderSetClipRect(renderer_, nullptr);
  if (inMemory()) SDL_RenderFlush(renderer_);  // what SDL was asked to draw comes first
}

Painter::Scope::Scope(Painter& painter, const Affine& toParent, std::uint8_t opacity, bool greyed)
    : painter_(painter),
      transform_(painter.transform_),
      opacity_(painter.opacity_),
      greyed_(painter.greyed_),
      clip_(painter.clip_) {
  // The inner transform applies first, then that of the parent. Opacities multiply, so 128 within
  // 128 leaves about a quarter, and greying cannot be undone further in.
  painter.transform_ = painter.transform_ * toParent;
  painter.opacity_ *= static_cast<float>(opacity) / 255;
  painter.greyed_ |= greyed;
}

Painter::Scope::~Scope() {
  painter_.transform_ = transform_;
  painter_.opacity_ = opacity_;
  painter_.greyed_ = greyed_;
  if (painter_.clip_ != clip_) {
    painter_.clip_ = clip_;
    painter_.applyClip();
  }
}

bool Painter::clip(const Rect& own) {
  // Calls narrow the clip further until a Scope restores it. A turned rectangle clips by its
  // bounds, because a clip is upright. On false SDL is told nothing and keeps its former clip, so
  // the caller should not draw.
  clip_ = common(clip_, transform_.bounds(own));
  if (clip_.width <= 0 || clip_.height <= 0) return false;
  applyClip();
  return true;
}

void Painter::applyClip() {
  // In memory the drawing methods read clip_ themselves, through targetWithin().
  if (inMemory()) return;
  const SDL_Rect visible = clipInPixels(clip_, canvas_);
  SDL_RenderSetClipRect(renderer_, &visible);
}

std::uint8_t Painter::faded(std::uint8_t alpha) const {
  return static_cast<std::uint8_t>(rounded(static_cast<float>(alpha) * opacity_));
}

void Painter::picture(const PictureRef& shown, const Look& look) {
  if (!shown) return;
  const Rect whole = {0, 0, shown->size.width, shown->size.height};
  picture(shown, whole, whole, look);
}

void Painter::picture(const PictureRef& given, const Rect& part, const Rect& into, const Look& look) {
  // Also guards the divisions by the size of the part further down.
  if (part.width <= 0 || part.height <= 0 || !boundsOn(transform_, into).intersects(clip_)) return;
  const PictureRef& asked = withTexture(given);
  if (!asked) return;
  // A part 100 wide that covers 160 pixels asks for the doubled picture. There the same part is
  // 200 wide, so the second call stays below the limit and draws.
  if (std::abs(transform_.a) * into.width >= part.width * 1.55f) {
    if (const PictureRef sharp = doubled(*asked))
      return picture(sharp, {part.x * 2, part.y * 2, part.width * 2, part.height * 2}, into, look);
  }
  // If there is no grey one, the coloured one serves.
  const PictureRef grey = greyed_ ? greyed(asked) : nullptr;
  const Picture& shown = grey ? *grey : *asked;

  // Packing cut off the empty border: draw what is left of the part where it belongs.
  const Rect kept = {shown.trim.x, shown.trim.y, static_cast<float>(shown.part.w),
                     static_cast<float>(shown.part.h)};
  const Rect seen = common(part, kept);
  if (seen.width <= 0 || seen.height <= 0) return;
  const float scaleX = into.width / part.width, scaleY = into.height / part.height;
  // Mirrored, the empty borders change sides: when a part from 0 to 10 has 2 to 9 left, the
  // drawing starts 1 from the left instead of 2.
  const float left = look.flipX ? part.right() - seen.right() : seen.x - part.x;
  const float low = look.flipY ? part.top() - seen.top() : seen.y - part.y;
  const Rect place = {into.x + left * scaleX, into.y + low * scaleY, seen.width * scaleX,
                      seen.height * scaleY};

  if (transform_.upright()) {
    const Rect on = boundsOn(transform_, place);
    // The texture counts rows from the top, so the distance is taken between the upper edges.
    const SDL_Rect from = {shown.part.x + rounded(seen.x - kept.x),
                           shown.part.y + rounded(kept.top() - seen.top()), rounded(seen.width),
                           rounded(seen.height)};
    const SDL_FRect to = {on.x, canvas_.height - on.top(), place.width * std::abs(transform_.a),
                          place.height * std::abs(transform_.d)};
    // A mirroring transform and a flip cancel each other out.
    const Look here = {look.color.withAlpha(faded(look.color.a)), look.additive,
                       look.flipX != (transform_.a < 0), look.flipY != (transform_.d < 0)};
    if (inMemory())
      return raster::copy(targetWithin(clip_, canvas_), pixelsIn(shown, from), wholePixels(to), here);
    return copyOnCard(renderer_, *shown.texture, from, to, here);
  }

  float u0 = seen.x, u1 = seen.right(), v0 = seen.y, v1 = seen.top();
  if (look.flipX) std::swap(u0, u1);
  if (look.flipY) std::swap(v0, v1);
  const Corner a{{place.x, place.y}, {u0, v0}, look.color}, b{{place.right(), place.y}, {u1, v0}, look.color},
      c{{place.right(), place.top()}, {u1, v1}, look.color}, d{{place.x, place.top()}, {u0, v1}, look.color};
  const Corner corners[] = {a, b, c, a, c, d};
  // Passes on the picture and colour as given, since triangles() does the greying and fading; a
  // colour faded here as well would be faded twice.
  triangles(asked, corners, look.additive);
}

void Painter::fill(const Rect& rect, Color color) {
  if (color.a == 0 || !sees(rect)) return;
  if (!transform_.upright()) {
    const Corner a{{rect.x, rect.y}, {}, color}, b{{rect.right(), rect.y}, {}, color},
        c{{rect.right(), rect.top()}, {}, color}, d{{rect.x, rect.top()}, {}, color};
    const Corner corners[] = {a, b, c, a, c, d};
    triangles(nullptr, corners);
    return;
  }
  const Rect on = transform_.bounds(rect);
  // Rounded to whole pixels on the card too, so both ways of drawing fill the same ones.
  const SDL_Rect to = wholePixels({on.x, canvas_.height - on.top(), on.width, on.height});
  if (inMemory()) return raster::fill(targetWithin(clip_, canvas_), to, color.withAlpha(faded(color.a)));
  SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
  SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, faded(color.a));
  SDL_RenderFillRect(renderer_, &to);
}

void Painter::triangles(const PictureRef& given, std::span<const Corner> corners, bool additive) {
  const PictureRef& asked = withTexture(given);
  const PictureRef grey = greyed_ && asked ? greyed(asked) : nullptr;
  const Picture* shown = grey ? grey.get() : asked.get();
  // From here on in pixels, y downward: of the canvas, and of the picture's part. A card is given places in
  // the whole texture; it mixes neighbours, so that what lies beside the part would shine in.
  const Vec2 corner = shown && !inMemory()
                          ? Vec2{static_cast<float>(shown->part.x), static_cast<float>(shown->part.y)}
                          : Vec2{};
  // On the card places stop at the centres of the border pixels, where the neighbours beyond have
  // no weight yet.
  const float edge = inMemory() ? 0 : 0.5f;
  static std::vector<Corner> placed;
  placed.clear();
  for (const auto& [own, inPicture, color] : corners) {
    const Vec2 at = transform_.apply(own);
    Vec2 from;
    if (shown) {
      const auto width = static_cast<float>(shown->part.w), height = static_cast<float>(shown->part.h);
      // Turns y over and takes off the trimmed border: with 2 trimmed below a part 10 high, a
      // place at 5 is 7 from the top. Places in the trimmed border take the nearest kept pixel.
      from = corner + Vec2{std::clamp(inPicture.x - shown->trim.x, edge, width - edge),
                           std::clamp(shown->trim.y + height - inPicture.y, edge, height - edge)};
    }
    placed.push_back({{at.x, canvas_.height - at.y}, from, color.withAlpha(faded(color.a))});
  }
  if (!inMemory()) return drawOnCard(renderer_, shown ? shown->texture.get() : nullptr, placed, additive);
  const raster::Target target = targetWithin(clip_, canvas_);
  const raster::Pixels pixels = shown ? pixelsIn(*shown, shown->part) : raster::Pixels{};
  // One or two corners left over at the end are passed over.
  for (std::size_t first = 0; first + 3 <= placed.size(); first += 3)
    raster::triangle(target, pixels, std::span(placed).subspan(first).first<3>(), additive);
}

}  // namespace engine
