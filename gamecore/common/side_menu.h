// The upright tabs at the right edge of a great window, which lead to the other windows of its family.
#pragma once
#include "gamecore/ui/choices.h"

namespace ui {

/// Labels stand upright: "角\n色". Entries are counted from 1.
Ref<TabBar> addSideMenu(Node& window, std::vector<Text> labels, int selected,
                        std::function<bool(int entry)> redPoint = {});

}  // namespace ui
