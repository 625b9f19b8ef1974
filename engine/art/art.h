// Stand-in pictures: what ships without art is drawn here, from the descriptions in data/art, in one skin.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/types.h"

struct SDL_Surface;

namespace engine::art {

/// One line of data/art: a name (or a pattern of names), what to draw, how large, and the words that the kind
/// understands, such as a colour or a symbol.
struct Description {
  std::string kind;
  Size size;
  Rect insets;
  std::vector<std::string> words;

  bool has(std::string_view word) const;
  /// The text behind "key=", or nothing.
  std::string_view value(std::string_view key) const;
};

/// Null for a picture that nobody described; it does not exist. Any thread may ask.
const Description* describe(std::string_view name);

struct FreeSurface {
  void operator()(SDL_Surface*) const;
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

/// With `zoom` pixels to a point.
Surface draw(std::string_view name, const Description&, float zoom = 1);

}  // namespace engine::art
