// A picture that nobody has drawn or described must not go unnoticed.
#pragma once
#include "engine/picture.h"

namespace engine {

/// The picture; or, with an error in the log, a box that shows the name. Null only for an empty name.
PictureRef pictureOrBox(std::string_view name);

}  // namespace engine
