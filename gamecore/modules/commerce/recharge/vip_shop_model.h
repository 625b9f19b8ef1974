// The daily discounts of VIP players, with the purchases left today.
#pragma once
#include "gamecore/config/tables/super_vip_shop.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/vip_shop.h"

class VipShopModel : public BaseModel<VipShopModel> {
 public:
  /// Goods without a row in the table are left out.
  void setSaleList(std::vector<p_shop> list);
  /// What can still be bought comes first.
  const std::vector<p_shop>& getSaleList() const { return saleList_; }
  Signal<> saleListChanged;

  bool checkHasNotify() const;
  /// Whether the name of some goods on sale holds this text.
  bool sells(std::string_view name) const;
  static const SuperVipShopRow* getGoodConfigByGoodsId(int id) { return gameconfig::super_vip_shop[id]; }

 private:
  std::vector<p_shop> saleList_;
};
