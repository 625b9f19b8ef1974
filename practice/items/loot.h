// What dead monsters leave on the ground. By itself it also pays what the ways to items (`huoqutujing`)
// promise for activities, material instances and layers of the tower.
#pragma once
#include "practice/world.h"

namespace practice {

/// Lays something down for the player; nobody else sees it.
void dropFor(Map& map, Player& owner, p_map_dropthing thing, MapCell where);
/// The things of a drop cell (see itemsBySex) that are made for the role (0) or one of its heroes.
std::vector<int> dropsFor(Player&, std::string_view drops, int heroSeq = 0);
/// Money and what `monsterVO`, or else the farming map, lists for it. A boss leaves a piece of equipment for
/// certain, one more for a hero, and something that the table of ways (`huoqutujing`) promises for its kind;
/// a world boss, to everybody who has fought it.
void dropLoot(Map&, const Monster&, Player& killer);

}  // namespace practice
