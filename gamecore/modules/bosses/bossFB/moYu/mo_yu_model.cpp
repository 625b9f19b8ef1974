/*
 * Keeps the server's word on each shared boss by its id, with the player's challenge counts, and
 * answers what can be fought or claimed. A full list replaces everything, while an update or a
 * claim changes single entries. Each of them finishes its changes before it emits, because the
 * listeners read the store at once.
 */
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"

#include <algorithm>

#include "gamecore/common/system_open.h"
#include "gamecore/stores/my_role.h"

// The map is cleared first, so a boss that is absent from the new list falls back to locked.
void MoYuModel::initList(const m_sharesrv_boss_list_toc& list) {
  remainTime = list.remain_times;
  recoverTime = list.recover_time;
  fbList_.clear();
  for (const p_share_boss_info& boss : list.info_list) fbList_[boss.fb_id] = boss;
  listed.emit();
}

// Only the bosses named here are overwritten; the others keep their state.
void MoYuModel::updateInfor(const m_sharesrv_boss_update_toc& update) {
  remainTime = update.remain_times;
  recoverTime = update.recover_time;
  for (const p_share_boss_info& boss : update.update_list) fbList_[boss.fb_id] = boss;
  updated.emit();
}

// A reply for a boss that is not held adds no entry, but the signal is still sent.
void MoYuModel::updateInforGetRewards(const m_sharesrv_boss_reward_toc& reply) {
  if (const auto known = fbList_.find(reply.fb_id); known != fbList_.end())
    known->second.reward_status = reply.reward_status;
  updated.emit();
}

// Built and sorted on the first call, then shared. Views count places from 1 in this order.
const std::vector<const SharesrvBossRow*>& MoYuModel::getConfig() {
  static const auto rows = [] {
    std::vector<const SharesrvBossRow*> all;
    for (const SharesrvBossRow& row : gameconfig::sharesrv_boss) all.push_back(&row);
    std::ranges::sort(all, {}, &SharesrvBossRow::fb_id);
    return all;
  }();
  return rows;
}

const p_share_boss_info& MoYuModel::getListInforByFbId(int fbId) const {
  static const p_share_boss_info none;
  const auto known = fbList_.find(fbId);
  return known == fbList_.end() ? none : known->second;
}

// Cleared and claimed, cleared and unclaimed, challenged: the answer is 2. With nothing to do it
// is the number of rows, and 0 if there are none.
int MoYuModel::getDefaultPageIndex() const {
  int page = 0;
  for (const SharesrvBossRow* row : getConfig()) {
    ++page;
    const p_share_boss_info& boss = getListInforByFbId(row->fb_id);
    if (boss.status == challenged || (boss.status == cleared && boss.reward_status == 0)) break;
  }
  return page;
}

bool MoYuModel::isOpenByFbId(int fbId) {
  const SharesrvBossRow* row = gameconfig::sharesrv_boss[fbId];
  return row && myRole.level >= row->pass_reward_level && myRole.grade >= row->pass_reward_grade;
}

// A cleared boss counts until its reward is claimed, provided the player may claim it; challenges
// left matter only for the one being fought.
bool MoYuModel::isNoticeByFbId(int fbId) const {
  const p_share_boss_info& boss = getListInforByFbId(fbId);
  if (boss.status == cleared) return boss.reward_status == 0 && isOpenByFbId(fbId);
  return boss.status == challenged && remainTime > 0;
}

bool MoYuModel::isNotice() const {
  return GameUtil::hasOpenLevel(system) &&
         std::ranges::any_of(fbList_, [this](const auto& boss) { return isNoticeByFbId(boss.first); });
}
