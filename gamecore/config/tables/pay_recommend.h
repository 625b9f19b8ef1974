// Recommended packs, of which the server runs one at a time.
#pragma once
#include "gamecore/config/table.h"

struct PayRecommendRow {
  int serial;                                                    // the key
  int needPay;                                                   // yuan
  int activity_duration;                                         // seconds
  std::string_view reward;                                       // {item,count,bound}, joined by ","
  std::string_view warriorReward, magicianReward, taoismReward;  // for classes 1, 2 and 3, shown first
  std::string_view itemDescPic;                                  // corner picture of every shown item
  std::string_view itemDescPic2;                                 // effect over every shown item
};

namespace gameconfig {

extern const Table<&PayRecommendRow::serial> payRecommend;

}  // namespace gameconfig
