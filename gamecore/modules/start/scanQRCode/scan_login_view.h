// On the title screen: logs the phone in with the code that the web edition shows.
#pragma once
#include "gamecore/ui/base_layer.h"

class ScanLoginView : public ui::BaseLayer {
 public:
  ScanLoginView();
};
