// The two pages of the team window that show players as cards: the own team, and the leaders of teams nearby.
#pragma once
#include "gamecore/modules/social/social/team/team_page.h"

class MyTeamView : public TeamPage {
 public:
  MyTeamView();

 private:
  void refresh();
  void touchMember(int index);

  Ref<ui::TableView> cards_;
  Ref<Label> count_;
  Ref<ui::Button> leaveOrCreate_, disband_;
};

class NearByTeamView : public TeamPage {
 public:
  NearByTeamView();

 private:
  void join();

  Ref<ui::TableView> cards_;
};
