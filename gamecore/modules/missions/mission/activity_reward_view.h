// A note at the left edge of the screen: a daily instance has ended and its reward waits.
#pragma once
#include "gamecore/ui/base_layer.h"

class ActivityRewardView : public ui::BaseLayer {
 public:
  static Ref<ActivityRewardView> show();
  ActivityRewardView();
};
