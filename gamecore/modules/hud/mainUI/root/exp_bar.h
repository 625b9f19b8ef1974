// The experience bar at the lower edge. It runs to what was gained, through the levels on the way.
#pragma once
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/progress.h"

class MainUIExpBar : public ui::BaseLayer {
 public:
  MainUIExpBar();

 private:
  void showText();
  void expChanged(const ExpChange& change);
  void levelChanged(const LevelChange& change);
  void runFull(float from, int further);
  void run(float from, float to, float seconds, std::function<void()> done = {});

  Ref<ui::ProgressBar> bar_;
  Ref<Label> text_;
  Ref<> light_;
  bool passesLevels_ = false;
};
