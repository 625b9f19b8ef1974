// The second generation of artifacts. Each has its missions, and can be activated when all their rewards are
// fetched. Artifacts are counted from 1 by their `sort`.
#pragma once
#include <map>
#include <set>
#include <span>
#include <vector>

#include "gamecore/config/tables/shenqi_mission.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/shenqi.h"
#include "gamecore/proto/shenqi_mission.h"

struct ShenQiMission {
  enum State { running, complete, fetched };
  const ShenqiMissionRow* row;
  int cur_progress = 0;
  State state = running;
};

class ShenQi2Model : public BaseModel<ShenQi2Model> {
 public:
  /// The player has come far enough for this generation. Else a tip says what is missing, unless it is
  /// silent.
  static bool isOpen(bool silent = true);
  static int getShenQiTotalNumber() { return static_cast<int>(gameconfig::shenqiVO2.size()); }
  static const ShenqiVo2Row* getShenQiByIndex(int sort) { return gameconfig::shenqi2BySort[sort]; }

  // --- What the server says; ids without a row are left out ---

  /// Replaces the activated artifacts and all missions.
  void setInfo(const m_shenqi_mission_info_toc& info);
  void addShenqiID(int id);
  void updateMission(const p_achievement& mission);
  Signal<> updateInfo;

  bool isJiHuoShenQi(int id) const { return activated_.contains(id); }
  const std::set<int>& getShenqiList() const { return activated_; }
  /// The artifact to work on.
  int getShowShenQiIndex() const;
  /// Rewards to fetch first, fetched ones last. Those of an activated artifact are all fetched.
  std::vector<ShenQiMission> getMissions(int sort) const;
  /// All its rewards are fetched, and it is not activated.
  bool isCanJiHuoShenQi(int sort) const;
  /// There is a reward to fetch or an artifact to activate, and the player's level opens its page.
  bool isNotices() const;
  int getPowerTotalCount() const;

  // --- Five artifacts took the place of one of the first generation, which still opens their system ---

  /// Whatever the server lists counts, activated or not.
  void dealOldShenQi(std::span<const p_shenqi_info> list);
  bool checkOpenOldShenQi(int id) const;

 private:
  void fileArtifact(int id);
  void fileMission(const p_achievement& mission);

  std::set<int> activated_, oldShenQiList_;
  std::map<int, ShenQiMission> missions_;  // by row id
};
