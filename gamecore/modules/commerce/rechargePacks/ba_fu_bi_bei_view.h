// The recommended pack, which one recharge earns while its time runs.
#pragma once
#include "gamecore/modules/commerce/rechargePacks/recharge_pack_frame.h"

class BaFuBiBeiView : public RechargePackFrame {
 public:
  BaFuBiBeiView();

 private:
  void refreshView();
  void updateRewardLayer(int payId);
  void act();

  Ref<Label> time_;
};
