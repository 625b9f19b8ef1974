// From the update screen into the game.
#pragma once
#include <optional>

#include "gamecore/manager/update/version_record.h"

namespace Enter {

/// Starts what every feature stands on and opens the title screen. `headTab` is what the update server said,
/// or nothing when it was not asked. Once.
void enterGame(const std::optional<HeadTab>& headTab);

}  // namespace Enter
