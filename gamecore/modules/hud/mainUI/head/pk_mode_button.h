// Shows whom the player may attack, and drops down the four modes that he may choose.
#pragma once
#include "gamecore/ui/button.h"

class PkModeButton : public ui::Button {
 public:
  PkModeButton();
  void onExit() override;

 private:
  void updatePKMode(int mode);
  void onClicked() override;
  void openSelector();
  void closeSelector();

  Ref<> selector_;
  Ref<> escape_;  // takes Escape while the selector is open
};
