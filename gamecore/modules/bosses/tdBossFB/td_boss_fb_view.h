// The side panel of the guard instance: guards, experience, waves and the time. Before the waves it counts
// down to their start, which it then asks for by itself.
#pragma once
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/ui/value_bar.h"

class TDBossFBView : public BossBaseView {
 public:
  TDBossFBView();

 private:
  void showRun();
  void countToStart();
  void countToEnd();

  const TDBossFBModel& model_ = TDBossFBModel::getInstance();
  Ref<ui::MultiLabel> guards_, wave_, time_;
  Ref<ui::ValueBar> exp_;
  bool awaitsStart_ = false;
  bool warned_ = false;  // of the end
};
