// A fight that goes on by itself would take over a walk that the player has asked for.
#pragma once
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/scene_events.h"

/// Ends automatic fighting and lets go of the target, which also ends a continued attack.
inline void leaveFight() {
  if (BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_SELECT, nullptr);
}
