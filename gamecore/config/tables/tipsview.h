// What to say to players who lack a VIP level or a month card.
#pragma once
#include "gamecore/config/lookup.h"

struct TipsviewRow {
  int ID;
  int type;                // 1 maps, 2 upgrades, 3 finishing at once, 4 double rewards
  int type_id;             // a map or one of several features
  std::string_view title;  // rich text
  std::string_view desc;
  std::string_view btnStr;
  int link;  // where the button leads
};

namespace gameconfig {

extern const Table<&TipsviewRow::ID> tipsview;

inline const RowBy<&TipsviewRow::type, &TipsviewRow::type_id> vipTips{tipsview};

}  // namespace gameconfig
