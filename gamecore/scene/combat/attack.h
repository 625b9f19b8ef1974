// The one way by which my player's attacks reach the server, spaced by a cooldown common to all skills.
#pragma once
#include <optional>

#include "native/mc_astar.h"

class Element;
class Figure;
struct CombatSkill;

namespace BattleModule {

/// The common cooldown lasts 980 milliseconds less the role's attack speed.
bool isInCommonCool();

/// Aims at the target, else at the cell; a skill without a range always at my player. Within the common
/// cooldown nothing is sent, and the skill is the first that the next automatic choice tries.
void toFight(const CombatSkill& skill, const Element* target = nullptr, std::optional<MapCell> cell = {});

/// The server has confirmed a cast: the skill cools down, or the one whose cooldown it shares.
void startCoolSkill(const CombatSkill& skill);

// --- What the server names in its replies ---

/// Null when he is not on the map.
Figure* figureOf(int type, double id);
bool isOnMap(MapCell cell);
/// Moves him there out of whatever he does, unless the map has no such cell.
void putAt(Figure& figure, MapCell cell);

}  // namespace BattleModule
