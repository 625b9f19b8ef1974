// Tells the player that the VIP trial has ended.
#pragma once
#include "gamecore/ui/ui.h"

class VipTiYanEndView : public ui::BasePanel {
 public:
  static constexpr const char *name = "VipTiYanEndView", *sheet = "allPlist/goldBuy.plist";

  VipTiYanEndView();
  void onCloseClickedHandler() override { PanelManager::closeView(name); }
};
