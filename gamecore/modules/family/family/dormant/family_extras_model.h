// What the family's dormant windows show: join conditions, the shop, the sacrifice and the missions.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/family_consume.h"
#include "gamecore/proto/family_mission.h"
#include "gamecore/proto/fmlshop.h"
#include "gamecore/proto/provisional/family.h"

struct FamilyExtrasModel : BaseModel<FamilyExtrasModel> {
  /// The `status` of a mission or of a title's reward.
  enum Reward { notYet = 0, ready, taken };

  Watched<m_family_join_setting_toc> joinConditions;
  Watched<m_fmlshop_list_toc> shop;
  Watched<m_family_consume_info_toc> sacrifice;
  Watched<m_family_mission_info_toc> missions;
  Watched<m_family_job_reward_info_toc> jobRewards;
};
