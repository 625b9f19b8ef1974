// Some maps disguise the players: all look alike, and nobody reads a name or a title. On other maps nothing
// changes. There are two disguises: one for my player's camp, and one for the others.
#pragma once
#include <string_view>

#include "gamecore/proto/records/map.h"

namespace SceneModule {

/// Whether this map disguises them.
bool isMasquerade();
/// What the player, or the hero, is called here.
std::string_view dealPlayerName(const p_map_role& info);
void dealPlayerSkin(p_skin& skin, int category);
/// Whether the player's title is hidden.
bool dealHideTitle(const p_map_role& info);

}  // namespace SceneModule
