// The two month cards: when each ends, and whether today's reward is still to be taken.
#pragma once
#include "gamecore/manager/base_model.h"

class MonthCard {
 public:
  enum Type { zhiZun = 1, yuanBao = 2 };  // the supreme card, the ingot card
  enum Reward { ready = 1, taken = 2 };

  explicit MonthCard(Type type) : type(type) {}

  void update(int endTime, int rewardStatus);
  void setRewardStatus(int status);
  Signal<> changed;

  int getEndTime() const { return endTime_; }
  std::int64_t secondsLeft() const;
  bool isActive() const { return secondsLeft() > 0; }
  std::string getEndTimeString() const;
  int getRewardStatus() const { return rewardStatus_; }
  bool isNotify() const { return rewardStatus_ == ready; }
  /// Of the recharge window.
  int tab() const;

  /// True once for each end time, as soon as the card is in its last day.
  bool takeEndTip();

  Type type;

 private:
  int endTime_ = 0, rewardStatus_ = 0;
  bool endTipOwed_ = false;
};

struct YueKaModel : BaseModel<YueKaModel> {
  MonthCard zhiZun{MonthCard::zhiZun}, yuanBao{MonthCard::yuanBao};

  int getZhiZunEndTime() const { return zhiZun.getEndTime(); }
  int getYuanBaoEndTime() const { return yuanBao.getEndTime(); }
  bool isZhiZunTeQuanNotify() const { return zhiZun.isNotify(); }
  bool isYuanBaoYueKaNotify() const { return yuanBao.isNotify(); }
};
