// How far the download of all resource packages is, and the reward for finishing it.
#pragma once
#include "gamecore/ui/ui.h"

class UpdatePanel : public ui::BasePanel {
 public:
  UpdatePanel();

 private:
  void addReward();
  void checkProgress();

  ui::Form form_{*this, "UpdatePanel"};
  Ref<Sprite> tip_, frame_;
  Ref<ui::ProgressBar> bar_;
  Ref<Label> label_;
  Ref<ui::Button> fetchButton_;
  TimerId checks_ = 0;
};
