// The prisoner escort: the player takes a prisoner of one of five grades from an NPC and sees him through.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/yasong.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/escort_prisoner.h"

struct YasongModel : BaseModel<YasongModel> {
  bool hasTask() const { return yasong_info.has_value(); }
  bool hasEscortsLeft() const { return basic_info && basic_info->remain_times > 0; }
  /// The prisoner who is escorted, else the one on offer; null for one that the table lacks.
  const YasongRow* prisoner() const;
  static bool isTopGrade(const YasongRow& row) { return row.level >= std::ssize(gameconfig::yasong); }
  /// The items of a successful escort; its prestige stands in the row.
  static std::vector<gameconfig::Reward> getRewards(const YasongRow& row);

  // In bound ingots.
  static int getFlushCost();
  static int getTransferCost();
  static int getDoubleCost();
  static int getDoubleVip();
  static int getTotalTime();  // seconds

  std::optional<m_escort_prisoner_info_toc> basic_info;    // the counters and the offer
  std::optional<m_escort_prisoner_info2_toc> yasong_info;  // the escort under way
  Signal<> basic_info_change, hp_change;
  Signal<int> fetched;                                       // 1 single, 2 double
  Signal<const m_escort_prisoner_pos_toc&> prisonerLocated;  // the answer to the search for him
};
