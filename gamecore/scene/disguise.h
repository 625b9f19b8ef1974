// Some maps disguise the players: all look alike, and nobody reads a name or a title. On other maps nothing
// changes. Of two camps, `second` is the one that my player does not belong to.
#pragma once
#include <string_view>

#include "gamecore/proto/records/map.h"

namespace SceneModule {

/// What the player is called here.
std::string_view dealPlayerName(const p_map_role& info, bool second);
void dealPlayerSkin(p_skin& skin, int category);
/// Whether titles are hidden.
bool dealHideTitle(bool second);

}  // namespace SceneModule
