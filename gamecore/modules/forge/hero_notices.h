// What the stores of the forge have in common: a red point for each character, and an index of the bag.
#pragma once
#include <algorithm>
#include <array>
#include <map>

#include "gamecore/common/heroes.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/stores/bag_model.h"

/// Characters are counted 1 (the main role) to 3.
class HeroNotices {
 public:
  bool of(int hero) const { return hero >= 1 && hero <= 3 && flags_[static_cast<std::size_t>(hero) - 1]; }
  bool any() const { return std::ranges::count(flags_, true) > 0; }

  /// Asks `test` about every character that the player has. True when a flag changed.
  template <class Test>
  bool update(Test test) {
    const auto flag = [&](int hero) { return GameUtil::isOpenHero(hero) && test(hero); };
    const std::array now = {flag(1), flag(2), flag(3)};
    return std::exchange(flags_, now) != now;
  }

 private:
  std::array<bool, 3> flags_ = {};
};

/// The bag's items of one family: their types by their ids.
struct BagFamily : std::map<int, const ItemVoRow*> {
  /// True when the change concerns the family.
  bool follow(const BagChange& change, bool (*isKind)(int)) {
    const bool left = change.before && erase(change.before->id) > 0;
    const bool came = change.after && isKind(change.after->itemConfig->kind);
    if (came) (*this)[change.after->id] = change.after->itemConfig;
    return left || came;
  }
};
