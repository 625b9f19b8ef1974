// The tiers of the growth competitions of a new server.
#pragma once
#include "gamecore/config/table.h"

struct OpenCompetitionRow {
  int id;                         // the server lists the running tiers by it
  int type;                       // the growth system, 1 to 10
  int icon;                       // "#mainui/jingji<icon>.png"
  std::string_view activityName;  // label of the tab
  int startDay;                   // the server day on which it runs
  int showType;                   // of show_picture, as in openServerActivity
  std::string_view show_picture;
  std::string_view Name;             // the target as listed
  int condition;                     // grade * 10 + star
  std::string_view categoryReward1;  // rewards by class; "0" none
  std::string_view categoryReward2;
  std::string_view categoryReward3;
  std::string_view reward;    // rewards for everybody
  std::string_view desc;      // the rules above the list
  std::string_view jiaobiao;  // hero marks as in open_ceremony
};

namespace gameconfig {

extern const Table<&OpenCompetitionRow::id> openCompetition;

}  // namespace gameconfig
