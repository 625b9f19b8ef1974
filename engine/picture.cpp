#include "engine/picture.h"

#include <SDL2/SDL.h>

#include <set>
#include <stdexcept>

#include "engine/art/art.h"
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "engine/inspection.h"
#include "engine/sheet.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

// Never destroyed: pictures in other static places may outlive everything here.
std::set<Texture*>& alive() {
  static auto& all = *new std::set<Texture*>;
  return all;
}

// Counts the pixel copies in main memory, not what lies on the graphics card.
std::size_t bytes = 0;

// Pictures asked for by name, and copies by the picture that they were made from.
struct Kept {
  std::map<std::string, PictureRef, std::less<>> named;
  std::map<PictureRef, PictureRef> grey;
  std::map<std::pair<PictureRef, int>, PictureRef> discs;
};

Kept& kept() {
  static Kept all;
  return all;
}

PictureRef keep(std::string_view name, PictureRef made) {
  return kept().named.insert_or_assign(std::string(name), std::move(made)).first->second;
}

/// The smallest part that holds everything visible.
SDL_Rect seenPart(const SDL_Surface& pixels) {
  const Uint32 alpha = pixels.format->Amask;
  // The bounds start inside out. If nothing is visible they stay so, and the min and abs below
  // give the whole surface: a width of 10 leaves left 9 and right 0, hence x 0 and width 10.
  int left = pixels.w - 1, right = 0, top = pixels.h - 1, bottom = 0;
  for (int y = 0; y < pixels.h; ++y) {
    const auto* row = reinterpret_cast<const Uint32*>(static_cast<Uint8*>(pixels.pixels) + y * pixels.pitch);
    int first = 0, last = pixels.w - 1;
    while (first <= last && !(row[first] & alpha)) ++first;
    if (first > last) continue;
    while (!(row[last] & alpha)) --last;
    left = std::min(left, first), right = std::max(right, last);
    top = std::min(top, y), bottom = y;
  }
  return {std::min(left, right), std::min(top, bottom), std::abs(right - left) + 1,
          std::abs(bottom - top) + 1};
}

/// The empty border would cost as much to draw as the rest.
PictureRef trimmed(SDL_Surface* pixels, Rect insets) {
  if (!pixels) return nullptr;
  const SDL_Rect part = seenPart(*pixels);
  // Borrows the caller's pixels; Texture makes its own copy, so both surfaces may go afterwards.
  // The offset counts 4 bytes a pixel, so the surface must be 32-bit.
  const art::Surface seen(SDL_CreateRGBSurfaceWithFormatFrom(
      static_cast<Uint8*>(pixels->pixels) + part.y * pixels->pitch + part.x * 4, part.w, part.h, 32,
      pixels->pitch, pixels->format->format));
  // Rows count from the top but trim from the bottom: of 100 rows with 60 seen from row 10 on,
  // trim.y is 100 - 10 - 60 = 30.
  return std::make_shared<Picture>(
      Picture{.texture = std::make_shared<Texture>(seen.get()),
              .part = {0, 0, part.w, part.h},
              .size = {static_cast<float>(pixels->w), static_cast<float>(pixels->h)},
              .trim = {static_cast<float>(part.x), static_cast<float>(pixels->h - part.y - part.h)},
              .insets = insets});
}

// The name left in the texture lets doubled() draw it again at twice the scale. The limit is on
// area: 300 by 100 passes, 250 by 200 does not.
PictureRef standInOf(SDL_Surface* pixels, std::string_view name, const art::Description& what) {
  constexpr float mostPoints = 210 * 210;  // a larger one would take too long to draw again
  PictureRef made = trimmed(pixels, what.insets);
  if (made &&
      (what.kind == "figure" || what.kind == "item" || what.kind == "portrait" || what.has("flame")) &&
      what.size.width * what.size.height <= mostPoints)
    made->texture->standIn = name;
  return made;
}

bool deferring = false;

/// The only kind of picture without a texture.
struct Deferred : Picture {
  std::function<PictureRef()> draw;
  // Filled even when drawing gave null, so a failed drawing is not tried again.
  mutable std::optional<PictureRef> drawn;
};

PictureRef deferred(std::string_view name, const art::Description& what) {
  const Size size = {std::ceil(what.size.width), std::ceil(what.size.height)};
  return deferredPicture({.size = size, .insets = what.insets}, [name = std::string(name), what] {
    return standInOf(art::draw(name, what).get(), name, what);
  });
}

PictureRef standIn(std::string_view name) {
  const art::Description* described = art::describe(name);
  if (!described) return nullptr;
  if (deferring) return deferred(name, *described);
  return standInOf(art::draw(name, *described).get(), name, *described);
}

void turnGrey(const raster::Pixels& pixels) {
  for (int y = 0; y < pixels.height; ++y) {
    for (Uint32& p : std::span(pixels.row(y), static_cast<std::size_t>(pixels.width))) {
      // The weights add up to 256, so white stays 255 and pure red becomes 255 * 77 >> 8 = 76.
      const Uint32 grey = ((p >> 16 & 255) * 77 + (p >> 8 & 255) * 150 + (p & 255) * 29) >> 8;
      p = (p & 0xff000000) | grey * 0x010101;
    }
  }
}

PictureRef discFrom(const PictureRef& asked, int diameter) {
  const PictureRef& from = withTexture(asked);
  const art::Surface cut(SDL_CreateRGBSurfaceWithFormat(0, diameter, diameter, 32, SDL_PIXELFORMAT_ARGB8888));
  if (!from || !cut) return nullptr;
  const raster::Pixels seen = pixelsIn(*from, from->part);
  const float radius = static_cast<float>(diameter) / 2;
  // Where the disc's square begins in what is left of the picture.
  const auto left = static_cast<int>(std::lround(from->size.width / 2 - radius - from->trim.x));
  // The middle is that of the full size, border included. With 100 rows, trim.y 30, 60 rows seen
  // and radius 20, the disc starts 30 + 60 - 50 - 20 = 20 rows below the part's top.
  const auto top = static_cast<int>(
      std::lround(from->trim.y + static_cast<float>(seen.height) - from->size.height / 2 - radius));
  // A negative top or left means that the disc reaches into the cut-off border; those pixels are
  // skipped and stay transparent, as a new surface is all zero.
  for (int y = std::max(0, -top); y < std::min(diameter, seen.height - top); ++y) {
    auto* row = reinterpret_cast<Uint32*>(static_cast<Uint8*>(cut->pixels) + y * cut->pitch);
    for (int x = std::max(0, -left); x < std::min(diameter, seen.width - left); ++x) {
      const float away =
          std::hypot(static_cast<float>(x) + 0.5f - radius, static_cast<float>(y) + 0.5f - radius);
      // With radius 20, a pixel whose middle is 19.5 away keeps its alpha, at 20 it keeps half,
      // and from 20.5 on nothing.
      const float share = std::clamp(radius - away + 0.5f, 0.0f, 1.0f);  // smooth at the edge
      const Uint32 pixel = seen.row(top + y)[left + x];
      row[x] = (pixel & 0xffffff) | static_cast<Uint32>(static_cast<float>(pixel >> 24) * share) << 24;
    }
  }
  return pictureOf(cut.get());
}

bool isOpaque(const raster::Pixels& pixels) {
  for (int y = 0; y < pixels.height; ++y)
    if (std::any_of(pixels.row(y), pixels.row(y) + pixels.width,
                    [](Uint32 pixel) { return pixel >> 24 != 255; }))
      return false;
  return true;
}

std::size_t bytesOf(const raster::Pixels& pixels) {
  return static_cast<std::size_t>(pixels.width) * static_cast<std::size_t>(pixels.height) * 4;
}

}  // namespace

Texture::Texture(SDL_Surface* given)
    // The order of colours that the canvas has is drawn fastest.
    : memory_(given ? SDL_ConvertSurfaceFormat(given, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr) {
  // Throws before anything is counted: no destructor runs for a half-built object, so bytes and
  // alive() stay right.
  if (!memory_) throw std::runtime_error(fmt::format("no texture: {}", SDL_GetError()));
  pixels = {static_cast<std::uint32_t*>(memory_->pixels), memory_->w, memory_->h, memory_->pitch / 4};
  pixels.opaque = isOpaque(pixels);
  bytes += bytesOf(pixels);
  alive().insert(this);
}

Texture::~Texture() {
  if (onCard_) SDL_DestroyTexture(onCard_);
  bytes -= bytesOf(pixels);
  alive().erase(this);
}

// Sends the pixels on first use and again after leaveCard(). A limit of 0 means none. Each side is
// cut by itself: 5000 by 100 under a limit of 4096 becomes 4096 by 100.
SDL_Texture* Texture::onCard() {
  if (onCard_) return onCard_;
  SDL_RendererInfo card;
  SDL_GetRendererInfo(canvas::renderer(), &card);
  const int width = std::min(pixels.width, card.max_texture_width ? card.max_texture_width : pixels.width),
            height =
                std::min(pixels.height, card.max_texture_height ? card.max_texture_height : pixels.height);
  art::Surface smaller;
  if (width < pixels.width || height < pixels.height) {
    smaller.reset(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    SDL_SoftStretchLinear(memory_.get(), nullptr, smaller.get(), nullptr);
  }
  const SDL_Surface& sent = smaller ? *smaller : *memory_;
  onCard_ = SDL_CreateTexture(canvas::renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width,
                              height);
  if (!onCard_ || SDL_UpdateTexture(onCard_, nullptr, sent.pixels, sent.pitch) != 0)
    Log::error("picture", "{}x{} on the graphics card: {}", width, height, SDL_GetError());
  return onCard_;
}

// The pointers must become null, or onCard() would hand out a destroyed texture and the destructor
// destroy it twice. The pixels stay in memory for sending again.
void Texture::leaveCard() {
  for (Texture* texture : alive())
    if (texture->onCard_) SDL_DestroyTexture(std::exchange(texture->onCard_, nullptr));
}

raster::Pixels pixelsIn(const Picture& picture, const SDL_Rect& part) {
  const raster::Pixels& all = picture.texture->pixels;
  const SDL_Rect whole = {0, 0, all.width, all.height};
  SDL_Rect within;
  return SDL_IntersectRect(&part, &whole, &within) ? all.part(within) : raster::Pixels{};
}

PictureRef doubled(const Picture& picture) {
  Texture& texture = *picture.texture;
  // Taking the name out makes this a single try; later calls return the kept result, null
  // included. The picture must have its texture by now.
  if (const std::string name = std::exchange(texture.standIn, {}); !name.empty())
    if (const art::Description* what = art::describe(name))
      texture.doubled = trimmed(art::draw(name, *what, 2).get(), {});
  return texture.doubled;
}

void deferStandIns() { deferring = true; }

PictureRef deferredPicture(Picture outline, std::function<PictureRef()> draw) {
  return deferring ? std::make_shared<Deferred>(Deferred{outline, std::move(draw)}) : nullptr;
}

// The cast holds because a picture without a texture is a Deferred. The result refers to the
// argument itself or into the Deferred, so it must not outlive them.
const PictureRef& withTexture(const PictureRef& picture) {
  if (!deferring || !picture || picture->texture) return picture;
  const auto& standIn = static_cast<const Deferred&>(*picture);
  if (!standIn.drawn) standIn.drawn = standIn.draw();
  return *standIn.drawn;
}

PictureRef picture(std::string_view name) {
  if (name.starts_with('#')) {
    if (PictureRef frame = sheetFrame(name.substr(1))) return frame;
  }
  if (const auto known = kept().named.find(name); known != kept().named.end()) return known->second;
  if (name.empty()) return nullptr;
  if (!name.starts_with('#')) {
    if (const auto file = files::find(name)) {
      const art::Surface pixels = readImage(*file);
      if (pixels) return keep(name, pictureOf(pixels.get()));
      Log::error("picture", "{}: {}", name, SDL_GetError());
    }
  }
  PictureRef drawn = standIn(name.starts_with('#') ? name.substr(1) : name);
  // Null is not kept, so a name without a picture is searched for again on each call.
  return drawn ? keep(name, std::move(drawn)) : nullptr;
}

bool pictureExists(std::string_view name) {
  if (name.starts_with('#')) return sheetFrame(name.substr(1)) || art::describe(name.substr(1));
  return !name.empty() && (kept().named.contains(name) || files::find(name) || art::describe(name));
}

void loadPicture(std::string name, std::function<void(PictureRef)> done) {
  const bool ready = name.starts_with('#') || kept().named.contains(name);
  const auto file = ready ? std::nullopt : files::find(name);
  background::run(
      [name = std::move(name), done = background::shared(std::move(done)), file]() -> background::Answer {
        const std::shared_ptr<SDL_Surface> pixels = file ? readImage(*file) : nullptr;
        return [=] { done(pixels ? keep(name, pictureOf(pixels.get())) : picture(name)); };
      });
}

void drawStandIn(std::string name, std::function<void(PictureRef)> done) {
  const art::Description* described = art::describe(name);
  if (!described) return done(nullptr);
  if (deferring)
    return background::run(
        [made = deferred(name, *described),
         done = background::shared(std::move(done))]() -> background::Answer { return [=] { done(made); }; });
  background::run([name = std::move(name), what = *described,
                   done = background::shared(std::move(done))]() -> background::Answer {
    std::shared_ptr<SDL_Surface> pixels(art::draw(name, what).release(), SDL_FreeSurface);
    // The texture is made in the answer because its constructor changes the shared set and byte
    // count.
    return [=] { done(standInOf(pixels.get(), name, what)); };
  });
}

PictureRef greyed(const PictureRef& asked) {
  const PictureRef& from = withTexture(asked);
  if (!from) return nullptr;
  // The key is the drawn picture, so a deferred one and its drawn form share one grey copy.
  if (const auto known = kept().grey.find(from); known != kept().grey.end()) return known->second;
  const raster::Pixels own = pixelsIn(*from, from->part);
  if (!own.first) return from;
  const art::Surface lent(SDL_CreateRGBSurfaceWithFormatFrom(own.first, own.width, own.height, 32,
                                                             own.pitch * 4, SDL_PIXELFORMAT_ARGB8888));
  Picture grey = *from;
  grey.texture = std::make_shared<Texture>(lent.get());
  grey.part = {0, 0, own.width, own.height};
  // Changes only the copy that Texture made, and leaves alpha alone, so its opaque flag still
  // holds.
  turnGrey(grey.texture->pixels);
  return kept().grey[from] = std::make_shared<Picture>(std::move(grey));
}

PictureRef disc(const PictureRef& from, int diameter) {
  if (!from || diameter <= 0) return nullptr;
  // References into a std::map survive insertions, so drawing may add entries meanwhile. A null
  // left by a failure is tried again next time.
  PictureRef& made = kept().discs[{from, diameter}];
  const auto side = static_cast<float>(diameter);
  if (!made) made = deferredPicture({.size = {side, side}}, [=] { return discFrom(from, diameter); });
  if (!made) made = discFrom(from, diameter);
  return made;
}

PictureRef pictureOf(SDL_Surface* pixels, Rect insets) {
  if (!pixels) return nullptr;
  const Size size = {static_cast<float>(pixels->w), static_cast<float>(pixels->h)};
  return std::make_shared<Picture>(Picture{.texture = std::make_shared<Texture>(pixels),
                                           .part = {0, 0, pixels->w, pixels->h},
                                           .size = size,
                                           .insets = insets});
}

std::size_t textureMemory() { return bytes; }

void purgeUnused() {
  purgeText();
  // Copies go before names because their keys hold the source: a named picture with one grey copy
  // counts 2 until that entry is gone. A grey picture that a disc was cut from waits for the next
  // call.
  std::erase_if(kept().grey, [](const auto& pair) { return pair.second.use_count() == 1; });
  std::erase_if(kept().discs, [](const auto& pair) { return pair.second.use_count() == 1; });
  std::erase_if(kept().named, [](const auto& pair) { return pair.second.use_count() == 1; });
}

// Pictures held elsewhere live on with their textures; only the maps let go.
void forgetPictures() {
  purgeText(true);
  kept() = {};
}

}  // namespace engine
