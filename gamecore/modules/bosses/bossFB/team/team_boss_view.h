// The page of the team bosses, the window of one instance's teams, and their two popups.
#pragma once
#include "gamecore/config/tables/team_boss.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_events.h"
#include "gamecore/modules/bosses/boss_widgets.h"

/// Lists the teams of an instance, or is the waiting room of the player's own.
class TeamBossSubView : public ui::BasePanel {
 public:
  /// With `joinTeamId` it tries to join that team as soon as the list is there.
  explicit TeamBossSubView(int fbId, int joinTeamId = 0);

 private:
  void hear(const m_team_boss_info_toc& info);
  void changeMember(int change, const p_team_role_info& member);
  void showInstance(int fbId);

  void buildList();
  void showTeams();
  void fillTeam(Node& cell, const p_team_info& team);
  void join(const p_team_info& team);

  void buildRoom();
  void showMembers();
  void fillMember(Node& cell, const p_team_role_info& member);
  void operate(int op) const;

  const TeamBossRow* instance_ = nullptr;
  int joinTeamId_;
  std::vector<p_team_info> teams_, shownTeams_;
  std::optional<p_team_info> ownTeam_;
  bool onlyJoinable_ = false;

  ui::Form form_{*this, "TeamBossSubView"};
  Ref<> content_, noTeams_, passwordPopup_;
  Ref<ui::TableView> teamList_, memberList_;
  Ref<ui::Button> readyBtn_;
};

/// `index` chooses an instance; with a team's id as `type` the page goes on to join that team.
class TeamBossView : public BossHallPage {
 public:
  static constexpr const char* title = "组队BOSS";
  explicit TeamBossView(const OpenClose& how);

 private:
  void fillCard(Node& cell, const TeamBossRow& row) const;
  void entriesArrived();
  void openTeamWindow(int joinTeamId = 0);
  void listTeams(int joinTeamId = 0);

  int selected_ = 1, linkedTeam_;
  bool hasData_ = false;
  Ref<ui::TableView> cards_;
  Ref<> teamWindow_, createPopup_;
};

Ref<> showTeamBossCreateView(Node& owner, const TeamBossRow& instance);
Ref<> showTeamBossInputView(Node& owner, const TeamBossRow& instance, int teamId);
