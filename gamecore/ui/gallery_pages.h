// The pages of the gallery; each fills a node of 1120 x 540.
#pragma once
#include "gamecore/ui/names.h"

namespace ui::gallery {

void buttons(Node& page);
void texts(Node& page);
void choices(Node& page);
void lists(Node& page);
void frames(Node& page);
void progress(Node& page);
void overlays(Node& page);

}  // namespace ui::gallery
