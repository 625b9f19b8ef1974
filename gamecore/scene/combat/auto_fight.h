// My player plays the map by itself: it picks up, gathers, attacks, and patrols while there is nobody.
//
//   Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);   // NOTIFY_AUTO_FIGHT answers
#pragma once
#include "gamecore/scene/combat/combat_events.h"

class Figure;
struct p_map_role;

namespace BattleModule {

/// Only TO_AUTO_FIGHT changes it.
inline bool isAutoFight = false;
/// It runs, or may begin: the player neither walks nor has just ended it himself.
bool mayFightByItself();

/// Ends automatic fighting and lets go of the target, which also ends a continued attack: either would take
/// over a walk that the player has asked for.
void leaveFight();

/// Waits until my player's strike is over.
void pauseAutoFight();
void resumeAutoFight();

/// Whether my PK mode lets automatic fighting attack this player.
bool mayAutoFight(const p_map_role& other);
/// Somebody to attack who is closer than seven cells. Whoever is found becomes the locked target.
Figure* checkIfTargetNearBy();

// The hints below the middle of the screen; the first hides the second.
void showAutoFightTip(bool on);
void showAutoWayTip(bool on, bool withoutFlyButton = false);

}  // namespace BattleModule

namespace SkillModule2 {

/// Walks to the next point of the map's patrol, or in the idle stages to the place that they name.
void autoSearchMonster();

}  // namespace SkillModule2
