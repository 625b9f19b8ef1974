// The boss hall: a tab for each kind of boss.
#pragma once
#include "gamecore/ui/base_panel.h"

class BossFBView : public ui::BasePanel {
 public:
  explicit BossFBView(const OpenClose& how);
  void onCloseClickedHandler() override;

  /// Tells the player why not.
  static bool mayOpen();

 private:
  bool isGuide_;
};
