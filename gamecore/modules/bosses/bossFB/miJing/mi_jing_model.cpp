/*
 * Keeps the last reported state of each realm, keyed by its type. A full list rebuilds the bosses
 * in the order of their groups; an update changes only bosses already known. Both emit
 * bossesChanged at the end, when listeners can read the finished state.
 */
#include "gamecore/modules/bosses/bossFB/miJing/mi_jing_model.h"

#include <algorithm>

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/stores/my_role.h"

void MiJingModel::initBossList(const std::vector<p_new_boss>& realms) {
  // Emptied up front because the loop below appends: two entries of one type add their bosses
  // together. A realm missing from the list loses its bosses but keeps its entry counts.
  for (auto& [type, realm] : realms_) realm.boss_list.clear();
  for (const p_new_boss& received : realms) {
    p_new_boss& realm = realms_[received.type];
    realm.can_enter = received.can_enter;
    realm.have_buy = received.have_buy;
    std::ranges::copy(received.boss_list, std::back_inserter(realm.boss_list));
    std::ranges::sort(realm.boss_list, {},
                      [](const p_yewai_boss2& boss) { return getConfig(boss)->group_id; });
  }
  bossesChanged.emit();
}

void MiJingModel::updateBossInfor(const p_new_boss& received) {
  p_new_boss& realm = realms_[received.type];
  realm.can_enter = received.can_enter;
  realm.have_buy = received.have_buy;
  for (const p_yewai_boss2& boss : received.boss_list) {
    const auto known = std::ranges::find(realm.boss_list, boss.typeid_, &p_yewai_boss2::typeid_);
    if (known == realm.boss_list.end()) continue;
    // Neither field affects the order, so no new sorting is needed.
    known->state = boss.state;
    known->born_time = boss.born_time;
  }
  bossesChanged.emit();
}

const YewaiBossVo2Row* MiJingModel::getConfig(const p_yewai_boss2& boss) {
  return gameconfig::realmBosses[boss.type][boss.typeid_];
}

bool MiJingModel::isOpenDaysEnough(const YewaiBossVo2Row& boss) {
  return GameUtil::getFewDaysAfterOpenServer2() >= boss.opendays;
}

bool MiJingModel::isNoticeByType(int type) const {
  // Type 4 reads row 73, type 5 row 74 and type 6 row 75. Without a row the realm counts as open.
  const auto* system = gameconfig::systemOpenLevel[70 + type - 1];
  if (system && (myRole.level < system->openLevel || myRole.grade < system->openGrade)) return false;
  return getCanEnterTime(type) > 0 && std::ranges::any_of(getBossListByType(type), [](const auto& boss) {
           return isOpenDaysEnough(*getConfig(boss));
         });
}

const p_new_boss& MiJingModel::realmOf(int type) const {
  // Static, so that the reference returned for an unreported type stays valid.
  static const p_new_boss none;
  const auto known = realms_.find(type);
  return known == realms_.end() ? none : known->second;
}
