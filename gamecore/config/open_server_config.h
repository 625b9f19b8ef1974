// The tables of a new server's events hold several versions side by side. The game server names the one that
// counts, and what it selects is kept here; until then everything is empty.
#pragma once
#include <map>
#include <optional>

#include "gamecore/config/tables/new_server_first_kill_boss.h"
#include "gamecore/config/tables/new_server_tehui.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/recharge_carnival.h"

namespace gameconfig {

struct OpenServerGroup {
  std::vector<const OpenServerActivityRow*> rows;
  int startDay = 0, endDay = 0;  // of the earliest and the latest row

  /// The server numbers the tiers of a group through; minus this, an id is the place among the tiers that run
  /// on the day. Nothing when none runs.
  std::optional<int> startId(int day) const;
};

struct OpenServerConfig {
  std::map<int, OpenServerGroup> openServerAct;  // by type; the advancement races are one group, 2
  std::vector<const RechargeCarnivalRow*> recharge_carnival2;
  std::map<int, const NewServerTehuiRow*> new_server_tehui2;  // by type
  std::vector<const NewServerFirstKillBossRow*> new_server_first_kill_boss2;
};

const OpenServerConfig& openServerConfig();
void reloadOpenServerConfig(int version, std::string_view agentName);

}  // namespace gameconfig
