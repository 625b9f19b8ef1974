// What the server announces.
#pragma once
#include "gamecore/config/table.h"

struct ShowOffRow {
  int id;
  int channel;                 // 0 the system's, else a chat channel
  std::string_view template_;  // texts and placeholders between bars
  int specialType;             // 1 only a tip, three times
  int mobileShowType;          // 1 top line, 2 middle line and chat, 3 chat, 4 bottom line
  int showoffX;                // 0 numbers go without an x
};

namespace gameconfig {

extern const Table<&ShowOffRow::id> showOff;

}  // namespace gameconfig
