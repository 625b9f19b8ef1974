// Opens and closes the game's main windows one after the other, for a developer to watch.
#pragma once
#include "gamecore/util/signal.h"

class TestModuleControl {
 public:
  static TestModuleControl& getInstance();

  /// Runs the steps from `first` to 100, in place of a run that is going. Debug builds only.
  void startUiTest(int first = 1, double interval = 1);
  void endUiTest() { timer_.end(); }
  bool isRunning() const { return static_cast<bool>(timer_); }

 private:
  void runStep();

  int step_ = 0;
  Subscription timer_;
};
