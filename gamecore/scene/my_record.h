// My own character as the map shows it, which is also what the windows tell of it; and what hangs on it, such
// as the colours in which the others' names are written.
#pragma once
#include <map>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/scene/element_ref.h"

namespace EventType {
inline Event<const std::vector<int>&> MY_BUFFS_REMOVED{"MY_BUFFS_REMOVED"};  // their ids
}

namespace SceneModule {

/// Takes over what the map says and tells who needs to know.
void updateMyInfo(const p_map_role& info);
/// The same for single values.
void updateMyTeam(int teamId);
void updateMyPkMode(std::uint8_t mode);

/// My health is another one after a blow or a heal. Listeners get the values of a loss alone: the number of a
/// rise has been shown already.
void tellHealth(int now, int before);

/// Of my player and everybody else, after my PK mode, my team or my camp has changed.
void updatePlayerNameColor();
/// The same when PK points have made a name yellow or red, or no longer do.
void updatePkColor(int before, int now);

/// The first three of a battle carry their place over their heads.
void showRankIcon(const std::map<ElementId, int>& places);
void hideRankIcon();

}  // namespace SceneModule
