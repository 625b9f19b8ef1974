// The pop-up of actions on another player. It offers what fits the relation between the two when it opens.
// Features open it with OPEN_CLOSE_MY_TEAM_TIPS.
#pragma once
#include "gamecore/modules/social/social/menus/player_actions.h"

class MyTeamTips : public PlayerActionPanel {
 public:
  explicit MyTeamTips(const PlayerMenuSubject& subject);
  explicit MyTeamTips(const OpenClose& how) : MyTeamTips(*how.get<PlayerMenuSubject>()) {}
};
