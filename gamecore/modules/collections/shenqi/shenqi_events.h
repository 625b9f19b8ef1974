// The events of artifacts. OPEN_CLOSE_SHENQISYSTEM_VIEW stands in common/common_events.h; its `type` is the
// generation, 1 or 2, and without one the window shows the generation that the player is at.
#pragma once
#include "gamecore/common/common_events.h"

/// Rows of systemOpenLevel, for GameUtil::isOpenSystem.
namespace ArtifactSystem {
inline constexpr int neigong = 46, guanWei = 51, fuwen = 60, teji = 61, achievement = 67;
inline constexpr int secondGeneration = 77;
}  // namespace ArtifactSystem

namespace EventType {
/// An artifact of either generation was activated; its id.
inline Event<int> ON_ACTIVATE_SHEN_QI{"ON_ACTIVATE_SHEN_QI"};
/// An artifact has opened this system, whose feature now works out its red point.
inline Event<int> SHEN_QI_OPENED_SYSTEM{"SHEN_QI_OPENED_SYSTEM"};
}  // namespace EventType
