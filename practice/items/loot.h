// What dead monsters leave on the ground.
#pragma once
#include "practice/world.h"

namespace practice {

/// Lays something down for the killer and those of his team who are there; nobody else sees it.
void dropFor(Map& map, Player& killer, p_map_dropthing thing, MapCell where);
/// Money and one of the things that `monsterVO` lists for it. A boss leaves them for certain, and with them
/// something that the table of ways (`huoqutujing`) promises for its kind.
void dropLoot(Map&, const Monster&, Player& killer);

}  // namespace practice
