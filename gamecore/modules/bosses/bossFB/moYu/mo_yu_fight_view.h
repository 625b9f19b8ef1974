// The popup of one shared boss: its health, who has hurt it most, and the buttons to fight, sweep and claim.
#pragma once
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"
#include "gamecore/ui/base_layer.h"

/// The boss's picture with its state, 187 x 470, as the tab and the popup show it. It follows the store.
Own<Node> newMoYuBossCard(const SharesrvBossRow& boss);

/// It follows the store.
Ref<> showMoYuFightView(Node& owner, const SharesrvBossRow& boss);
