// The daily instances in the activity list.
#pragma once
#include "gamecore/config/lookup.h"

struct EveryDayFbInfoRow {
  int mapid;
  int id;        // place in the list
  int opendays;  // server day
};

namespace gameconfig {

extern const Table<&EveryDayFbInfoRow::mapid> everyDayFBInfo;

inline const List<EveryDayFbInfoRow> everyDayFBInfo2{everyDayFBInfo,
                                                     {.order = ascending<&EveryDayFbInfoRow::mapid>}};

}  // namespace gameconfig
