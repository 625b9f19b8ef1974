// The three daily missions, which the server keeps apart from the ordinary ones.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/daily_mission.h"

struct DailyFBModel : BaseModel<DailyFBModel> {
  // A record's id is 0 until the server has sent it.
  const p_daily_mission& getDailyStarMission() const { return starMission; }
  const p_daily_mission& getDailyXuanShangMission() const { return xuanShangMission; }
  const p_daily_mission& getDailyWakuangMission() const { return wakuangMission; }

  p_daily_mission starMission;       // demon slaying, group 11
  p_daily_mission xuanShangMission;  // the bounty, group 12
  p_daily_mission wakuangMission;    // mining, group 13
};
