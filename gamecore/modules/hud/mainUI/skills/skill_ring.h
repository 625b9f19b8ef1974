// The eight hotkey slots on a circle around the lower right corner of the screen. Four are seen; a drag turns
// the others in.
#pragma once
#include <array>
#include <optional>

#include "gamecore/modules/hud/mainUI/skills/hotkey_button.h"

class SkillRing : public Node {
 public:
  static constexpr int slots = 8;
  static constexpr float radius = 305;

  SkillRing();

  /// Slot 1 to 8.
  MainUISkillBtn& slot(int index) const { return *skillBtnList_.at(index - 1); }
  /// Turns at once so that the slot is seen, and back when no finger has touched the ring for a moment. A
  /// drag leaves it where it is.
  void bringIntoView(int index);

 private:
  void dragged(RingDrag drag);
  void turnTo(float degrees);
  void turnBackLater();

  std::array<Ref<MainUISkillBtn>, slots> skillBtnList_;
  std::optional<float> restBefore_;  // where it turns back to, as long as it will
};
