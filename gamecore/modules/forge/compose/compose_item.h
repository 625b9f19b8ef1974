// A recipe as the synthesis window shows it. `window` owns the tips and questions that it brings up.
#pragma once
#include "gamecore/config/tables/compose.h"
#include "gamecore/ui/ui.h"

namespace ComposeItem {

/// 280 x 250, one of six on a page.
Own<Node> newCard(Node& window, const ComposeRow& recipe);
/// 420 x 460, alone and with its price.
Own<Node> newSingleRecipe(const ComposeRow& recipe);

}  // namespace ComposeItem
