// The pad under the skill ring. A tap on its button attacks; a swipe down chooses a monster, a swipe up a
// player. Other touches within the ring end here, so that a thumb that misses a slot doesn't start a walk.
#pragma once
#include "gamecore/ui/names.h"

class MainUISkillNormalBtn : public Node {
 public:
  explicit MainUISkillNormalBtn(float radius);
  const Ref<>& button() const { return button_; }

 private:
  static void released(const Touch& touch);

  Ref<> button_;
};
