// Pictures in files. Patches and packages bring them, so nothing is taken on trust.
#pragma once
#include <filesystem>

#include "engine/art/art.h"

namespace engine {

inline constexpr int largestSide = 4096;  // of a texture; larger ones are refused on some phones

/// The pixels of a PNG or JPEG file, null when it holds none or more than a texture can. SDL's error then
/// says why. May run off the main thread.
art::Surface readImage(const std::filesystem::path&);

}  // namespace engine
