// The tiers of the privilege card.
#pragma once
#include "gamecore/config/lookup.h"

struct YuekaVipRow {
  int typeId;  // the key: the item that grants it
  std::string_view cardName;
  int level;               // 1 to 4, the last a trial of the third
  int price, price_renew;  // ingots
  double time;             // days
  int star_mission_buy_times;
  int recycle_extra_exp_rate;       // per cent
  int drop_protected_rate;          // ten-thousandths
  int daily_free_tetch;             // experience a day
  int item_typeId, item_fetch_num;  // an item a day
  std::string_view desc;            // rich text
};

namespace gameconfig {

extern const Table<&YuekaVipRow::typeId> yueka_vip;

inline const ListBy<&YuekaVipRow::level> cardsOfTier{yueka_vip};

}  // namespace gameconfig
