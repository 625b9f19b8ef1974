// The line that says what a mission asks for, and the link that leads there.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"

/// Sets `missDes` and `follow_link_param` by status and model, and raises the model's guide flag. A main
/// mission lowers all flags first.
void makeMissionVO(MissionVO& mission);

/// The colours of descriptions, at their size.
namespace missionText {
Markup verb(const Markup& text);
Markup green(const Markup& text);  // names, and progress that has met its need
Markup red(const Markup& text);

/// "寻找 枫伯", or for a finished mission "回复 枫伯".
Markup seeNpc(int status, const Text& name);
}  // namespace missionText
