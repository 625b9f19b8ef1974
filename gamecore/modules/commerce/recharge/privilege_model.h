// The privilege card, which is bought with ingots in tiers and gives a reward a day. No window shows it.
#pragma once
#include "gamecore/config/tables/yueka_vip.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/yueka_vip.h"

class PrivilegeModel : public BaseModel<PrivilegeModel> {
 public:
  enum RewardState { nothing, ready, taken };

  void updatePrivilegeCardInfo(const m_yueka_vip_info_toc& record) {
    privilegeCardInfo_ = record;
    cardChanged.emit();
  }
  const m_yueka_vip_info_toc& getPrivilegeCardInfo() const { return privilegeCardInfo_; }
  Signal<> cardChanged;

  Watched<int> vipDailyRewardState = nothing;
  bool checkHasNotify() const { return vipDailyRewardState == ready; }

  static const YuekaVipRow* getPrivilegeCardByLevel(int level) {
    const auto rows = gameconfig::cardsOfTier[level];
    return rows.empty() ? nullptr : rows.back();
  }

 private:
  m_yueka_vip_info_toc privilegeCardInfo_;
};
