// The treasure hunt: its pool, who found what, and the depot in which the player's finds wait.
#pragma once
#include <deque>
#include <span>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/hunt.h"
#include "gamecore/proto/hunt_depot.h"

class FindTreasureModel : public BaseModel<FindTreasureModel> {
 public:
  enum RecordStyle { PERSONAL = 1, ALLSERVER = 2 };  // the player's own finds; those announced to everybody
  static constexpr int ITEM1 = 20000401, ITEM2 = 20000402;  // each is worth a hunt
  static constexpr std::size_t mostRecords = 100;
  using Records = std::deque<p_hunt_history>;  // the latest first

  void setHuntData(const m_hunt_info_toc& reply);
  void changeRecord(const m_hunt_fetch_toc& reply);
  const std::vector<int>& getFindItemList() const { return items_; }
  const Records& getRecordByStyle(RecordStyle style) const { return style == PERSONAL ? own_ : announced_; }
  const p_special_hunt& getSpecialItem() const { return special_; }
  Signal<> huntData;

  void setHuntDepotBagData(const m_hunt_depot_info_toc& reply);
  void updateHuntDepotGoodsList(std::span<const p_goods> goods, std::span<const int> delList);
  const std::vector<p_goods>& getHuntDepotBagData() const { return depot_; }
  int getDepotGoodsNum() const { return static_cast<int>(depot_.size()); }
  Signal<> depotGoodsData;

  /// Those of the day, and those for which the bag holds a key.
  double getFreeTimes() const;
  bool isNotice() const { return forceNotice || getFreeTimes() > 0; }
  bool forceNotice = true;  // until the window has been opened once

 private:
  std::vector<int> items_;
  int freeTimes_ = 0;
  p_special_hunt special_;
  Records own_, announced_;
  std::vector<p_goods> depot_;
};
