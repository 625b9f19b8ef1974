// The pages of the competition window.
#pragma once
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_model.h"
#include "gamecore/modules/opening/opening_widgets.h"

namespace AthleticsPages {

Own<Node> newSystemAthleticsView();
Own<Node> newOpenSkillActView();
Own<Node> newAthleticsView();
Own<Node> newOpenShopView();
Own<Node> newAccRechargeView();

/// For buttons that lead to another window.
inline void closeWindow() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, {.tag = OpenClose::close});
}

}  // namespace AthleticsPages
