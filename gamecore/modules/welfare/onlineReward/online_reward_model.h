// Gifts for the time spent online: items for today's minutes, bound ingots for last week's.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/online_reward.h"

class OnlineRewardModel : public BaseModel<OnlineRewardModel> {
 public:
  enum Status { notReached, claimable, claimed };

  void updateOnlineRewardData(m_online_reward_info_toc reply);
  /// Its list has one record for each row of the table: claimable, not reached, claimed.
  const m_online_reward_info_toc& info() const { return info_; }
  /// How many of today's gifts can be claimed.
  int getRewardNum() const;

  Signal<> online_reward;

 private:
  m_online_reward_info_toc info_;
};
