// The tabs of the open-server window.
#pragma once
#include "gamecore/config/table.h"

struct OpenServerActivityTypeRow {
  int id;
  int version;
  int type;                // kind of event, GameConstants::openServerType
  int index;               // place of the tab, rising
  std::string_view daili;  // agent, or "default"
  std::string_view name;
  int startDay;  // first and last server day
  int endDay;
  int isShowAD;           // 1 with a banner above the page
  std::string_view desc;  // rich text of the banner
};

namespace gameconfig {

extern const Table<&OpenServerActivityTypeRow::id> openServerActivityType;

}  // namespace gameconfig
