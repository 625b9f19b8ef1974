// What the shops have left to sell, and what the player has sold to them lately.
#pragma once
#include <deque>
#include <map>
#include <span>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/shop.h"

class ShopModel : public BaseModel<ShopModel> {
 public:
  static constexpr int quickBuyShop = 2001, discountShop = 1008;
  static constexpr std::size_t mostSoldGoods = 8;

  void setShopData(const m_shop_items_toc& record);
  /// Null until the shop has answered.
  const m_shop_items_toc* hasShopData(int shopId) const;
  /// How many of an offer the quick-buy shop has left.
  int getShopDataByTypeid(int id) const;
  Signal<const m_shop_items_toc&> updateShopData;

  struct Discount {
    int goodsId, limitNum, endTime;
  };
  void setDisCountInfos(const m_shop_items_toc& record);
  /// Of the shop that answered last; what ends first comes first.
  const std::vector<Discount>& getDisCountInfos() const { return disCountInfos_; }

  void addSoldGoods(std::span<const p_goods> sold);
  void removeSoldGoodsById(int id);
  /// The latest first.
  const std::deque<p_goods>& getAllSoldGoods() const { return sellGoods_; }
  Signal<> sellGoodsChanged;
  /// Buy-backs that wait for their reply, which does not name the goods; the oldest first.
  std::deque<int> askedBack;

  bool lastBuyWasDiscount = false;
  std::string lastSearchName;  // of the developers' search

 private:
  std::map<int, m_shop_items_toc> shopData_;
  std::vector<Discount> disCountInfos_;
  std::deque<p_goods> sellGoods_;
};
