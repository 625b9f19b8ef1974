// The inner power of the three characters: levels in tiers of ten, trained with coins. Every tenth level asks
// for a breakthrough. Characters are counted from 1, the main role.
#pragma once
#include <array>

#include "gamecore/common/main_notice.h"
#include "gamecore/manager/base_model.h"

struct NeigongInfo {
  static constexpr int tierLevels = 10;

  int level = 1;  // 0: not activated
  double exp = 0;
  bool is_level_up = false;  // at the last level of a tier: the breakthrough is made
  bool isinit = true;        // the server has said nothing yet

  bool awaitsBreakthrough() const { return level > 0 && level % tierLevels == 0 && !is_level_up; }
  int tier() const { return level / tierLevels - (awaitsBreakthrough() ? 1 : 0); }
  int stars() const { return level - tier() * tierLevels; }
};

class NeigongModel : public BaseModel<NeigongModel> {
 public:
  const NeigongInfo& getInfo(int hero = 1) const { return infos_.at(hero - 1); }
  void setInfo(int hero, NeigongInfo info);
  Signal<int, const NeigongInfo&> update_info;  // the character, and its record as it was before

  /// Of the main role, free and bound.
  static double coins();
  /// It can be activated, or the coins would fill its level.
  bool canLevelup(int hero) const;
  void checkNotice();
  bool hasNotice() const { return static_cast<bool>(notice_); }
  bool hasNotice(int hero) const { return allNotice_.at(hero - 1); }
  Signal<> noticesChecked;

 private:
  std::array<NeigongInfo, 3> infos_;
  std::array<bool, 3> allNotice_ = {};
  MainNotice notice_{{.button = "skill", .hint = 2}};
};
