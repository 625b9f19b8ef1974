// One of the eight hotkey slots on the ring: a skill, an item, or a plus sign. A drag on it turns the ring.
#pragma once
#include "gamecore/modules/hud/mainUI/skills/skill_button_parts.h"

struct RingDrag {
  enum Type { down, step, dropped } type;
  float dis = 0;  // of a step, upward
};

namespace EventType {
inline Event<RingDrag> MAINUI_SKILL_BTN_MOVE{"MAINUI_SKILL_BTN_MOVE"};
}

/// A finger that has moved this far, across and up together, no longer presses.
inline bool isSwipe(Vec2 from, Vec2 to) { return std::abs(to.x - from.x) + std::abs(to.y - from.y) >= 10; }

class MainUISkillBtn : public Node {
 public:
  explicit MainUISkillBtn(int index);

  /// Reads the slot's setting again.
  void updateBtn();

 private:
  void showAvailability();
  void cast();
  void press();

  int index_;
  int id_ = 0;  // a skill that is learned, or an item type; 0: nothing
  Ref<Sprite> icon_;
  Ref<SkillCooldown> cooldown_;
  Vec2 lastPoint_;
};
