// The bosses of the loot map on which the player stands.
#pragma once
#include <algorithm>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/dabao_fb.h"

class EnterMapModel : public BaseModel<EnterMapModel> {
 public:
  static bool isAlive(const p_map_boss_info& boss) { return boss.state == 1; }

  /// The living by their type, then the others by the time of their return.
  const std::vector<p_map_boss_info>& getBossListData() const { return bosses_; }

  void initBossListData(std::vector<p_map_boss_info> bosses) {
    bosses_ = std::move(bosses);
    sort();
    init_boss_list_data.emit();
  }
  /// A boss that is not in the list stays out of it.
  void updateBossListData(const p_map_boss_info& boss) {
    const auto known = std::ranges::find(bosses_, boss.typeid_, &p_map_boss_info::typeid_);
    if (known != bosses_.end()) *known = boss;
    sort();
    bossListChanged.emit();
  }
  Signal<> init_boss_list_data, bossListChanged;

 private:
  void sort() {
    std::ranges::stable_sort(bosses_, {}, [](const p_map_boss_info& boss) {
      return isAlive(boss) ? std::pair(0, boss.typeid_) : std::pair(1, boss.time);
    });
  }

  std::vector<p_map_boss_info> bosses_;
};
