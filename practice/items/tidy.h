// Tidying the bag or the depot.
#pragma once
#include <algorithm>

#include "practice/items.h"

namespace practice {

/// Merges stacks and packs the items from the first place: equipment first, then by type.
inline void tidy(std::vector<p_goods>& goods) {
  std::ranges::stable_sort(
      goods, {}, [](const p_goods& one) { return std::tuple(stacks(one.typeid_), one.typeid_, one.bind); });
  std::vector<p_goods> packed;
  for (const p_goods& one : goods) {
    p_goods* last = packed.empty() ? nullptr : &packed.back();
    if (last && stacks(one.typeid_) && last->typeid_ == one.typeid_ && last->bind == one.bind) {
      last->num += one.num;
    } else {
      packed.push_back(one);
      packed.back().position = static_cast<std::int16_t>(packed.size());
    }
  }
  goods = std::move(packed);
}

}  // namespace practice
