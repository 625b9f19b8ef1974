// The stages of the gods war, ten in a chapter.
#pragma once
#include "gamecore/config/lookup.h"

struct GodswarRow {
  int mapId;               // the instance of the stage
  int typeID;              // chapter, from 1
  std::string_view name1;  // of the chapter
  int orderid;             // place in the chapter, from 1
  std::string_view ordername;
  int openLevel;        // character level that opens the stage
  bool isShowLeaveBtn;  // the end of its boss offers to leave
};

namespace gameconfig {

extern const Table<&GodswarRow::mapId> godswar;

inline const ListBy<&GodswarRow::typeID> godswarChapters{godswar, {.order = ascending<&GodswarRow::orderid>}};

}  // namespace gameconfig
