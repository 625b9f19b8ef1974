// What a page says while there is nothing to show, so that it does not look broken.
#pragma once
#include "gamecore/ui/table_view.h"
#include "gamecore/ui/text.h"

namespace ui {

/// Hides what says that something is not there, until the server has answered what has been asked so far.
void showOnceAnswered(Node& claim);

/// Shows the hint in the middle of the list if that is empty, and takes it away if not. For after
/// `flushView`. It waits for the answers too.
void hintIfEmpty(TableView& list, const Text& hint);

}  // namespace ui
