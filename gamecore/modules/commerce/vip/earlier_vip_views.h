// The VIP windows of earlier editions, all dormant.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/ui.h"

/// Ten levels as tabs, with a level gift and a daily gift to claim.
class VipView : public ui::BasePanel {
 public:
  explicit VipView(const OpenClose& how);
};

/// Three tiers that are bought for money instead of being reached.
class VipIosView : public ui::BasePanel {
 public:
  VipIosView();
};

/// The privileges of the tier `index`.
class VipIosShowDescView : public ui::BasePanel {
 public:
  explicit VipIosShowDescView(const OpenClose& how);
};
