/*
 * Turns the server's reply into one record for each row of the reward table, sorted for display,
 * and counts the claimable ones.
 */
#include "gamecore/modules/welfare/onlineReward/online_reward_model.h"

#include "gamecore/config/tables/online_reward.h"

void OnlineRewardModel::updateOnlineRewardData(m_online_reward_info_toc reply) {
  std::vector<p_online_reward> rows;
  for (const OnlineRewardRow& row : gameconfig::onlineReward) {
    const auto told = std::ranges::find(reply.daily_list, row.rewardID, &p_online_reward::reward_id);
    // A gift that the reply leaves out counts as not reached.
    rows.push_back(told == reply.daily_list.end() ? p_online_reward{row.rewardID, notReached} : *told);
  }
  // The rank of the status comes first, then the id: gifts 1 claimed, 2 not reached and 3
  // claimable come out as 3, 2, 1.
  std::ranges::sort(rows, {}, [](const p_online_reward& row) {
    return std::pair(row.status == claimable ? 0 : row.status == claimed ? 2 : 1, row.reward_id);
  });
  // The reply is moved only after the rows were copied out of its list, and the signal comes last,
  // so listeners see the finished state.
  info_ = std::move(reply);
  info_.daily_list = std::move(rows);
  info_.daily_time = std::max(0, info_.daily_time);
  online_reward.emit();
}

int OnlineRewardModel::getRewardNum() const {
  return static_cast<int>(std::ranges::count(info_.daily_list, claimable, &p_online_reward::status));
}
