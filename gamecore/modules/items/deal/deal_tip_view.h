// Another player's invitation to a trade. However the dialog goes, the inviter gets an answer.
#pragma once
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/ui/base_panel.h"

class DealTipView : public ui::BasePanel {
 public:
  explicit DealTipView(const OpenClose& how);
  bool onTouchBegan(const Touch&) override { return true; }
  void onExit() override;

 private:
  ui::Form form_{*this, "DealTipView"};
  DealPartner inviter_;
  bool agreed_ = false;
};
