// Items with a number of uses a day. The server keeps the numbers; to the client a row says that there is
// one.
#pragma once
#include "gamecore/config/table.h"

struct ItemUseLimitVoRow {
  int typeId;                         // the key: an item type, or an item kind
  int num0;                           // uses a day without a VIP level; 9999: as often as wanted
  gameconfig::Numbered<int, 16> num;  // by VIP level; the last is for the VIP trial
};

namespace gameconfig {

extern const Table<&ItemUseLimitVoRow::typeId> item_use_limitVO;

}  // namespace gameconfig
