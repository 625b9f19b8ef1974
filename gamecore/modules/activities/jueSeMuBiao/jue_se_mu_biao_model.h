// Role goals: for a while, stages of the heroes' light wings, mounts and strange fire earn rewards.
#pragma once
#include <vector>

#include "gamecore/config/tables/hero_mission.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/hero_upgrade_activity.h"

class JueSeMuBiaoModel : public BaseModel<JueSeMuBiaoModel> {
 public:
  enum System { wings = 1, mount, fire };
  /// In the order in which goals are listed.
  enum class State { ready, unmet, taken };
  struct Goal {
    const HeroMissionRow* row;
    State state;
  };
  struct Activity {
    const HeroMissionRow* first;  // names the hero and the system, and describes it
    std::int64_t end_time;
    std::vector<Goal> goals;

    int key() const { return first->hero * 100 + first->type; }
    bool isRewards() const;
  };

  /// Activities that the table lacks are left out.
  void updateTabList(const std::vector<p_hero_upgrade_activity>& list);
  /// The goals of one that is listed.
  void updateData(const p_hero_upgrade_activity& record);
  Signal<> update_act_list;

  const std::vector<Activity>& getTabList() const { return list_; }
  const Activity* find(int key) const;
  /// The earliest end; 0 without activities.
  std::int64_t getOverTime() const;
  bool hasNotice() const;

 private:
  void announce();

  std::vector<Activity> list_;
};
