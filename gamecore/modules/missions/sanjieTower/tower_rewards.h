// What a layer of the tower shows as its reward.
#pragma once
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fb_sanjie.h"

// Reads a row's reward cell as item ids and counts in turn: 101, 5, 202 gives five of 101 and, its
// count lacking, one of 202.
inline std::vector<GoodsPtr> towerRewardsOf(const FbSanjieRow& layer) {
  const auto numbers = gameconfig::numbers(layer.show_reward);
  std::vector<GoodsPtr> goods;
  for (std::size_t i = 0; i < numbers.size(); i += 2) {
    const std::int64_t count = i + 1 < numbers.size() ? numbers[i + 1] : 1;
    goods.push_back(goodsFrom(static_cast<int>(numbers[i]), static_cast<double>(count)));
  }
  return goods;
}
