// Achievements and the medal. Each step of the medal asks for one group of achievements, a "classify".
#pragma once
#include <set>
#include <span>
#include <unordered_map>
#include <vector>

#include "gamecore/common/level_star.h"
#include "gamecore/config/tables/achieve_medal.h"
#include "gamecore/config/tables/achievement.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/achievement.h"

struct Achievement {
  enum Status { running, met, completed };
  const AchievementRow* row = nullptr;
  Status reward_status = running;
  int cur_progress = 0;

  int target() const;
};

class AchievementModel : public BaseModel<AchievementModel> {
 public:
  /// The last record names the current group. Records without a row are left out.
  void updateAchievementInfo(std::span<const p_achievement> records, bool full);
  int getCurrShowClassifyID() const { return classify_; }
  /// Of the current group: those with a reward first, completed ones last. `cur_progress` is what is shown.
  std::vector<Achievement> getAchievements() const;
  int countCompleted() const;
  bool isClassifyComplete() const;

  /// A step that the ladder lacks changes nothing.
  void setMedal(LevelStar step);
  int getMedalLevel() const { return medal_.level; }
  int getMedalStar() const { return medal_.star; }
  /// Null before the first medal.
  const AchieveMedalRow* getCurAchieveMedalVO() const {
    return gameconfig::achieve_medal[medal_.level][medal_.star];
  }
  /// At the top it is the current one.
  const AchieveMedalRow* getNextAchieveMedalVO() const;
  bool isMaxLevelMaxStar() const { return isTopStep(gameconfig::achieve_medal, medal_); }

  bool canRaiseMedal() const { return isClassifyComplete() && !isMaxLevelMaxStar(); }
  /// The same, once an artifact has opened the system.
  bool isNotice() const;
  /// Tells the main screen and the list of hints.
  void updateTipNum() const;

 private:
  std::unordered_map<int, Achievement> told_;  // by row id
  std::set<int> listed_;                       // the event ids of the last full reply
  int classify_ = 1;
  LevelStar medal_;
};
