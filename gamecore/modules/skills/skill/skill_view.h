// The skill window: the hotkeys on the left, the skills of one of the three characters on the right.
#pragma once
#include "gamecore/ui/base_panel.h"

class SkillView2 : public ui::BasePanel {
 public:
  SkillView2();
};
