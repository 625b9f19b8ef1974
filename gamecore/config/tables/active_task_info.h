// The goals of a day.
#pragma once
#include "gamecore/config/table.h"

struct ActiveTaskInfoRow {
  int id;
  int state;  // lowest rebirth grade
  int min_lv;
  std::string_view event;     // what is to be done
  int event_type;             // 70 follows the timed activities of huodong
  std::string_view event_id;  // what counts, as maps or monsters joined by |
  int total_num;
  int proceeds;              // activeness that it gives
  std::string_view operate;  // link code and argument joined by |; "0" none
  std::string_view huodong;  // activities joined by |; "0" none
  std::string_view icon;     // "#activityPlay/<icon>.png"; "-1" none
  int sort;
  std::string_view neirong;    // stands before the count
  std::string_view jiangli;    // the reward in words
  std::string_view desc;       // rich text
  std::string_view rewardsId;  // item ids joined by |
};

namespace gameconfig {

extern const Table<&ActiveTaskInfoRow::id> activeTaskInfo;

}  // namespace gameconfig
