// The button of the combined skill of the three characters. A ring of rage fills while it cools down, and
// burns when it is ready.
#pragma once
#include "gamecore/animation/animation_view.h"
#include "gamecore/modules/hud/mainUI/skills/skill_button_parts.h"

class MainUIHejiBtn : public Node {
 public:
  MainUIHejiBtn();

  /// Looks again whether the skill is learned.
  void updateBtn();

 private:
  void press();
  void updateNuqiState(bool cooling);
  void changeMapHandler();

  int id_ = 0;  // 0: not learned
  bool needGuide_ = false;
  Ref<Sprite> icon_;
  Ref<engine::ProgressSprite> filling_;
  Ref<AnimationView> nuqiEffect_;
  Ref<SkillCooldown> cooldown_;
};
