// The bosses whose first killers are rewarded on a new server.
#pragma once
#include "gamecore/config/table.h"

struct NewServerFirstKillBossRow {
  int serial;  // orders the list
  int version;
  int bossID;
  int map;                   // the map that the list names
  int mapID;                 // where one is taken when there is no NPC
  int Npc_ID;                // leads to the boss; 0 none
  std::string_view reward1;  // rewards by class; "0" none
  std::string_view reward2;
  std::string_view reward3;
  std::string_view reward4;  // rewards for everybody
  int countdown;             // last server day on which the boss is closed; 0 open at once
};

namespace gameconfig {

extern const Table<&NewServerFirstKillBossRow::serial> new_server_first_kill_boss;

}  // namespace gameconfig
