// Counts the player's buffs and opens their list. It also tells the player's figure of those that come and
// go.
#pragma once
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/ui/button.h"

class BuffButton : public ui::Button {
 public:
  BuffButton();

 private:
  void updateRoleBuffs();

  MainUIModel::Buffs shown_;
};
