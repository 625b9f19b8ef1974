/*
 * Holds the player's ladder state and the weekly rankings as the replies deliver them, and looks
 * up settings and rewards in the config tables. Updates of the state store first and then call
 * announce, which tells the listeners and refreshes the red notices. Rankings don't pass through
 * announce: setRankData sorts them and files them by week.
 */
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/mirror_race_etc.h"
#include "gamecore/config/tables/mirror_race_rank_reward.h"
#include "gamecore/config/tables/mirror_race_rank_reward2.h"
#include "gamecore/manager/dispatcher.h"

int WangZheFightModel::setting(std::string_view key) {
  return gameconfig::settingNumber(gameconfig::mirror_race_etc, key);
}

std::vector<gameconfig::Reward> WangZheFightModel::getDuanWeiRewards(int tier) {
  const auto* row = gameconfig::mirror_race_rank_reward[tier];
  return GameUtil::parseReward(row ? row->items : "");
}

std::vector<gameconfig::Reward> WangZheFightModel::getZhiZunDuanWeiRewards(int place) {
  const auto* row = gameconfig::mirror_race_rank_reward2[place];
  return GameUtil::parseReward(row ? row->items : "");
}

void WangZheFightModel::updateWangZheFightData(const m_mirror_race_info_toc& state) {
  infor_ = state;
  announce();
}

void WangZheFightModel::updateTimes(const m_mirror_race_buy_times_toc& bought) {
  // A purchase may be answered before the state has arrived. Tier and grade then start at 1, as
  // both are counted from there.
  if (!infor_) infor_ = {.level = 1, .segment_level = 1};
  infor_->times = bought.times;
  infor_->buy_times = bought.buy_times;
  announce();
}

void WangZheFightModel::setRankData(m_mirror_race_rank_info_toc reply) {
  // Sorted before it is stored, which getZhiZunList relies on. Entries of equal rank keep the
  // order they came in.
  std::ranges::stable_sort(reply.rank_list, {}, &p_mirror_race_rank::rank);
  if (reply.type == thisWeek) nowRankData.setModel(reply);
  if (reply.type == lastWeek) pastRankData = std::move(reply.rank_list);
}

WangZheFightModel::Ranking WangZheFightModel::getZhiZunList() const {
  Ranking best;
  for (const p_mirror_race_rank& entry : nowRankData->rank_list) {
    // The list runs by rank, so the first five entries of the top tier are also its best five.
    if (entry.level >= topTier && best.size() < 5) best.push_back(entry);
  }
  return best;
}

void WangZheFightModel::announce() {
  stateChanged.emit();
  // isNotice is asked here, after the caller has changed infor_, so the red mark matches the new
  // state.
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {25, isNotice()});
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "jingji");
}
