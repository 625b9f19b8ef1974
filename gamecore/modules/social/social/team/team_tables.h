// The pages of the team window that are tables: players to team up with, and requests that wait for an
// answer.
#pragma once
#include "gamecore/modules/social/social/team/team_page.h"

class NearByPlayerView : public TeamPage {
 public:
  explicit NearByPlayerView(InviteSource source);

 private:
  void refresh() const;
  void show(const std::vector<p_role_summary>& players);
  void fill(Node& cell, int row) const;

  InviteSource source_;
  std::vector<p_role_summary> players_;
  Ref<ui::TableView> rows_;
};

class TeamNotifyView : public TeamPage {
 public:
  TeamNotifyView();

 private:
  void fill(Node& cell, int row) const;
};
