// The entries that the player has used on team bosses today, and the pause between two calls for teammates.
#pragma once
#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/timer_manager.h"

struct TeamBossModel : BaseModel<TeamBossModel> {
  std::map<int, int> usedEntries;  // by instance

  Watched<bool> inviteLocked = false;
  void lockTeamBossInviteState() {
    inviteLocked.setModel(true);
    TimerManager::addTimeOut([this] { inviteLocked.setModel(false); }, 15);
  }
};
