/*
 * Fetches a picture by name and, where there is none, logs an error and paints a box with the
 * folder above the file name.
 */
#include "engine/missing_picture.h"

#include "engine/art/brush.h"
#include "gamecore/log/log.h"

namespace engine {

PictureRef pictureOrBox(std::string_view name) {
  if (name.empty()) return nullptr;
  if (PictureRef found = picture(name)) return found;
  Log::error("picture", "there is no picture {}", name);

  constexpr Color ground{60, 0, 60, 200}, edge{255, 80, 255}, white{255, 255, 255};
  const std::size_t file = name.rfind('/') + 1;  // 0 without a folder
  // The longer part sets the width, within 6 to 40 letters: "ui/button.png" splits into 3 and 10,
  // so the box is 10 * 7 + 8 = 78 wide.
  const auto longest = static_cast<float>(std::clamp<std::size_t>(std::max(file, name.size() - file), 6, 40));
  art::Brush brush({longest * 7 + 8, 36});
  brush.rect({1, 1, brush.width() - 2, 34}, 0, art::fill(ground) + art::stroke(edge, 2));
  brush.text(name.substr(0, file), {brush.width() / 2, 11}, 12, art::fill(white));
  brush.text(name.substr(file), {brush.width() / 2, 25}, 12, art::fill(white));
  return pictureOf(brush.paint().get());
}

}  // namespace engine
