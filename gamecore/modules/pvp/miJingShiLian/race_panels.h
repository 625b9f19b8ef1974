// What the races show over their maps. Each goes with its map.
#pragma once
#include "gamecore/ui/side_panel.h"

namespace RacePanels {

// These are null when their sheet can't be loaded.
Own<ui::SidePanel> newMiJingShiLianInfoView();
Own<ui::SidePanel> newBattleOfHonorInfoView();
Own<ui::SidePanel> newDominateWorldFBView();

/// Counts down to the start of a battle, at the top of the screen.
Ref<> showCountDownTimeView(std::int64_t endTime);
/// Counts down to the moment at which friends and foes change.
void showEnemyRelationshipView(int seconds = 5);

}  // namespace RacePanels
