// The popup that announces a new skill or a special ring for three seconds. When it goes, the main screen
// flies the skill's icon onto the hotkeys.
#pragma once
#include <functional>
#include <optional>
#include <span>

#include "gamecore/proto/skill.h"
#include "gamecore/ui/names.h"

struct SkillRingTipOptions {
  int skill_id = 0;
  int typeid_ = 0;  // the ring, where there is no skill
  bool is_hero = false;
  /// Of a secret skill: the popup shrinks toward this point of its parent, and nothing flies to the hotkeys.
  std::optional<Vec2> topos = {};
  std::function<void()> exit_callback = {};
};

/// In the middle of the parent, else of the screen. False: the tables don't know what it would show.
bool showSkillRingTip(SkillRingTipOptions options, Node* parent = nullptr);

namespace HeroSkillEffect {

/// Announces the skills that heroes have learned, one after the other and a second apart.
void addData(std::span<const p_role_skill> skills);

}  // namespace HeroSkillEffect
