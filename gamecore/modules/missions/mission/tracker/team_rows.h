// The tracker's second tab: the members of the player's team, and what can be done about them.
#pragma once
#include "gamecore/modules/missions/mission/tracker/tracker_menu.h"
#include "gamecore/proto/team.h"

class TeamRows : public Node {
 public:
  TeamRows();

 private:
  void showTeamList();
  void showTeamBtnTips(const p_team_role& member, int rowIndex);

  Ref<> list_, menu_;
};
