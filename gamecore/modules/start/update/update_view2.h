// The first screen: shows how the client is brought up to date, then hands over to the game.
#pragma once
#include "gamecore/manager/update/hot_update.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/progress.h"

class UpdateView2 : public Layer {
 public:
  /// `enterGame` gets the header fields of the update server, or nothing when it was not asked. The screen
  /// goes afterwards.
  UpdateView2(UpdateDevice, std::function<void(const std::optional<HeadTab>&)> enterGame);

 private:
  void refresh();
  void showQuestion();

  // Read first: from then on files of a patch count, and a bad one must not hide what leads to the next.
  ui::Form form_{*this, "UpdateView2"};
  HotUpdate update_;
  Ref<Label> progress_, prompt_, version_;
  Ref<> waiter_, bar_, question_;
  Ref<ui::ProgressBar> filling_;
};
