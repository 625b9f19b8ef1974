// The timed rune missions: eight of them, each of which gives one rune of a set.
#pragma once
#include <fmt/format.h>

#include <algorithm>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/rune_mission.h"

struct HeJiTimingActModel : BaseModel<HeJiTimingActModel> {
  enum Status { running, ready, fetched };

  bool getIsOpen() const { return end_time > GameGlobal.serverTime; }
  bool isNotify() const { return count(ready) > 0; }
  int count(Status status) const {
    return static_cast<int>(std::ranges::count(mission_list, status, &p_rune_mission::reward_status));
  }

  void initMissionList(std::vector<p_rune_mission> missions) {
    mission_list = std::move(missions);
    std::ranges::sort(mission_list, {}, [](const p_rune_mission& mission) {
      return std::pair(mission.reward_status == ready ? -1 : mission.reward_status, mission.id);
    });
    updateMissionList.emit();
  }

  /// One that isn't listed is not added.
  void updateMission(const p_rune_mission& mission) {
    const auto kept = std::ranges::find(mission_list, mission.id, &p_rune_mission::id);
    if (kept != mission_list.end()) *kept = mission;
    initMissionList(mission_list);
  }

  /// The wedge of the disc that a mission stands for, 1 to 8, and the picture of its rune.
  static int getSubBaGuaIndex(const p_rune_mission& mission) {
    return mission.id - (mission.activity_id - 1) * 8;
  }
  static std::string getSubBaGuaIconPath(const p_rune_mission& mission) {
    return fmt::format("ui/fuwen/{}0{}.png", mission.activity_id, getSubBaGuaIndex(mission));
  }

  std::int64_t end_time = 0;                 // server time
  std::vector<p_rune_mission> mission_list;  // those to be fetched first, the fetched ones last
  Signal<> updateMissionList;
  Signal<const p_rune_mission&> reward_mission;  // was fetched just now
};
