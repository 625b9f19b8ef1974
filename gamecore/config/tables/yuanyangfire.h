// The bonfire of the cross-server island; one row, of key 1.
#pragma once
#include "gamecore/config/table.h"

struct YuanyangfireRow {
  int index;
  std::string_view totalexp;   // choices of the free jade: "{multiple,inner power,ingots}" joined by commas
  std::string_view totalexp2;  // the same of the bought jade
  int count;                   // free jades a day
  int count2;                  // uses of the bought jade a day
  int id;                      // item of the free jade
  int id2;                     // item of the bought jade
};

namespace gameconfig {

extern const Table<&YuanyangfireRow::index> yuanyangfire;

}  // namespace gameconfig
