// The gifts of a new server, and the counters behind the red points of the reward hall.
#pragma once
#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/seven.h"

namespace EventType {
inline Event<> REWARD_NUM_ATTR_CHANGE{
    "REWARD_NUM_ATTR_CHANGE"};  // a red point of the reward hall may have changed
}

class OpenServerGiftModel : public BaseModel<OpenServerGiftModel> {
 public:
  // --- What waits behind each tab of the reward hall, by GameConstants::onlineRewardType ---
  void setRewardNumByType(int type, int count);
  int getRewardNumByType(int type) const;
  /// How many tabs have something.
  int getRedNotice() const;
  /// Has the hall and its icon ask for their red points again.
  static void updateOnlineRewardRedPoint();
  /// True once: when the role is first seen at the level of the seven-day login.
  bool updateLevel();

  // --- The seven-day login ---
  void set7DayServerData(const m_seven_query_toc& reply);
  const m_seven_query_toc& get7DayServerData() const { return sevenDays_; }
  int getHasGetNum() const;
  bool isShowSevenDayLogin() const;
  Signal<> sevenDayChanged;

 private:
  std::map<int, int> rewardNums_;
  bool sevenDayLevel_ = false;
  m_seven_query_toc sevenDays_;
};
