// The fixed buttons under the small map: the social menu that folds out to the left, strategy articles, the
// VIP service, and the badge of the next system to open. Its origin is the upper right corner of the screen.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"

class MainUICornerButtons : public ui::BaseLayer {
 public:
  MainUICornerButtons();

 private:
  void createSocialView();
  void setSocialOpen(bool open);
  void checkSocialNotice();
  /// Each appears once it is due, and stays.
  void createGonglueBtn();
  void createVipKeFuBtn();
  void arrange();
  void checkShowSystemOpenTip();

  ui::Form form_{*this, "MainUIActivityView"};
  bool openSocialState_ = false;
  Ref<ui::Button> socialBtn_, gonglueBtn_, vipKefuBtn_;
  std::vector<Ref<ui::Button>> menuSocialBtn_;
  Ref<> socialViewBg_, systemOpenTipView_;
  Ref<> escape_;  // takes Escape while the social menu is open
};
