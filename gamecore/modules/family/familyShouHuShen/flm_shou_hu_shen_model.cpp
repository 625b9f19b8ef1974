/*
 * Keeps the server's guardian records beside the sorted table rows and answers what the page, the
 * dialog and the notice ask of them. A full list replaces the records, an update merges into them,
 * and both set the challenge counters before signalling, so listeners find the new state.
 * initModel has to run once before pages are asked for.
 */
#include "gamecore/modules/family/familyShouHuShen/flm_shou_hu_shen_model.h"

#include <algorithm>

#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/sharefml_boss.h"
#include "gamecore/stores/my_role.h"

// Appends to config_, so it is meant for a single call. The pointers lead into the table, and the
// sort makes the page order independent of the table's own.
void FlmShouHuShenModel::initModel() {
  for (const SharefmlBossRow& row : gameconfig::sharefml_boss) config_.push_back(&row);
  std::ranges::sort(config_, {}, &SharefmlBossRow::fb_id);
}

void FlmShouHuShenModel::initList(const m_sharefml_boss_list_toc& reply) {
  std::tie(remainTime, allTime, recoverTime) =
      std::tie(reply.remain_times, reply.total_times, reply.recover_time);
  fbList_.clear();
  merge(reply.info_list);
  listed.emit();
}

void FlmShouHuShenModel::updateInfor(const m_sharefml_boss_update_toc& reply) {
  std::tie(remainTime, allTime, recoverTime) =
      std::tie(reply.remain_times, reply.total_times, reply.recover_time);
  merge(reply.update_list);
  updated.emit();
}

void FlmShouHuShenModel::updateInforGetRewards(const m_sharefml_boss_reward_toc& reply) {
  for (p_share_boss_info& boss : fbList_)
    if (boss.fb_id == reply.fb_id) boss.reward_status = reply.reward_status;
  updated.emit();
}

// An empty reply takes the ordinary path: it drops all records, resets the counters and emits
// listed, so that listeners follow.
void FlmShouHuShenModel::leaveFamily() { initList({}); }

// With the first boss cleared and claimed, the second open and the third locked, the loop stops at
// 2. If none qualifies it runs through and returns the last page; an empty table gives 0.
int FlmShouHuShenModel::getDefaultPageIndex() const {
  int page = 0;
  for (const SharefmlBossRow* row : config_) {
    ++page;
    const p_share_boss_info* boss = getListInforByFbId(row->fb_id);
    if (boss && (boss->status == open || (boss->status == cleared && boss->reward_status == 0))) break;
  }
  return page;
}

// The pointer leads into fbList_ and is void after the next merge or initList, so look it up again
// instead of keeping it.
const p_share_boss_info* FlmShouHuShenModel::getListInforByFbId(int fbId) const {
  const auto boss = std::ranges::find(fbList_, fbId, &p_share_boss_info::fb_id);
  return boss == fbList_.end() ? nullptr : &*boss;
}

bool FlmShouHuShenModel::isOpenByFbId(int fbId) {
  const SharefmlBossRow* row = gameconfig::sharefml_boss[fbId];
  return row && myRole.level >= row->pass_reward_level && myRole.grade >= row->pass_reward_grade;
}

// An open boss counts while challenges are left; a cleared one counts while its reward is
// unclaimed and the player meets the level and grade.
bool FlmShouHuShenModel::isNoticeByFbId(int fbId) const {
  const p_share_boss_info* boss = getListInforByFbId(fbId);
  if (!boss || !GameUtil::checkSystemOpen("shouhushen")) return false;
  if (boss->status == cleared) return boss->reward_status == 0 && isOpenByFbId(fbId);
  return boss->status == open && remainTime > 0;
}

bool FlmShouHuShenModel::isNotice() const {
  return std::ranges::any_of(fbList_, [this](const auto& boss) { return isNoticeByFbId(boss.fb_id); });
}

// Replaces records by id and drops ids that are not in the table. A replaced record moves to the
// end, so the order of fbList_ means nothing; if one message repeats an id, the last entry stays.
void FlmShouHuShenModel::merge(const std::vector<p_share_boss_info>& bosses) {
  for (const p_share_boss_info& boss : bosses) {
    if (!gameconfig::sharefml_boss[boss.fb_id]) continue;
    std::erase_if(fbList_, [&](const p_share_boss_info& stored) { return stored.fb_id == boss.fb_id; });
    fbList_.push_back(boss);
  }
}
