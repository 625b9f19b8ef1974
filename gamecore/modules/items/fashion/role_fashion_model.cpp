/*
 * Keeps one sorted list of owned fashions and answers questions about it. Each change goes through
 * depot_update, which dispatches FASHION_DATA_UPDATE once the list is complete, so listeners may
 * read it at once. ofKind and worn return copies in the list's order.
 */
#include "gamecore/modules/items/fashion/role_fashion_model.h"

#include <algorithm>

#include "gamecore/modules/items/fashion/fashion_events.h"

// Starts from an empty list, so a full reply replaces what was known. Listeners hear of it once,
// even when there are no records.
void RoleFashionModel::depot_info(std::span<const p_goods> records) {
  owned_.clear();
  depot_update(records, {});
}

void RoleFashionModel::depot_update(std::span<const p_goods> added,
                                    std::span<const std::int32_t> deletedIds) {
  // Records with an added id go as well, so a push for an owned fashion replaces it instead of
  // doubling it. An id in both lists ends up owned.
  std::erase_if(owned_, [&](const p_goods& fashion) {
    return std::ranges::count(deletedIds, fashion.id) || std::ranges::count(added, fashion.id, &p_goods::id);
  });
  owned_.insert(owned_.end(), added.begin(), added.end());
  std::ranges::sort(owned_, {}, [](const p_goods& fashion) { return std::pair(fashion.type, fashion.id); });
  Dispatcher::dispatchEvent(EventType::FASHION_DATA_UPDATE);
}

std::vector<p_goods> RoleFashionModel::ofKind(int kind) const {
  std::vector<p_goods> chosen;
  std::ranges::copy_if(owned_, std::back_inserter(chosen), [=](const p_goods& fashion) {
    return kind == FashionKind::any || fashion.type == kind;
  });
  return chosen;
}

std::vector<p_goods> RoleFashionModel::worn() const {
  std::vector<p_goods> chosen;
  std::ranges::copy_if(owned_, std::back_inserter(chosen), isWorn);
  return chosen;
}

// The pointer is good only until the next change of the list.
const p_goods* RoleFashionModel::find(int id) const {
  const auto found = std::ranges::find(owned_, id, &p_goods::id);
  return found == owned_.end() ? nullptr : &*found;
}

std::int64_t RoleFashionModel::power() const {
  std::int64_t sum = 0;
  for (const p_goods& fashion : owned_) sum += fashion.power;
  return sum;
}
