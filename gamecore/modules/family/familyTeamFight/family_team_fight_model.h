// The demon hunt: a team's daily mission to find monsters and kill each in an instance.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/provisional/family.h"

struct FamilyTeamFightModel : BaseModel<FamilyTeamFightModel> {
  m_family_zhumo_mission_toc family_zhumo_mission;  // the last reply
  bool isOnTask() const { return family_zhumo_mission.succ; }
};
