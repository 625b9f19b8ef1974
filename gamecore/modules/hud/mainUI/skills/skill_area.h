// The lower right corner of the main screen, which is its origin: the attack pad, the skill ring, the
// combined skill, and the buttons to fight automatically, to become stronger and to pick up.
#pragma once
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/skills/attack_pad.h"
#include "gamecore/modules/hud/mainUI/skills/heji_button.h"
#include "gamecore/modules/hud/mainUI/skills/skill_ring.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"

class MainUISkillView : public ui::BaseLayer {
 public:
  MainUISkillView();

 private:
  void toggleAutoFight();
  void mapChangeHandler();
  void showAutoFight(bool on);
  void showStrongBtn(bool isShow);

  void flyNewSkill(const NewSkillFlight& skill);
  void fly(const NewSkillFlight& skill, Node& target, std::function<void()> arrived = {});

  Ref<MainUISkillNormalBtn> centerBtn_;
  Ref<SkillRing> ring_;
  Ref<MainUIHejiBtn> hejiBtn_;
  Ref<ui::Button> autoFightBtn_, strongBtn_;
  Ref<> pickBtn_, autoFightEffect_, autoStartHint_;
  Subscription autoStart_;
  std::int64_t startedByItself_ = 0;  // when automatic fighting has done so last
  bool isLeftToPlayer_ = false;  // he has switched automatic fighting off: no map of this run starts it again
};
