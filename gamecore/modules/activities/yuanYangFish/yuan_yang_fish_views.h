// The control with which a fish is pulled in, and the fisherman's window.
#pragma once
#include "gamecore/modules/activities/activity_widgets.h"

class YuanYangFishView : public Node {
 public:
  struct Options {
    int hookTime = 0;  // milliseconds until the bite
    std::function<void()> onPull, onMissed;
  };
  explicit YuanYangFishView(Options options);

 private:
  void tick();
  void showBite();

  Options options_;
  int elapsed_ = 0;
  bool biting_ = false;
  Ref<ui::ProgressBar> waitRing_, biteRing_;
  Ref<> blink_;
  Ref<Label> status_;
};

class YuanYangFishNpcView : public ui::BasePanel {
 public:
  YuanYangFishNpcView();
};
