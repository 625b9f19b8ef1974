// The service for VIP players, by agent.
#pragma once
#include "gamecore/config/lookup.h"

struct SuperVipAgentServiceRow {
  std::string_view agent;  // the key
  int id;
  int need_gold;                                     // ingots recharged in all from which it is shown
  int super_vip_level;                               // or the VIP level
  gameconfig::Numbered<std::string_view, 3> reward;  // by class
  std::string_view ActCode;                          // picture of the page
};

namespace gameconfig {

extern const Table<&SuperVipAgentServiceRow::agent> superVip_agent_service;

inline const RowBy<&SuperVipAgentServiceRow::id> superVip_agent_service2{superVip_agent_service};

}  // namespace gameconfig
