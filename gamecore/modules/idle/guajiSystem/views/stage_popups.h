// What appears around a stage's challenge.
#pragma once
#include "gamecore/ui/ui.h"

/// The attack tip, on the window stack.
inline constexpr std::string_view kCheckpointTipName = "CheckpointTipView";

/// At the left edge during the challenge.
Ref<> showBossTaskPanel();
void showStageTitle(int stage);
/// Compares the stage's yield with that of the one before, and flies away.
void showRewardSpeedUp(int stage);
