// The rush purchase: a few boxes at a special price for a limited time, in three editions with a shop each.
#pragma once
#include <map>

#include "gamecore/config/tables/xianshiqianggou.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/shop.h"

class XianShiQiangGouModel : public BaseModel<XianShiQiangGouModel> {
 public:
  struct Box {
    int num = 0;  // that the player may still buy
    std::int64_t endTime = 0;
  };

  static gameconfig::RowList<XianshiqianggouRow> getXianShiQiangGouConfig(int icon) {
    return gameconfig::rushOffers[icon];
  }

  void setXianShiData(const m_shop_items_toc& record) {
    auto& boxes = xianShiData_[record.shop_id] = {};
    for (std::size_t i = 0; i < record.sale_list.size(); ++i)
      boxes[record.sale_list[i]] = {record.amount_list[i], GameGlobal.serverTime + record.time_list[i]};
  }

  /// Null when the server has not listed it.
  const Box* getBox(const XianshiqianggouRow& row) const {
    const auto shop = xianShiData_.find(row.shopid);
    return shop != xianShiData_.end() && shop->second.contains(row.ID) ? &shop->second.at(row.ID) : nullptr;
  }

 private:
  std::map<int, std::map<int, Box>> xianShiData_;  // by shop, then by goods
};
