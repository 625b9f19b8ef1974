// The three daily missions, which the server keeps apart from the ordinary ones, and the red points of the
// daily panel.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/daily_mission.h"

namespace DailyStatus {
enum : int { waiting = 1, running, reached };
}

struct DailyFBModel : BaseModel<DailyFBModel> {
  /// The column group_id of daily_mission.
  enum Group { star = 11, bounty, mining };
  static constexpr int starNpc = 85100777, bountyNpc = 10000110, miningNpc = 10000111, materialNpc = 10000231;

  // A record's id is 0 until the server has sent it. A stored one has its two counts: current and needed.
  const p_daily_mission& getDailyStarMission() const { return starMission; }
  const p_daily_mission& getDailyXuanShangMission() const { return xuanShangMission; }
  const p_daily_mission& getDailyWakuangMission() const { return wakuangMission; }

  /// The place of this mission's kind; null for an id of no kind.
  p_daily_mission* recordOf(int missionId);
  /// False: it is of no kind.
  bool store(const p_daily_mission& record);

  // The red points of the tabs. The first three also tell the list of hints.
  bool getCaiLiaoFBNotice() const;
  bool getFengShenGuoNotice() const;
  bool getZhanYaoFuMoNotice() const;
  bool getXuanShangBianYiNotice() const;
  bool getWaKuangNotice() const;
  /// Any of them; asked in this order until one holds.
  bool isNotice() const;

  static bool isInFengMoGuMap();  // the guard dungeon
  static bool isInCaiLiaoMap();   // a material instance

  p_daily_mission starMission;       // demon slaying
  p_daily_mission xuanShangMission;  // the bounty
  p_daily_mission wakuangMission;    // mining
  int agreedMission = 0;  // the server has agreed to it, and its record has yet to say that it runs
};
