// Items with a number of uses a day. The server keeps the numbers; a row says that there is one.
#pragma once
#include "gamecore/config/table.h"

struct ItemUseLimitVoRow {
  int typeId;  // the key: an item type, or an item kind
};

namespace gameconfig {

extern const Table<&ItemUseLimitVoRow::typeId> item_use_limitVO;

}  // namespace gameconfig
