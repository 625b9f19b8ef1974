// What a press on a widget means to a player, by which others tell whether it still means the same.
#pragma once
#include "gamecore/ui/names.h"

namespace ui {

/// The caption, and the entry of a list or the page in which the widget stands.
engine::Meaning meaningOf(const Node& widget, std::string_view caption);

/// A press on an entry itself: a row of a list, a place in a grid, a page.
engine::Meaning meaningOfEntry(const Node& entry);

}  // namespace ui
