#include "engine/painter.h"

#include <SDL2/SDL.h>

#include "engine/texture.h"

namespace engine {
namespace {

Rect common(const Rect& a, const Rect& b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::max(0.0f, std::min(a.right(), b.right()) - x),
          std::max(0.0f, std::min(a.top(), b.top()) - y)};
}

}  // namespace

Painter::Painter(SDL_Renderer* renderer, Size canvas)
    : renderer_(renderer), canvas_(canvas), clip_{0, 0, canvas.width, canvas.height} {
  SDL_RenderSetClipRect(renderer_, nullptr);
}

Painter::Scope::Scope(Painter& painter, const Affine& toParent, std::uint8_t opacity, bool greyed)
    : painter_(painter),
      transform_(painter.transform_),
      opacity_(painter.opacity_),
      greyed_(painter.greyed_),
      clip_(painter.clip_) {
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
  clip_ = common(clip_, transform_.bounds(own));
  if (clip_.width <= 0 || clip_.height <= 0) return false;
  applyClip();
  return true;
}

void Painter::applyClip() {
  const int left = static_cast<int>(std::lround(clip_.x)),
            right = static_cast<int>(std::lround(clip_.right()));
  const int top = static_cast<int>(std::lround(canvas_.height - clip_.top()));
  const int bottom = static_cast<int>(std::lround(canvas_.height - clip_.y));
  const SDL_Rect visible = {left, top, right - left, bottom - top};
  SDL_RenderSetClipRect(renderer_, &visible);
}

std::uint8_t Painter::faded(std::uint8_t alpha) const {
  return static_cast<std::uint8_t>(std::lround(static_cast<float>(alpha) * opacity_));
}

void Painter::picture(const PictureRef& shown, const Look& look) {
  if (!shown) return;
  const Rect whole = {0, 0, shown->size.width, shown->size.height};
  picture(shown, whole, whole, look);
}

void Painter::picture(const PictureRef& given, const Rect& part, const Rect& into, const Look& look) {
  if (part.width <= 0 || part.height <= 0 || !sees(into)) return;
  const PictureRef& asked = withTexture(given);
  if (!asked) return;
  if (std::abs(transform_.a) * into.width >= part.width * 1.55f) {
    if (const PictureRef sharp = doubled(*asked))
      return picture(sharp, {part.x * 2, part.y * 2, part.width * 2, part.height * 2}, into, look);
  }
  const PictureRef grey = greyed_ ? greyed(asked) : nullptr;
  const Picture& shown = grey ? *grey : *asked;

  // Packing cut off the empty border: draw what is left of the part where it belongs.
  const Rect kept = {shown.trim.x, shown.trim.y, static_cast<float>(shown.part.w),
                     static_cast<float>(shown.part.h)};
  const Rect seen = common(part, kept);
  if (seen.width <= 0 || seen.height <= 0) return;
  const float scaleX = into.width / part.width, scaleY = into.height / part.height;
  const float left = look.flipX ? part.right() - seen.right() : seen.x - part.x;
  const float low = look.flipY ? part.top() - seen.top() : seen.y - part.y;
  const Rect place = {into.x + left * scaleX, into.y + low * scaleY, seen.width * scaleX,
                      seen.height * scaleY};

  if (transform_.upright()) {
    const Rect on = transform_.bounds(place);
    const SDL_Rect from = {shown.part.x + static_cast<int>(std::lround(seen.x - kept.x)),
                           shown.part.y + static_cast<int>(std::lround(kept.top() - seen.top())),
                           static_cast<int>(std::lround(seen.width)),
                           static_cast<int>(std::lround(seen.height))};
    // Drawing in software cuts off fractions: a hair below a whole number would leave a seam, or scale the
    // picture.
    const auto snapped = [](float value) {
      return std::abs(value - std::round(value)) < 0.01f ? std::round(value) : value;
    };
    const SDL_FRect to = {snapped(on.x), snapped(canvas_.height - on.top()),
                          snapped(place.width * std::abs(transform_.a)),
                          snapped(place.height * std::abs(transform_.d))};
    SDL_SetTextureColorMod(shown.texture, look.color.r, look.color.g, look.color.b);
    SDL_SetTextureAlphaMod(shown.texture, faded(look.color.a));
    SDL_SetTextureBlendMode(shown.texture, look.additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    const bool mirrored = look.flipX != (transform_.a < 0), upsideDown = look.flipY != (transform_.d < 0);
    if (!mirrored && !upsideDown) {
      SDL_RenderCopyF(renderer_, shown.texture, &from, &to);
    } else {
      const int flip = (mirrored ? SDL_FLIP_HORIZONTAL : 0) | (upsideDown ? SDL_FLIP_VERTICAL : 0);
      SDL_RenderCopyExF(renderer_, shown.texture, &from, &to, 0, nullptr,
                        static_cast<SDL_RendererFlip>(flip));
    }
    return;
  }

  // The software renderer takes the triangles of a quarter turn for an upright picture.
  if (std::abs(transform_.a) < 1e-4f && std::abs(transform_.d) < 1e-4f) {
    const SDL_Rect from = {shown.part.x + static_cast<int>(std::lround(seen.x - kept.x)),
                           shown.part.y + static_cast<int>(std::lround(kept.top() - seen.top())),
                           static_cast<int>(std::lround(seen.width)),
                           static_cast<int>(std::lround(seen.height))};
    const Vec2 center = transform_.apply(place.center());
    const float width = place.width * std::abs(transform_.b), height = place.height * std::abs(transform_.c);
    const SDL_FRect to = {center.x - width / 2, canvas_.height - center.y - height / 2, width, height};
    SDL_SetTextureColorMod(shown.texture, look.color.r, look.color.g, look.color.b);
    SDL_SetTextureAlphaMod(shown.texture, faded(look.color.a));
    SDL_SetTextureBlendMode(shown.texture, look.additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    const bool mirrored = look.flipX != (transform_.b * transform_.c > 0);
    const int flip = (mirrored ? SDL_FLIP_HORIZONTAL : 0) | (look.flipY ? SDL_FLIP_VERTICAL : 0);
    SDL_RenderCopyExF(renderer_, shown.texture, &from, &to, transform_.b < 0 ? 90 : 270, nullptr,
                      static_cast<SDL_RendererFlip>(flip));
    return;
  }

  float u0 = seen.x, u1 = seen.right(), v0 = seen.y, v1 = seen.top();
  if (look.flipX) std::swap(u0, u1);
  if (look.flipY) std::swap(v0, v1);
  const Corner a{{place.x, place.y}, {u0, v0}, look.color}, b{{place.right(), place.y}, {u1, v0}, look.color},
      c{{place.right(), place.top()}, {u1, v1}, look.color}, d{{place.x, place.top()}, {u0, v1}, look.color};
  const Corner corners[] = {a, b, c, a, c, d};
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
  const SDL_FRect to = {on.x, canvas_.height - on.top(), on.width, on.height};
  SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_BLEND);
  SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, faded(color.a));
  SDL_RenderFillRectF(renderer_, &to);
}

void Painter::triangles(const PictureRef& given, std::span<const Corner> corners, bool additive) {
  const PictureRef& asked = withTexture(given);
  const PictureRef grey = greyed_ && asked ? greyed(asked) : nullptr;
  const Picture* shown = grey ? grey.get() : asked.get();
  int width = 1, height = 1;
  if (shown) {
    SDL_QueryTexture(shown->texture, nullptr, nullptr, &width, &height);
    SDL_SetTextureBlendMode(shown->texture, additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    SDL_SetTextureColorMod(shown->texture, 255, 255, 255);
    SDL_SetTextureAlphaMod(shown->texture, 255);
  }
  SDL_SetRenderDrawBlendMode(renderer_, additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
  static std::vector<SDL_Vertex> vertices;
  vertices.clear();
  for (const Corner& corner : corners) {
    const Vec2 at = transform_.apply(corner.at);
    SDL_Vertex vertex{{at.x, canvas_.height - at.y},
                      {corner.color.r, corner.color.g, corner.color.b, faded(corner.color.a)},
                      {0, 0}};
    if (shown) {
      // SDL draws nothing at all when one corner lies outside the texture, if only by rounding.
      const auto partWidth = static_cast<float>(shown->part.w),
                 partHeight = static_cast<float>(shown->part.h);
      const float right = std::clamp(corner.inPicture.x - shown->trim.x, 0.0f, partWidth);
      const float down = std::clamp(shown->trim.y + partHeight - corner.inPicture.y, 0.0f, partHeight);
      vertex.tex_coord = {(static_cast<float>(shown->part.x) + right) / static_cast<float>(width),
                          (static_cast<float>(shown->part.y) + down) / static_cast<float>(height)};
    }
    vertices.push_back(vertex);
  }
  SDL_RenderGeometry(renderer_, shown ? shown->texture : nullptr, vertices.data(),
                     static_cast<int>(vertices.size()), nullptr, 0);
}

}  // namespace engine
