// The player's missions as the server last described them. What can be done with them is in
// mission.h.
#pragma once
#include <functional>
#include <map>
#include <set>
#include <span>

#include "gamecore/common/map_kinds.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/missions/mission/mission_vo.h"

class MissionModel : public BaseModel<MissionModel> {
 public:
  // --- What the server says. Each raises MISSION_LIST_UPDATE; missions without a row are dropped. ---

  /// The complete list: what it does not name is gone.
  void initMissionList(std::span<const p_mission_info> list);
  void updateMissionList(std::span<const int> deleted, std::span<const p_mission_info> updated);
  // These two ignore a mission that is not stored.
  void setStatus(int id, int status);
  void setListener(int id, const p_mission_listener& counter);

  // --- Questions ---

  /// Null when there is none.
  MissionPtr getMission(int id) const;
  MissionPtr getMainMission() const { return getMission(mainMissionId_); }
  /// The mission has neither gone nor changed its status since.
  bool isStill(const MissionVO& mission) const;
  /// A mission that runs asks to clear this map, and so opens it for nothing.
  bool isSentTo(int mapId) const;
  /// The main mission first, then the branches in the order of the table's `sort_type2`.
  std::vector<MissionPtr> getListMission() const;

  /// The status to show over an NPC: finished before acceptable before running; 0 for no sign.
  int getNpcMissionStatus(int npcId) const;
  /// What the NPC has to give or to take back.
  std::vector<MissionPtr> getNpcMissionListOfMainAndBranch(int npcId) const;
  Signal<int> npcSignChanged;  // the NPC's id

  static bool isInGuaJiMap() { return GameUtil::isGuaJiMap(); }
  static bool isInGuaJiOrPKMap() { return GameUtil::isInGuaJiOrPKMap(); }

  /// Up to this level a main mission that runs automatically waits only so many seconds at each step.
  struct AutoRun {
    int level = 0, seconds = 0;
  };
  static AutoRun getConfigOfAutoRunMission();
  /// Those seconds, while the player's level and the device's switch allow it.
  static std::optional<int> autoRunDelay();
  /// From this level on the tracker has no arrows.
  static int guideLevelLimit();

  // --- Where the player is going ---

  /// Runs once the player has left the idle map. A later one replaces it; an empty one clears it.
  void setReturnCityCallBack(std::function<void()> work) { callBackOfReturnCity_ = std::move(work); }
  /// Hands it out once, so that it can't run twice. Empty when there is none.
  std::function<void()> takeReturnCityCallBack() { return std::exchange(callBackOfReturnCity_, nullptr); }

 private:
  void store(MissionVO mission);
  void store(const p_mission_info& info);
  void remove(int id);

  std::map<int, MissionPtr> missions_;
  std::map<int, std::set<int>> byNpc_;  // mission ids, under the NPC that their status names
  int mainMissionId_ = 0;
  std::function<void()> callBackOfReturnCity_;
};
