/*
 * Keeps a count of waiting rewards for each tab of the hall and the last seven-day reply, and
 * derives red points from them. A new reply is stored, its claimable days are counted, and the
 * count goes through setRewardNumByType, which tells the hall and its icon to look again.
 */
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/stores/role_model.h"

namespace {

constexpr int kSevenDayLevel = 50, kDayClaimable = 1, kDayClaimed = 2;

}  // namespace

void OpenServerGiftModel::setRewardNumByType(int type, int count) {
  rewardNums_[type] = count;
  updateOnlineRewardRedPoint();
}

int OpenServerGiftModel::getRewardNumByType(int type) const {
  const auto at = rewardNums_.find(type);
  return at == rewardNums_.end() ? 0 : at->second;
}

int OpenServerGiftModel::getRedNotice() const {
  return static_cast<int>(std::ranges::count_if(rewardNums_, [this](const auto& counter) {
    const auto [type, count] = counter;
    // The VIP service has no tab, so nothing could put its red point out.
    if (type == GameConstants::onlineRewardType::vipKeFu) return false;
    // Seven-day gifts don't count until updateLevel has seen the role at the required level.
    return count > 0 && (type != GameConstants::onlineRewardType::sevenDay || sevenDayLevel_);
  }));
}

void OpenServerGiftModel::updateOnlineRewardRedPoint() {
  Dispatcher::dispatchEvent(EventType::REWARD_NUM_ATTR_CHANGE);
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "jianglidating");
}

bool OpenServerGiftModel::updateLevel() {
  // The level is tested first, so the flag is set only once it is reached; later calls find it
  // true and return false.
  return myRole.level >= kSevenDayLevel && !std::exchange(sevenDayLevel_, true);
}

void OpenServerGiftModel::set7DayServerData(const m_seven_query_toc& reply) {
  // Compared before the old reply is overwritten.
  const bool changed =
      reply.reward_status != sevenDays_.reward_status || reply.reserve_field != sevenDays_.reserve_field;
  sevenDays_ = reply;
  // Must run before the count is set, whose events can lead to getRedNotice, which reads this
  // flag.
  updateLevel();
  setRewardNumByType(GameConstants::onlineRewardType::sevenDay,
                     static_cast<int>(std::ranges::count(reply.reward_status, kDayClaimable)));
  if (changed) sevenDayChanged.emit();
}

int OpenServerGiftModel::getHasGetNum() const {
  return static_cast<int>(std::ranges::count(sevenDays_.reward_status, kDayClaimed));
}

bool OpenServerGiftModel::isShowSevenDayLogin() const {
  return getHasGetNum() < 7 && myRole.level >= kSevenDayLevel;
}
