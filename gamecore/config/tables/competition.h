// The tiers of the recharge feedback and its contests.
#pragma once
#include "gamecore/config/table.h"

struct CompetitionRow {
  int serialno;  // orders the tiers of a contest
  // 1 recharge, 3 thunder hammer, 4 suit recharge, 6 suits of the whole server, 7 suit
  int type;
  int id;                 // tier in the server's lists and claims
  std::string_view name;  // rich text
  int startday;           // first and last server day
  int endday;
  std::string_view condition;        // ingots, or the grade of the hammer
  std::string_view desc;             // rich text of the rules
  std::string_view categoryreward1;  // rewards by class: "{item id,count,bound}" joined by commas, "0" none
  std::string_view categoryreward2;
  std::string_view categoryreward3;
  std::string_view reward;  // the same for everybody
  std::string_view biaoti;  // title and text of the letter that brings the reward
  std::string_view zhengwen;
  std::string_view tuijia;  // stands before the count of worn pieces
  int zhuansheng;           // lowest rebirth grade of a piece that counts
};

namespace gameconfig {

extern const Table<&CompetitionRow::serialno> competition;

}  // namespace gameconfig
