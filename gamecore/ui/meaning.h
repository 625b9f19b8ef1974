// What a press on a widget means to a player, by which the engine tells whether it still means the same.
#pragma once
#include "gamecore/ui/names.h"

namespace ui {

/// The caption without what counts seconds, and the entry of a list or the page in which the widget stands.
engine::Meaning meaningOf(const Node& widget, std::string_view caption);

/// A press on an entry itself. The node is a row of a list, or a place in a grid.
engine::Meaning meaningOfEntry(const Node& entry);

/// The texts and pictures by which a player tells an entry from others.
engine::Meaning::Entry lookOf(const Node& entry);

}  // namespace ui
