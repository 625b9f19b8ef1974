/*
 * Keeps one card's end time and reward status, and derives the time left from the server time at
 * each call. A change of status updates the red tip of the card's recharge tab and then emits
 * changed.
 */
#include "gamecore/modules/commerce/yueka/yue_ka_model.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/recharge/recharge_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"

void MonthCard::update(int endTime, int rewardStatus) {
  // Only a different end time makes a new reminder due; a repeated record does not. endTime_ is
  // set before setRewardStatus, whose listeners read it.
  if (std::exchange(endTime_, endTime) != endTime) endTipOwed_ = true;
  setRewardStatus(rewardStatus);
}

void MonthCard::setRewardStatus(int status) {
  rewardStatus_ = status;
  Dispatcher::dispatchEvent(EventType::VIP_NOTIFY_RED_TIP, {tab(), isNotify()});
  changed.emit();
}

std::int64_t MonthCard::secondsLeft() const {
  return std::max<std::int64_t>(endTime_ - GameGlobal.serverTime, 0);
}

std::string MonthCard::getEndTimeString() const { return GameUtil::getFormatTimes3(secondsLeft()); }

int MonthCard::tab() const { return type == zhiZun ? RechargeTab::zhiZunCard : RechargeTab::yuanBaoCard; }

// The flag is tested last, so it is used up only in the last day. With 90000 seconds left the
// result is false and the reminder stays due; at 86400 it is true once.
bool MonthCard::takeEndTip() {
  constexpr int day = 86400;
  return isActive() && secondsLeft() <= day && std::exchange(endTipOwed_, false);
}
