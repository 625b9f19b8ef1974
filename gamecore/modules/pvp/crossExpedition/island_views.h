// What the island's controller puts on the screen without a window event.
#pragma once
#include "gamecore/ui/side_panel.h"

namespace Island {

inline constexpr const char* sheet = "allPlist/yuanyangdao.plist";

enum class Voyage { toIsland = 1, home };
/// Plays the voyage and then asks the server for it.
void playAniOfEnterQuitCross(Voyage voyage);

/// The three daily goals. Null when the sheet can't be loaded.
Own<ui::SidePanel> newMissionPanel();
/// For the temple hall and the temples; it follows the player between them.
Own<ui::SidePanel> newTemplePanel();

}  // namespace Island
