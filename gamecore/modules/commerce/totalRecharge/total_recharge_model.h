// A ladder of rewards for the ingots recharged in all. Dormant.
#pragma once
#include "gamecore/config/lookup.h"
#include "gamecore/config/tables/total_recharge.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/provisional/commerce.h"

// Holds the reward tiers and the player's latest record. Until a record arrives, nothing counts as
// recharged or claimed.
class TotalRechargeModel : public BaseModel<TotalRechargeModel> {
 public:
  void initModel() {
    // Ascending payId is the starting order, and the unclaimed tiers keep it through every later
    // update.
    tiers_ = gameconfig::choose(gameconfig::totalRecharge,
                                {.order = gameconfig::ascending<&TotalRechargeRow::payId>});
  }

  void updateTotalRecharge(const m_total_recharge_info_toc& record) {
    // Each pass moves one claimed tier to the end and keeps the others in order. With tiers 1, 2,
    // 3, 4 and claims 2, 1 the list becomes 1, 3, 4, 2 and then 3, 4, 2, 1.
    for (const int claimed : record.fetch_lst)
      std::ranges::stable_partition(tiers_,
                                    [&](const TotalRechargeRow* tier) { return tier->payId != claimed; });
    // The record is stored before the signal, since listeners read it back through the model.
    rechargeData_ = record;
    totalrecharge_info.emit();
  }
  Signal<> totalrecharge_info;

  /// The claimed tiers come last, in the order of their claims.
  const std::vector<const TotalRechargeRow*>& getTotalRechargeInfo() const { return tiers_; }
  const std::optional<m_total_recharge_info_toc>& getTotalRechargeData() const { return rechargeData_; }
  int recharged() const { return rechargeData_ ? std::max(rechargeData_->pay_money, 0) : 0; }
  bool isClaimed(const TotalRechargeRow& tier) const {
    return rechargeData_ && std::ranges::count(rechargeData_->fetch_lst, tier.payId) > 0;
  }

 private:
  std::vector<const TotalRechargeRow*> tiers_;
  std::optional<m_total_recharge_info_toc> rechargeData_;
};
