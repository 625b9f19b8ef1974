// The bar over a player who is taking a flag. While one is seen nobody starts to gather; however the bar
// goes, with the flag, with the player or at its end, gathering is free again.
#pragma once
#include "gamecore/ui/label.h"
#include "gamecore/ui/progress.h"

class CaptureBar : public Node {
 public:
  /// Runs to 100 percent in that time and goes.
  CaptureBar(float seconds, float startPercent);
  void onEnter() override;
  void onExit() override;

  std::function<void()> touched;

 private:
  void follow();

  Ref<ui::ProgressBar> bar_;
  Ref<Label> percent_;
  Ref<> marker_;
};
