// The daily ceremonies of a new server, each for one growth system.
#pragma once
#include "gamecore/config/lookup.h"

struct OpenCeremonyRow {
  int id;                            // the server names the day's reward by it
  std::string_view agent;            // or "default" for every agent without rows of its own
  int type;                          // 1 light wings, 2 mount, 3 strange fire
  int startDay;                      // server day
  int condition;                     // the grade to reach
  int gold;                          // ingots of a late claim
  std::string_view categoryReward1;  // rewards by class; "0" none
  std::string_view categoryReward2;
  std::string_view categoryReward3;
  std::string_view reward;  // rewards for everybody
  // titles "#openServerAthletics/<name>.png" by class; two joined by | are for men and women
  std::string_view categoryReward_name1;
  std::string_view categoryReward_name2;
  std::string_view categoryReward_name3;
  double scale;                 // of the model on the day's box
  int offsetY;                  // height of that model
  std::string_view ziwawa_pos;  // place of the large preview, x and y joined by |
  double ziwawa_scale;
  // hero marks: place in the list and mark joined by |, pairs joined by commas; "0" none
  std::string_view jiaobiao;
};

namespace gameconfig {

extern const Table<&OpenCeremonyRow::id> open_ceremony;

inline const RowBy<&OpenCeremonyRow::agent, &OpenCeremonyRow::type, &OpenCeremonyRow::startDay> ceremonies{
    open_ceremony};

}  // namespace gameconfig
