// The icons under the player's head: the VIP discount, the current recharge offer with its guide picture for
// new characters, and the event of the whole server.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"

class HeadShortcuts : public ui::BaseLayer {
 public:
  HeadShortcuts();

 private:
  void flushbtn();
  void updateOpenServerRedPoint();
  bool wantsFirstRechargeGuide() const;
  void flushFirstRechargeGuide();

  ui::Form form_{*this, "MainUIHeadLayer"};
  Ref<ui::Button> payOffer_, event_, guide_;
  bool firstGuideTest_ = true;
};
