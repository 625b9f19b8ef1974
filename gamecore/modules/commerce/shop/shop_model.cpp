/*
 * Remembers the latest answer of each shop under its id, the offers of the discount list and a
 * short history of sold goods. Shop answers and changes to the history are stored first and
 * signalled afterwards, so listeners read the new state; the discount list is replaced without a
 * signal.
 */
#include "gamecore/modules/commerce/shop/shop_model.h"

#include <algorithm>

void ShopModel::setShopData(const m_shop_items_toc& record) {
  updateShopData.emit(shopData_[record.shop_id] = record);
}

const m_shop_items_toc* ShopModel::hasShopData(int shopId) const {
  const auto found = shopData_.find(shopId);
  return found == shopData_.end() ? nullptr : &found->second;
}

// Gives 0 while the shop has not answered or does not list the offer.
int ShopModel::getShopDataByTypeid(int id) const {
  const m_shop_items_toc* shop = hasShopData(quickBuyShop);
  int left = 0;
  for (std::size_t i = 0; shop && i < shop->sale_list.size(); ++i)
    if (shop->sale_list[i] == id) left = shop->amount_list[i];
  return left;
}

void ShopModel::setDisCountInfos(const m_shop_items_toc& record) {
  disCountInfos_.clear();
  for (std::size_t i = 0; i < record.sale_list.size(); ++i)
    disCountInfos_.push_back({record.sale_list[i], record.amount_list[i], record.time_list[i]});
  std::ranges::stable_sort(disCountInfos_, {}, &Discount::endTime);
}

void ShopModel::addSoldGoods(std::span<const p_goods> sold) {
  // Pushing one by one puts the last of `sold` in front; the resize then drops the oldest from the
  // back.
  for (const p_goods& goods : sold) sellGoods_.push_front(goods);
  if (sellGoods_.size() > mostSoldGoods) sellGoods_.resize(mostSoldGoods);
  sellGoodsChanged.emit();
}

void ShopModel::removeSoldGoodsById(int id) {
  const auto found = std::ranges::find(sellGoods_, id, &p_goods::id);
  if (found == sellGoods_.end()) return;
  sellGoods_.erase(found);
  sellGoodsChanged.emit();
}
