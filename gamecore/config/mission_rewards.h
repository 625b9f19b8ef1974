// The items that a mission gives. Its cells list groups of item, count and bound flag, "{1011001,1,1}", or
// for clothes the items of both sexes, "{clothes,{1021001,10210012,1,1}}".
#pragma once
#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mission.h"

namespace gameconfig {

/// Those of the class first, then those for everybody.
inline std::vector<Reward> missionRewards(const MissionRow& row, int category, int sex) {
  constexpr int everyClass = 4;
  std::vector<Reward> items;
  const auto add = [&items](const Braces& item, const Braces& count) {
    items.push_back({.item = static_cast<int>(item.number), .num = count.number});
  };
  for (const int cell : {std::clamp(category, 1, 3), everyClass}) {
    for (const Braces& group : braces(row.reward[cell])) {
      if (group.items.empty()) continue;
      if (const auto& clothes = group.items.back().items; clothes.size() >= 3)
        add(clothes[sex == 1 ? 0 : 1], clothes[2]);
      else if (group.items.size() >= 2)
        add(group.items[0], group.items[1]);
    }
  }
  return items;
}

}  // namespace gameconfig
