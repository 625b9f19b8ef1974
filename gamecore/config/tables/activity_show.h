// The tabs of the showcase window, a set for every agent.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityShowRow {
  int uuid;  // orders the tabs
  std::string_view agent_name;
  int type;                   // 1 limited-time shop, 2 introduction of new gameplay
  std::string_view tab_name;  // also tells which tab a forced row opens
  int force_open;             // above 0 the window opens by itself, highest first
  std::string_view bg_name;   // "#activityShow/<bg_name>.png"
};

namespace gameconfig {

extern const Table<&ActivityShowRow::uuid> activityShowRows;

/// The tabs of one agent; readers ask with the agent name of the login.
inline const ListBy<&ActivityShowRow::agent_name> activityShow{activityShowRows,
                                                               {.order = ascending<&ActivityShowRow::uuid>}};

}  // namespace gameconfig
