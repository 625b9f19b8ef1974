// Every popup has an owner and disappears with it, so the work of its buttons may capture the owner's `this`.
#pragma once
#include "gamecore/ui/names.h"

namespace ui {

/// Runs `work` when the node is removed, alone or with an ancestor.
void whenRemoved(Node& node, std::function<void()> work);

/// Removes the popup when its owner is removed.
void closeWith(Node& owner, const Ref<>& popup);

/// The window, page or panel that a widget stands in; the widget itself if there is none. The owner for a
/// popup that should outlast the list cell that opened it.
Node& windowOf(Node& widget);

/// The owner of a popup that a controller opens. It lasts until the window stack is cleared.
Node& noWindow();

}  // namespace ui
