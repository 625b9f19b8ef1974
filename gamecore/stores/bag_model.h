// The player's bag: every item in it, by id, by type and by cell, with the running total of each type.
//
// Whoever keeps a tally of owned items listens to `changed`, which tells of every arrival, change and
// departure in the order they happened. Whoever shows how many items of a type there are watches the total of
// the type.
#pragma once
#include <array>
#include <functional>
#include <map>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"

struct BagChange {
  const GoodsModel* before;  // as the item was; null: it has just arrived
  const GoodsModel* after;   // null: it has left the bag
};

/// On which occasion an item is filed.
struct BagFiling {
  bool isFill = false;        // the bag is filled after the login or a tidy: nobody is told of single items
  bool noEquipOffer = false;  // a worn piece comes back: it is not offered for wearing
  bool isSwapOrTidy = false;  // items only change their places
};

class BagModel : public BaseModel<BagModel> {
 public:
  static constexpr int DEF_OPEN_NUM = 20;  // cells of a page; there are only whole pages
  static constexpr int PER_LINE_NUM = 10, BAG_MAX_GRID_NUM = 200;
  static constexpr int MOST_CELLS = 1000;  // a larger bag is an error of the server
  static constexpr int EXTEND_ITEM_TYPE = 20000101;
  enum View { ALL_CELLS = 1, EQUIP_VIEW = 2, PROP_VIEW = 3 };

  void clearModel();

  // --- Filing what the server reports ---
  GoodsPtr addGoods(const p_goods& record, BagFiling how = {});
  /// False when the bag does not hold the item.
  bool updateGoods(const p_goods& record, BagFiling how = {});
  void removeGoods(int id);
  /// Removes whatever the complete list does not name.
  void removeInvalidGoodsByComp(std::span<const p_goods> complete);
  void resetBagGoodsFromIndex(int position);
  void removeAllGoods();
  Signal<const BagChange&> changed;

  // --- Cells, counted from 1 ---
  void setBagGrid(std::span<const p_bag_content> bags);
  void bagGridChanged(int openCount);
  void bagGridChangedBySpecial(const p_bag_content& bag);

  /// One record a cell, filled or not: whoever shows a cell watches its record.
  const std::vector<GoodsPtr>& getAllBagGoodsByBagPosition() const { return cells(); }
  /// What the bag window shows. A view of one sort of items has cell records of its own, which each call
  /// rewrites in place with the items packed from the first cell.
  void setBagShowGoods(View view);
  const std::vector<GoodsPtr>& getBagShowGoods() const { return views_[shown_ - 1]; }

  int getOpenedBagItemCount() const { return bagOpenNum; }
  int getSpecialBagGridNum() const { return ringAddNum_ + yuekaAddNum_ + tequanAddNum_; }
  /// The cells, open and locked. They reach to the last item: what lies in the cells of a card that has run
  /// out stays where it is, to be seen, used and moved.
  int getBagGridNum() const { return static_cast<int>(cells().size()); }
  int getNowPageNum() const { return getBagGridNum() / DEF_OPEN_NUM; }
  bool isBagItemOpen(int position) const { return position <= bagOpenNum; }
  std::optional<int> getEmptyItemPosition() const;
  int getCurGoodsNum() const { return static_cast<int>(goodsById_.size()); }
  int getRemainingSpace() const;  // open cells without an item
  bool isBagFull() const { return isCurBagFull; }

  // --- Buying cells; the extra cells of ring and cards are never paid for ---
  struct GridCost {
    int gold = 0, items = 0;
  };
  /// Of the next `count` cells, in ingots or in extension items.
  GridCost getOpenGridCost(int count) const;
  int getPriceByAddNum(int count) const { return getOpenGridCost(count).gold; }
  int getMaxOpenNum() const;
  /// How many cells one step adds to those already chosen: five, or what is left.
  int getAddNum(int chosen) const;

  Watched<int> bagOpenNum = 0;
  Watched<bool> isCurBagFull = false;
  Signal<> goodsByBagPosition;    // a batch of changes is over
  Signal<int> data_model_change;  // an item of this type came to another place
  Signal<> data_num_change;       // a record was replaced

  // --- Finding items ---
  GoodsPtr getBagGoodsById(int id) const;
  /// In the bag or worn by the main role.
  GoodsPtr getGoodsFromBagAndRoleById(int id) const;

  /// The items of a type in the order they came. For a type that was never in the bag it holds one with the
  /// count 0, which becomes the first to arrive.
  const std::vector<GoodsPtr>& getBagGoodsByTypeid(int typeId);
  /// One record a type, for good: its `num` is the total in the bag.
  GoodsPtr getKindOfGoodsModelByTypeid(int typeId);
  double getBagGoodsNumByTypeid(int typeId) const;
  double getAllGoodsBy410(int typeId) const { return getBagGoodsNumByTypeid(typeId); }
  bool hasBagGoodsNumByTypeid(int typeId) const { return getBagGoodsNumByTypeid(typeId) > 0; }
  /// Full experience orbs.
  double getJulingzhuFullNumByTypeId(int typeId) const;
  int getGoodsRemainTimesByTypeid(int typeId) const;

  using Filter = std::function<bool(const GoodsModel&)>;
  using Kinds = std::span<const int>;
  std::vector<GoodsPtr> getAllBagGoods(const Filter& filter = {}) const;
  /// In the order of the cells.
  std::vector<GoodsPtr> goodsInCells(const Filter& filter) const;

  std::vector<GoodsPtr> getBagGoodsByKind(int kind) const;
  GoodsPtr hasBagGoodsByKind(int kind) const;
  GoodsPtr getOneBagGoodsBySubType(int subType) const;
  std::vector<GoodsPtr> getGoodsByClassify(int type) const;  // 1 equipment, 2 other items
  std::vector<GoodsPtr> getAllBagEquip() const { return getGoodsByClassify(1); }
  std::vector<GoodsPtr> getAllBagProp() const { return getGoodsByClassify(2); }
  std::vector<GoodsPtr> getAllEquipGoods(Kinds excluded = {}, const Filter& filter = {}) const;
  std::vector<GoodsPtr> getAllEquipGoodsByEndurance(Kinds excluded = {}) const;  // worn out
  std::vector<GoodsPtr> getAllEquipGoodsByZhuling(Kinds excluded = {}) const;    // may be infused
  std::vector<GoodsPtr> getEquipInBag() const;
  /// Equipment that a class may wear; 0: any class.
  std::vector<GoodsPtr> getEquip(int category = 0) const;
  std::vector<GoodsPtr> getGemstoneListInBag(int atLeast = 0) const;  // padded with empty records
  std::vector<GoodsPtr> getAllBagRecycle() const;
  std::vector<GoodsPtr> getCanRecycleGoodsBySize(int size) const;
  bool isHaveHpItem() const;
  /// The bag holds a piece that is better than the worn one.
  bool isNotice() const;

  // --- What the bag window remembers ---
  void setBagItemClick(GoodsPtr cell);
  GoodsPtr getCurrentItemModel() const { return clicked_; }
  Signal<const GoodsPtr&> bag_Item_Click;
  bool bagViewOpened = false;

  // --- Pushes of the main screen ---
  /// Tells how many cells are free.
  void updatePush_grid() const;
  void updateJulingzhus(int itemTypeId, int itemNum, int vipFetchesLeft);
  void updatePush_julingzhu() const;
  int remain_vip_fetch_num = 0;  // collections of orb experience left to a VIP

 private:
  struct OfType {
    std::vector<GoodsPtr> goods;
    GoodsPtr waiting;  // becomes the next item of the type
    GoodsPtr total;
    bool known = false;
  };
  struct Orbs {
    int itemTypeId, itemNum;
  };

  static int pageEnd(int cells) { return (cells + DEF_OPEN_NUM - 1) / DEF_OPEN_NUM * DEF_OPEN_NUM; }
  const std::vector<GoodsPtr>& cells() const { return views_[ALL_CELLS - 1]; }
  void setExtraCells(const p_bag_content& bag);
  void makeCells(int openCount);
  void updateFull();
  void setCell(int position, const p_goods& record);
  void clearCell(int position, int ifHolding);
  void changeTotal(int typeId, double by);
  void joinType(int typeId, const GoodsPtr& goods);
  std::span<const GoodsPtr> ofType(int typeId) const;
  void offer(const GoodsModel& goods, BagFiling how) const;

  std::map<int, GoodsPtr> goodsById_;
  std::unordered_map<int, OfType> types_;
  std::array<std::vector<GoodsPtr>, 3> views_;  // the cells of each View
  View shown_ = ALL_CELLS;
  int ringAddNum_ = 0, yuekaAddNum_ = 0, tequanAddNum_ = 0;
  GoodsPtr clicked_;
  std::optional<Orbs> orbs_;
};
