// The row of small icons for what waits for the player: mail, invitations, requests.
#pragma once
#include <map>

#include "gamecore/ui/base_layer.h"

class MainUIPushView : public ui::BaseLayer {
 public:
  MainUIPushView();

 private:
  void updateView();
  Ref<> createIcon(int type, std::string_view picture);

  std::map<int, Ref<>> iconsByType_;  // the slots, in which the icons slide and bob
};
