// Pictures ready to be drawn, by name. Real files win; what has none is drawn as a stand-in from its
// description in data/art.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include <SDL2/SDL_rect.h>

#include "engine/types.h"

struct SDL_Surface;

namespace engine {

struct Texture;

/// A texture or a part of one.
struct Picture {
  std::shared_ptr<Texture> texture;
  SDL_Rect part = {};  // in pixels, y down
  Size size;           // in points, with the empty border that packing cut off
  Vec2 trim;           // where the part lies inside size, from the lower left
  Rect insets;         // the middle of a nine-slice picture, in points; empty: a third each way
};
using PictureRef = std::shared_ptr<const Picture>;

/// "#common/gold.png" names a frame of a loaded sheet, any other name a file. Null when there is none.
PictureRef picture(std::string_view name);
/// Answers without drawing or loading it.
bool pictureExists(std::string_view name);

/// Reads the file off the main thread and answers on it.
void loadPicture(std::string name, std::function<void(PictureRef)> done);

/// Draws the stand-in of a sheet's frame off the main thread and answers on it, null for a frame that nobody
/// described. Nothing keeps the picture but its holders.
void drawStandIn(std::string name, std::function<void(PictureRef)> done);

/// A grey copy, made once.
PictureRef greyed(const PictureRef&);
/// What lies in its middle, cut to a disc of this diameter, made once.
PictureRef disc(const PictureRef&, int diameter);

/// A picture of these pixels; the surface stays the caller's.
PictureRef pictureOf(SDL_Surface* pixels, Rect insets = {});

/// Bytes of all textures alive.
std::size_t textureMemory();
/// Lets go of kept pictures that nobody else holds.
void purgeUnused();
/// Lets go of all of them; called when the canvas closes.
void forgetPictures();

}  // namespace engine
