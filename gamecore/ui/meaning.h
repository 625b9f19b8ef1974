// What a press on a widget means to a player, by which others tell whether it still means the same.
#pragma once
#include "gamecore/ui/names.h"

namespace ui {

/// The tag of the light on a button that wants to be pressed, as long as that is free or pays off. What it
/// costs without the light is another price.
inline constexpr int attentionLight = 9898;

/// The caption, and the entry of a list or the page in which the widget stands.
engine::Meaning meaningOf(const Node& widget, std::string_view caption);

/// A press on an entry itself: a row of a list, a place in a grid, a page.
engine::Meaning meaningOfEntry(const Node& entry);

}  // namespace ui
