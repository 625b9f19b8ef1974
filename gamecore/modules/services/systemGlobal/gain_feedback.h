// What the player sees and hears when money, experience, health, level or grade change.
#pragma once
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/stores/role_events.h"

namespace GainFeedback {

void expChanged(const ExpChange& change);
void moneyChanged(TipsConstant::Kind kind, const AttributeChange& change);
void prestigeChanged(const AttributeChange& change);
void cultivationChanged(const AttributeChange& change);
void soulChanged(const AttributeChange& change);
void healthChanged(const AttributeChange& change);

void levelChanged(const LevelChange& change);
void gradeChanged(const AttributeChange& change);

}  // namespace GainFeedback
