// The screen between the choice of a character and the world. While it shows tips and how far it is, it
// starts the features and loads what the first moments need, a little in every frame.
#pragma once
#include <functional>

#include "gamecore/proto/records/role.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/progress.h"

class LoadingView : public ui::BaseLayer {
 public:
  LoadingView();
  void onEnter() override;
  void onExit() override;

  /// The chosen character is known: its look and the people around it are loaded too.
  void additional(const p_role& role);

 private:
  void addProgress();
  void load();
  void finish();
  void update_progress(double percent, int cap);

  std::size_t next_ = 0;   // of what is loaded at the end
  bool toldRoad_ = false;  // that the features have started
  TimerId loader_ = 0;
  Ref<ui::ProgressBar> bar_;
  Ref<engine::ClipNode> strip_;
  Ref<> light_;
  Ref<Label> percent_;
};
