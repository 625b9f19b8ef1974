/*
 * Holds the player's record for the mirror fights and derives from it how far the PK value is over
 * the limit. Both updates store first, then emit, then refresh the red point, so listeners and the
 * notice judge by the new value.
 */
#include "gamecore/modules/pvp/nearBody/near_body_model.h"

#include <algorithm>

#include "gamecore/common/main_notice.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/config/tables/pk_mirror_etc.h"
#include "gamecore/config/tables/pk_mirror_rank_reward.h"
#include "gamecore/manager/dispatcher.h"

bool NearBodyModel::isInNearMap(int mapId) {
  return GameUtil::isInGuaJiOrPKMap(mapId) && std::to_string(mapId).starts_with('7');
}

void NearBodyModel::updateNearData(const m_pk_mirror_info_toc& record) {
  nearData_ = record;
  nearDataChanged.emit();
  updateRedPoint();
}

void NearBodyModel::updatePKValue(std::int16_t value) {
  nearData_.pk_value = value;
  pkValueChanged.emit();
  updateRedPoint();
}

int NearBodyModel::pkExcess() const {
  // The result brings the value just below the limit: with a limit of 100, 120 gives 21, 100 gives
  // 1 and 99 gives 0.
  return std::max(
      0, nearData_.pk_value - gameconfig::settingNumber(gameconfig::pk_mirror_etc, "pk_limited") + 1);
}

std::vector<NearBodyModel::RewardBand> NearBodyModel::getNearDailyRewardsData() {
  std::vector<RewardBand> bands;
  // Each row names the last rank of its band, so the rows must ascend: 1, 3, 10 give 1-1, 2-3 and
  // 4-10.
  for (const auto* row : gameconfig::pkMirrorRewards)
    bands.push_back({bands.empty() ? row->rank : bands.back().last + 1, row->rank, row->rewards});
  return bands;
}

void NearBodyModel::updateRedPoint() const {
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {26, isNotice()});
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "jingji");
}
