// The depot, the player's warehouse: numbered cells in rows of five, of which further rows can be bought.
#pragma once
#include <span>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"

class DepotModel : public BaseModel<DepotModel> {
 public:
  static constexpr std::uint8_t bagId = 6;  // `bagid` of its records
  static constexpr int CELLS = 256, PER_LINE_NUM = 5, PER_PAGE_NUM = 25;
  static constexpr int EXTEND_ITEM_TYPE = 20000201;

  DepotModel();
  void clearModel();

  /// One record a cell, for good: whoever shows a cell watches its record.
  const std::vector<GoodsPtr>& getAllDepotModels() const { return cells_; }
  GoodsPtr getGoodsById(int id) const;
  int getOpenedDepotItemCount() const { return openedCount_; }
  bool isBagItemOpen(int position) const { return position <= openedCount_; }
  /// The server has not yet said what the depot holds.
  bool isNeedGetInfo() const { return needRequest_; }

  // --- What the server reports ---
  void setDepotOpenedCount(int count);
  /// The whole content: cells that the list does not name are empty.
  void setGoods(std::span<const p_goods> records);
  /// A record without a count empties its cell.
  void updateDepotModel(const p_goods& record);
  Signal<> updateOpen;  // the number of open cells

  // --- Buying rows ---
  static int getDepotMaxCount();
  static int getDepotTotalPage() { return (getDepotMaxCount() + PER_PAGE_NUM - 1) / PER_PAGE_NUM; }
  static int rowOf(int position) { return (position + PER_LINE_NUM - 1) / PER_LINE_NUM; }
  struct RowCost {
    int gold = 0, items = 0;
  };
  static RowCost getOpenGridCost(int row);
  /// Of all closed rows up to this one.
  RowCost costUpTo(int row) const;

 private:
  void removeDepotModel(int position);

  std::vector<GoodsPtr> cells_;
  int openedCount_ = 0;
  bool needRequest_ = true;
};
