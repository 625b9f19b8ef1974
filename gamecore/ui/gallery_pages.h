// The pages of the gallery; each fills a node of 1120 x 540.
#pragma once
#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

namespace ui::gallery {

/// A frame with a caption, in which some widgets stand together.
Ref<> section(Node& page, const Text& caption, Rect area);
void note(const Ref<>& section, const Text& text, Vec2 place);
/// "玩家" and 3 make "玩家3".
std::string number(int index, const char* what);

void buttons(Node& page);
void texts(Node& page);
void choices(Node& page);
void lists(Node& page);
void frames(Node& page);
void progress(Node& page);
void overlays(Node& page);

}  // namespace ui::gallery
