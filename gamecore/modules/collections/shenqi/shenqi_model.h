// The first generation of artifacts. Idle stages win their fragments; when all fragments of one are
// activated, the artifact can be. Artifacts are counted from 1 by their `sort`.
#pragma once
#include <map>
#include <set>
#include <span>
#include <vector>

#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/shenqi.h"

class ShenQiModel : public BaseModel<ShenQiModel> {
 public:
  enum DebrisStatus { notGained, gained, activated };

  static int getShenQiTotalNumber() { return static_cast<int>(gameconfig::shenqiVO.size()); }
  static const ShenqiVoRow* getShenQiByIndex(int sort) { return gameconfig::shenqiBySort[sort]; }
  /// The ids of the artifact's fragments.
  static std::vector<int> getSuiPianByShenQiIndex(int sort);

  /// Replaces everything. Ids without a row are left out.
  void handleShenQiInfo(std::span<const p_shenqi_info> list);
  Signal<> updateInfo;

  bool isActive(int sort) const { return active_.contains(sort); }
  DebrisStatus getDebrisStatus(int debrisId) const;
  /// How many of the artifact's fragments have this status.
  int countDebris(int sort, DebrisStatus status) const;
  /// The artifact to work on.
  int getShowShenQiIndex() const;
  /// All its fragments are activated, and it is not.
  bool isCanJiHuoShenQi(int sort) const;
  /// A fragment or an artifact waits to be activated.
  bool isNotices() const;
  int getPowerTotalCount() const;

  /// The artifact of either generation that was activated last since the login; 0: none.
  int getCurrJiHuoShenQiID() const { return currJiHuoShenQiID_; }
  void setCurrJiHuoShenQiID(int id) { currJiHuoShenQiID_ = id; }

  // --- The reward of the last activation, mostly a skill book ---
  // The activation tip uses it when it closes, so the bag does not offer it.

  void parseSkillBook(std::string_view reward);
  /// The item type for the player's class; 0: none.
  int getRewardSkillBookID() const;
  bool isNotShenQiRewardGood(int typeId) const;

 private:
  std::set<int> active_;                // by sort
  std::map<int, DebrisStatus> debris_;  // by id
  std::map<int, int> skillBooks_;       // by class
  int currJiHuoShenQiID_ = 0;
};
