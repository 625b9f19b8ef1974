// The main screen: one layer over the map that holds all its parts. They are laid out for 1280 x 720 and
// more, each from its own corner; a smaller screen shows the whole smaller.
#pragma once
#include "gamecore/modules/hud/mainUI/foot/func_view.h"
#include "gamecore/modules/hud/mainUI/icons/activity_view.h"
#include "gamecore/modules/hud/mainUI/root/small_map_button.h"

class MainUIView : public ui::BaseLayer {
 public:
  explicit MainUIView(bool isInSafeArea);

  Ref<MainUIActivityView> activityView;
  Ref<MainUIFuncView> funcView;
  Ref<SmallMapButton> smallMapBtn;

  void onEnter() override;
  void onExit() override;

 private:
  ui::Form form_{*this, "MainUIView"};
  Ref<> mainuiTips_;  // lies over the windows
};
