// The small boxes of the equipment page. A touch beside one removes it.
#pragma once
#include "gamecore/ui/names.h"

/// Whether the divine sword and armour are hidden on the figure.
Own<Node> newRoleHideOptions();

/// What the official rank gives now, and at the next step.
Own<Node> newGuanWeiBuffTip();
/// The same of the rebirth grade.
Own<Node> newRealmBuffTip();
