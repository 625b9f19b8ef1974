// The windows of the four recharge rebates.
#pragma once
#include "gamecore/config/tables/pay_rebate.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_pack_frame.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"

/// A reward that is given once, beside the gold packages that earn it.
class OneTimeRebateView : public RechargePackFrame {
 protected:
  OneTimeRebateView(int payType, std::string_view title, std::string_view slogan, std::string_view hint);
  void addShowcase(std::string_view animation, int typeId);

  std::vector<GoodsPtr> goods_;

 private:
  void refreshView();
  void flushDoubleList();

  int payType_;
  Ref<> hint_;
  Ref<ui::AutoCenterPanel> offers_;
};

class FirstRechargeView : public OneTimeRebateView {
 public:
  FirstRechargeView();
};

class SecondRechargeView : public OneTimeRebateView {
 public:
  SecondRechargeView();
};

/// The day's reward that is next: one to claim, or else one to earn.
class DayRebateView : public RechargePackFrame {
 protected:
  DayRebateView(int payType, std::string_view title, std::string_view slogan);

 private:
  void refreshView();

  int payType_;
  const PayRebateRow* nowConfig_ = nullptr;
  Ref<engine::AtlasLabel> missing_;  // of the daily tiers only
};

class DailyFirstRechargeView : public DayRebateView {
 public:
  DailyFirstRechargeView() : DayRebateView(ReChargePacksConstant::TYPE_DAY_FIRST_PAY, "2_2", "5_5") {}
};

class DailyRechargeView : public DayRebateView {
 public:
  DailyRechargeView() : DayRebateView(ReChargePacksConstant::TYPE_DAY_PAY, "2", "5") {}
};
