// The offers that a new server runs.
#pragma once
#include "gamecore/config/table.h"

struct NewServerTehuiRow {
  int serial;
  int version;
  std::string_view agent_name;  // or "default"
  int type;                     // 1 recharge carnival, 2 fund, 3 first boss kills
  std::string_view name;        // label of the tab
};

namespace gameconfig {

extern const Table<&NewServerTehuiRow::serial> new_server_tehui;

}  // namespace gameconfig
