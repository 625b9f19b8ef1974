// 500 moving sprites through the scene graph, against the same pictures drawn with bare SDL calls.
#include <SDL2/SDL.h>

#include "bench/figures.h"
#include "engine/canvas.h"
#include "engine/sprite.h"
#include "engine/stage.h"
#include "engine/texture.h"

namespace {

using namespace engine;

constexpr int count = 500;

// Depends on nothing but its arguments, so both ways of drawing get the same places. Sprite 2 in
// frame 10 is at x = 74 + 30 = 104 and y = 106 + 10 = 116.
Vec2 placeOf(int sprite, int frame) {
  return {static_cast<float>((sprite * 37 + frame * (1 + sprite % 3)) % 1280),
          static_cast<float>((sprite * 53 + frame) % 720)};
}

PictureRef square() {
  // The canvas must be open before a picture is made, as its renderer draws it later.
  canvas::open({.onScreen = false});
  SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, 48, 48, 32, SDL_PIXELFORMAT_ARGB8888);
  // An alpha of 0x80 is half transparent, so every sprite has to be blended.
  SDL_FillRect(pixels, nullptr, 0x80ff8040);
  PictureRef picture = pictureOf(pixels);
  SDL_FreeSurface(pixels);
  return picture;
}

void drawBare(const Picture& picture, int frame) {
  SDL_Renderer* renderer = canvas::renderer();
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  SDL_SetTextureBlendMode(picture.texture->onCard(), SDL_BLENDMODE_BLEND);
  for (int i = 0; i < count; ++i) {
    const Vec2 at = placeOf(i, frame);
    // The scene's y runs upwards from the bottom and SDL's downwards from the top. A centre at y =
    // 100 gives a top edge of 720 - 100 - 24 = 596.
    const SDL_FRect to = {at.x - 24, 720 - at.y - 24, 48, 48};
    SDL_RenderCopyF(renderer, picture.texture->onCard(), &picture.part, &to);
  }
  // SDL may gather draw calls, and flushing makes it carry them out within the measured time.
  SDL_RenderFlush(renderer);
}

}  // namespace

int main() {
  const PictureRef picture = square();
  std::vector<Ref<Sprite>> sprites;
  for (int i = 0; i < count; ++i) sprites.push_back(Stage::root().addChild(make<Sprite>(picture)));
  // Shared by both drawings: only the scene graph moves it on, and the bare one reads it.
  int frame = 0;
  const auto drawSceneGraph = [&] {
    ++frame;
    for (int i = 0; i < count; ++i) sprites[static_cast<std::size_t>(i)]->setPosition(placeOf(i, frame));
    Stage::update(1 / 60.0f);
    Stage::draw();
  };
  figures::heading("engine");
  figures::atMost("500 moving sprites, against bare SDL calls",
                  figures::ratioOf(drawSceneGraph, [&] { drawBare(*picture, frame); }), 0.3, "times");
  Stage::clear();
}
