// What entering an instance costs, and what it gives, as its windows show it.
#pragma once
#include <string_view>
#include <vector>

#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/every_day_fb_vo.h"

namespace Instances {

/// The items that a map takes from whoever enters.
struct EntryCost {
  int item = 0, num = 0;  // item 0: it is free

  /// From a cell "item|count".
  static EntryCost of(std::string_view cell);
  static EntryCost ofMap(int mapId);

  int held() const;
  bool isMet() const { return held() >= num; }
  /// "副本卷轴（0/1）", or "无".
  std::string text() const;
  /// Calls `work` whenever the bag holds another number of the item.
  Subscription watch(std::function<void()> work) const;
  /// Opens the buy dialog with as many as are lacking, if the quick-buy shop has the item.
  void offer(bool bound = false) const;
};

bool isCelebration();

/// The instance's experience and its item, side by side.
Own<Node> newRewardCells(const EveryDayFbVoRow& row);
/// The items of a cell of ids (see itemsBySex), as the player gets them.
std::vector<GoodsPtr> goodsOfIds(std::string_view cell, bool bound = false);
/// The item that the instance gives; 0 none.
int awardItemOf(const EveryDayFbVoRow& row);

}  // namespace Instances
