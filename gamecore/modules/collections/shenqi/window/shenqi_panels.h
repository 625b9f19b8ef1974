// The two halves of an artifact's details, 560 x 560 each.
#pragma once
#include "gamecore/ui/ui.h"

/// The figures of a generation on pages that two arrows turn.
Own<Node> newShenQiLeftPanel(int generation, int sort, std::function<void(int sort)> turned);

// The right half shows one moment; the window builds it anew after each change.
Own<Node> newShenQiFragmentPanel(ui::BasePanel& window, int sort);
Own<Node> newShenQiMissionPanel(ui::BasePanel& window, int sort);
