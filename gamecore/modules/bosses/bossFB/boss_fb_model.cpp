/*
 * Holds the lists of field, mutant and ancient bosses and derives the hall's hints from them. The
 * controller fills the lists from server messages and then calls updateTipNum(), which passes the
 * hints on. The field and mutant lists are put in order after each change, and the mutants' hint
 * relies on that order. Changes to these two are signalled to listeners; ancient bosses are stored
 * without a signal.
 */
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_model.h"
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"
#include "gamecore/modules/bosses/bossFB/personal_boss_model.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"
#include "gamecore/stores/my_role.h"

namespace {

void sortMutants(std::vector<p_vary_boss>& mutants) {
  // Living mutants come first, by type, then the others by time, smallest first. Living types 5
  // and 3 with dead ones at times 900 and 400 give 3, 5, 400, 900.
  std::ranges::stable_sort(mutants, {}, [](const p_vary_boss& boss) {
    const bool lives = boss.state == BossFBModel::alive;
    return std::pair(!lives, lives ? boss.typeid_ : boss.time);
  });
}

void tidyGroups(std::vector<p_yewai_boss>& groups) {
  std::erase_if(groups, [](const p_yewai_boss& group) { return group.boss_list.empty(); });
  std::ranges::sort(groups, {}, &p_yewai_boss::group_id);
}

}  // namespace

// The signals go out last, so a listener to either sees all three lists already renewed.
void BossFBModel::initYeWaiBossInfor(std::vector<p_yewai_boss> field, std::vector<p_vary_boss> mutants,
                                     const std::vector<p_ancient_boss>& ancients) {
  curBossList_ = std::move(field);
  tidyGroups(curBossList_);
  varyBossList_ = std::move(mutants);
  sortMutants(varyBossList_);
  ancientBossList_.clear();
  for (const p_ancient_boss& boss : ancients) ancientBossList_[boss.typeid_] = boss;
  curBossListChanged.emit();
  varyBossListChanged.emit();
}

void BossFBModel::updateYeWaiBossInfor(const p_yewai_boss& group) {
  // The group is taken out and put in anew, which also covers one not known so far. A group that
  // arrives with no bosses is removed again by tidyGroups().
  std::erase_if(curBossList_, [&](const p_yewai_boss& known) { return known.group_id == group.group_id; });
  curBossList_.push_back(group);
  tidyGroups(curBossList_);
  curBossListChanged.emit();
}

// Built at the first call and kept from then on. The entries point into the config table, which
// therefore has to stay in place. Rows marked as mission instances are left out.
const std::vector<const YewaiBossVoRow*>& BossFBModel::getAllBossList() {
  static const auto rows = [] {
    std::vector<const YewaiBossVoRow*> found;
    for (const YewaiBossVoRow& row : gameconfig::yewaiBossVO)
      if (row.ismission_fb == 0) found.push_back(&row);
    std::ranges::sort(found, {}, &YewaiBossVoRow::group_id);
    return found;
  }();
  return rows;
}

void BossFBModel::updateVaryBossInfor(const p_vary_boss& boss) {
  const auto known = std::ranges::find(varyBossList_, boss.typeid_, &p_vary_boss::typeid_);
  // A mutant not in the list is ignored, whereas an unknown field group is added. The list is
  // sorted again because a change of state moves its entry.
  if (known != varyBossList_.end()) *known = boss;
  sortMutants(varyBossList_);
  varyBossListChanged.emit();
}

void BossFBModel::updateAncientBoss(const p_ancient_boss& boss) { ancientBossList_[boss.typeid_] = boss; }

p_ancient_boss BossFBModel::getAncientBossInfoByBossID(int typeId) const {
  const auto known = ancientBossList_.find(typeId);
  // An unknown boss yields a default entry, so the caller cannot tell it from a stored one by the
  // call alone.
  return known == ancientBossList_.end() ? p_ancient_boss{} : known->second;
}

void BossFBModel::setGoldBoss(std::vector<p_gold_boss> bosses) {
  goldBosses_ = std::move(bosses);
  Dispatcher::dispatchEvent(EventType::UPDATE_GOLDBOSS_STATE);
}

bool BossFBModel::isMonthBoss(int typeId) {
  // Two closed ranges: 81001107 belongs to the first, 81001108 to neither.
  return (typeId >= 81001101 && typeId <= 81001107) || (typeId >= 81001401 && typeId <= 81001405);
}

bool BossFBModel::hasPersonalBossTip() {
  if (PersonalBossModel::isMaxLevelCanFight()) return true;
  const EveryDayFbVoRow* ofCard = PersonalBossModel::getMonthCardBoss();
  // getMonthCardBoss() may find none; the check must precede the uses of its map.
  return ofCard && PersonalBossModel::isOpen(ofCard->mapId) && PersonalBossModel::isReady(ofCard->mapId);
}

bool BossFBModel::hasAncientBossTip() const {
  // The list is filled even while the system is locked, so the level has to be tested here.
  if (!GameUtil::hasOpenLevel(ancientSystem)) return false;
  return std::ranges::any_of(ancientBossList_, [](const auto& boss) { return boss.second.state == alive; });
}

bool BossFBModel::hasVaryBossTip() const {
  // Relies on sortMutants(): if the first mutant is not alive, none is.
  return !varyBossList_.empty() && varyBossList_.front().state == alive;
}

int BossFBModel::isNotice() const {
  // Each yes counts as 1: two beatable bosses and a personal one make 3. Mutants are not part of
  // this sum; their hint is sent separately in updateTipNum().
  int hints = getCanFightNum() + hasPersonalBossTip() + hasAncientBossTip();
  hints += BossScoreModel::getInstance().canLevelUp() + MoYuModel::getInstance().isNotice();
  for (const int type : MiJingModel::types) hints += MiJingModel::getInstance().isNoticeByType(type);
  return hints;
}

void BossFBModel::updateTipNum() {
  // Each hint is sent with its present yes or no, so one that no longer holds is reported too.
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {18, hasPersonalBossTip()});
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {19, getCanFightNum() > 0});
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {20, hasVaryBossTip()});
  rewardNotice.emit();
  // The name has to be the one under which the controller added the icon.
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "tiaozhanboss");
}
