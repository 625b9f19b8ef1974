// The switches of the main screen's icons. Each feature turns its own on and off.
#pragma once
#include "gamecore/proto/icon_ids.h"
#include "practice/player.h"

namespace practice {

/// `iconId` is of ActIconConstant. The switch is saved, and a change is sent to the client.
void switchIcon(Player&, int iconId, bool on);
bool isIconOn(Character&, int iconId);

}  // namespace practice
