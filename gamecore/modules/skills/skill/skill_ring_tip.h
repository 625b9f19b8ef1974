// The popup that announces a new skill or a special ring for three seconds. When it goes, the main screen
// flies the skill's icon onto the hotkeys.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

struct SkillRingTipOptions {
  int skill_id = 0;
  int typeid_ = 0;  // the ring, where there is no skill
  bool is_hero = false;
  /// Of a secret skill: the popup shrinks toward this point of its parent, and nothing flies to the hotkeys.
  std::optional<Vec2> topos = {};
};

/// In the middle of the parent, else of the screen, where one comes after the other.
void showSkillRingTip(SkillRingTipOptions options, Node* parent = nullptr);
