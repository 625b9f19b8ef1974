// The player market: the listings found last, the player's own, and the terms of listing.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/stall.h"
#include "gamecore/stores/goods_model.h"

class StallModel : public BaseModel<StallModel> {
 public:
  void updateStallOfOthersGoodsList(const m_stall_search_toc& reply);
  const std::vector<p_stall_goods>& getOthersGoodsList() const { return found_.goods_list; }
  int totalPage() const { return found_.total_page; }
  int currentPage() const { return found_.cur_page; }
  Signal<> update_stall_goods_list;

  void updateStallOfMineGoodsList(const m_stall_mystall_toc& reply);
  const std::vector<p_stall_goods>& getMyStallGoodsList() const { return mine_; }
  Signal<> update_m_stall_goods_list;

  Watched<m_stall_sale_info_toc> sales;

  /// What the bag holds that may be listed.
  static std::vector<GoodsPtr> getBagGoods();
  static bool isMarketType(int typeId);
  /// The `Type` of the category with this title; 0: there is none.
  static int categoryOf(std::string_view title);
  static bool isExpired(const p_stall_goods& listing);

  /// In bound coins.
  static std::int64_t feeFor(std::int64_t price);
  /// The nearest price that is allowed for goods with this recommended price; 0 recommends none.
  static std::int64_t allowedPrice(std::int64_t price, std::int64_t recommended);

 private:
  m_stall_search_toc found_{.total_page = 1, .cur_page = 1};
  std::vector<p_stall_goods> mine_;
};
