// A texture as the engine's own files share it; everybody else sees pictures.
#pragma once
#include "engine/art/art.h"
#include "engine/picture.h"
#include "engine/raster.h"

struct SDL_Texture;

namespace engine {

struct Texture {
  explicit Texture(SDL_Surface* pixels);
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  /// The copy that a graphics card draws from. It is made when the texture is first painted, and again after
  /// the card has lost it. Smaller where the card has a limit; null when it refuses.
  SDL_Texture* onCard();
  /// Forgets the copies of all textures, before their renderer ends.
  static void leaveCard();

  raster::Pixels pixels;
  std::string standIn;  // the name of a figure that can be drawn again, larger
  PictureRef doubled;

 private:
  art::Surface memory_;
  SDL_Texture* onCard_ = nullptr;
};

/// The pixels of a picture, or of a part of it in pixels of the texture. A part that reaches beyond the
/// texture is cut.
raster::Pixels pixelsIn(const Picture&, const SDL_Rect& part);

/// The stand-in of a figure at twice its size, made once, for windows that enlarge it. Null for other
/// pictures.
PictureRef doubled(const Picture&);

/// A picture of this size that is drawn when it is first painted. Null unless stand-ins are deferred.
PictureRef deferredPicture(Picture outline, std::function<PictureRef()> draw);

/// The picture itself, or what a deferred stand-in turns into (inspection.h). Null when it cannot be drawn.
const PictureRef& withTexture(const PictureRef&);

}  // namespace engine
