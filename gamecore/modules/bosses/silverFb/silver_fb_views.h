// The entry window of the three crystal instances, and the panel of the silver instance.
#pragma once
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_model.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"

class SilverFbView : public ui::BasePanel {
 public:
  explicit SilverFbView(const OpenClose& how);
};

/// When its time is over it claims the plain reward, or leaves if there is none.
class SilverFbMsgView : public BossBaseView {
 public:
  explicit SilverFbMsgView(int seconds);

 private:
  void updateView();
  void claimDouble();
  void fetchReward(int multiple);

  ui::Form form_{*layer(), "SilverFbMsgView"};
  std::vector<gameconfig::Reward> rewards_;
  Ref<> lines_, guide_;
};
