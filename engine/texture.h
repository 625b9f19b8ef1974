// A texture as the engine's own files share it; everybody else sees pictures.
#pragma once
#include "engine/picture.h"
#include "engine/raster.h"

namespace engine {

struct Texture {
  explicit Texture(SDL_Surface* pixels);
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  SDL_Texture* sdl;
  std::size_t size = 0;
  std::string standIn;  // the name of a figure that can be drawn again, larger
  PictureRef doubled;
  raster::Pixels pixels;  // on a canvas in memory; else none
};

/// Of a picture on a canvas in memory. A part that reaches beyond the texture is cut.
raster::Pixels pixelsIn(const Picture&, const SDL_Rect& part);

/// A picture that keeps the texture alive.
PictureRef partOf(std::shared_ptr<Texture>, Picture);

/// The stand-in of a figure at twice its size, made once, for windows that enlarge it. Null for other
/// pictures.
PictureRef doubled(const Picture&);

/// A picture of this size that is drawn when it is first painted. Null unless stand-ins are deferred.
PictureRef deferredPicture(Picture outline, std::function<PictureRef()> draw);

/// The picture itself, or what a deferred stand-in turns into (inspection.h). Null when it cannot be drawn.
const PictureRef& withTexture(const PictureRef&);

}  // namespace engine
