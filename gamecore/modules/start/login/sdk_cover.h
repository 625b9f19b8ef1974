// Lies over the title screen until the store's own login has let the player in.
#pragma once
#include "gamecore/ui/base_layer.h"

class SdkCover : public ui::BaseLayer {
 public:
  SdkCover();
  void onTouchEnded(const Touch&) override;

 private:
  bool opensByTouch_ = false;  // the store's login, which has no button here
};

/// Logs in the way the player chose last, as soon as the service is ready.
void sdkLogin(Node& titleScreen);
