// What the hotkey slots and the button of the combined skill have in common.
#pragma once
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/ui/names.h"

/// Follows the cooldown of one skill, also one that began before the button was made.
class SkillCooldown : public Node {
 public:
  /// `show` gets the share of the time that is over, from 0 to 1; `changed` is told when cooling begins or
  /// ends.
  SkillCooldown(std::function<void(float over)> show, std::function<void(bool cooling)> changed);

  /// 0: none.
  void follow(int skillId);
  bool isCooling() const { return cooling_; }

 private:
  void start(std::int64_t gone, std::int64_t total);
  void setCooling(bool on);

  std::function<void(float)> show_;
  std::function<void(bool)> changed_;
  int skillId_ = 0;
  bool cooling_ = false;
};

/// Casts by hand. A skill that can't go out now is the next that fighting tries.
void castByHand(int skillId);

/// A skill's icon, cut round.
Own<Sprite> newRoundIcon(std::string_view image, float diameter);
