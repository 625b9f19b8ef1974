// What the cross-server battles show over their maps. Each goes with its map.
#pragma once
#include "gamecore/ui/side_panel.h"

namespace CrossPanels {

// These are null when their sheet can't be loaded.
Own<ui::SidePanel> newArenaPanel();
Own<ui::SidePanel> newChestPanel();

/// Large digits in the middle of the screen, which count from `first` down to `last`, a second each.
Ref<> showFightCountDown(std::int64_t first, int last, std::function<void()> done = {});

}  // namespace CrossPanels
