// The rewards for recharging: first, second, first of a day and daily tiers, the recommended pack, and which
// gold packages a running offer adds to.
#pragma once
#include <map>

#include "gamecore/config/tables/pay_shop_goods.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/pay_rebate.h"
#include "gamecore/proto/pay_recommend.h"

/// The pay types.
namespace ReChargePacksConstant {
enum : int {
  TYPE_SHOUCHONG = 1,
  TYPE_DAY_PAY = 2,
  TYPE_LIANCHONG = 3,
  TYPE_DAY_FIRST_PAY = 4,
  TYPE_ER_CHONG = TYPE_LIANCHONG
};
}

class RechargePacksModel : public BaseModel<RechargePacksModel> {
 public:
  // --- Rebates ---
  void setRechargeData(const m_pay_rebate_info_toc& record);
  /// Null until the server has sent the record of that pay type.
  const m_pay_rebate_info_toc* getRechargeData(int payType) const;
  bool isUnfinished(int payType) const;  // a recharge is still to be made
  bool canFetch(int payType) const;
  Signal<int> rebateChanged;  // the pay type

  // --- The recommended pack ---
  void setBaFuBiBeiInfor(std::optional<m_pay_recommend_info_toc> record);
  const std::optional<m_pay_recommend_info_toc>& getBaFuBiBeiInfor() const { return baFuBiBeiData_; }
  Signal<> baFuBiBeiChanged;

  // --- Gold packages ---
  using Packages = std::vector<const PayShopGoodsRow*>;
  static const Packages& getFirstDoubleList();
  static const Packages& getSecondRechargeTripleList();
  bool goldItemIsDouble(int gold) const;
  bool goldItemIsTriple(int gold) const;
  bool earnsRecommendedPack(int gold) const;

  /// Looks up which doubles of the Spring Festival run now.
  void setChunjieDoubleList();
  bool isHaveDoubleOfChunJie(int gold) const;
  std::int64_t getChunJieDoubleTime() const;  // when they end; 0: none runs

 private:
  struct SpringDouble {
    int gold;
    std::int64_t end;
  };

  std::map<int, m_pay_rebate_info_toc> rebates_;
  std::optional<m_pay_recommend_info_toc> baFuBiBeiData_;
  std::vector<SpringDouble> chunjieDoubleList_;
};
