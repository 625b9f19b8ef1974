// The instances that players enter for themselves: daily, material and boss maps.
#pragma once
#include "gamecore/config/lookup.h"

struct EveryDayFbVoRow {
  int mapId;
  // 1 advancement, 2 seal valley, 3 god stone, 5 personal boss, 6 for one player, 7 material, 9 month-card
  // boss, 13 family bosses, 14 privilege boss, 15 mission
  int copyType;
  std::string_view name;
  int sweepLevel;  // from here on it may be swept
  int freeNum;     // entries a day
  int max_times;
  int cdInterval;       // seconds until its boss is back
  int recoverInterval;  // seconds until an entry comes back; 0 only with the next day
  int opendays;         // server day
  int award_exp;
  std::string_view award_item;  // an item, for the mount instance a gift pack; "0" none
  int award_itemNum;
  int weituo_gold;             // price of a sweep without a month card
  int weituo_item;             // 1 finishing at once needs the privilege card
  std::string_view muti_gold;  // "2|{4,500}": twice the reward for 500 of money 4
  int muti_vip;
  int jieri_weituo_gold;  // the same prices while a celebration runs
  std::string_view jieri_muti_gold;
  int monster1;                 // the boss; 0 none
  std::string_view desc;        // rich text
  int duoren;                   // 1 for several players
  std::string_view dropShowId;  // see itemsBySex
  int commend_attack;
  int yueka_lv;  // month-card level of the boss
  int icon_id;   // "#activityPlay/<id>.png"
};

namespace gameconfig {

extern const Table<&EveryDayFbVoRow::mapId> everyDayFBVO;

template <int copyType>
inline const List<EveryDayFbVoRow> instancesOfType{
    everyDayFBVO,
    {.where = [](const EveryDayFbVoRow& row) { return row.copyType == copyType; },
     .order = ascending<&EveryDayFbVoRow::mapId>}};
inline const auto& everyDayFBVO2 = instancesOfType<1>;
inline const auto& godStoneFBVO = instancesOfType<3>;
inline const auto& personalFBVO = instancesOfType<5>;
inline const auto& cailiaoFBVO = instancesOfType<7>;
inline const auto& allEveryDayFBVO = everyDayFBVO;

}  // namespace gameconfig
