// Gifts for the minutes spent online in a day.
#pragma once
#include "gamecore/config/table.h"

struct OnlineRewardRow {
  int rewardID;
  int onlineMinute;
  std::string_view rewardItem1;  // item id and count joined by |, as in the cells below; "0" none
  std::string_view rewardItem2;
  std::string_view rewardItem3;
  std::string_view rewardItem4;
  std::string_view rewardItem5;
};

namespace gameconfig {

extern const Table<&OnlineRewardRow::rewardID> onlineReward;

}  // namespace gameconfig
