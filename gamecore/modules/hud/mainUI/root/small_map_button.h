// The corner of the main screen that says where the player is and what time it is. A tap opens the map; the
// button on it leads into the idle stages and out again.
#pragma once
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"

class SmallMapButton : public ui::Button {
 public:
  explicit SmallMapButton(bool isInSafeArea);

  static std::string getMapName();
  const Ref<ui::Button>& getGuaJiBtn() const { return lixianguaji_; }
  void updateForNotifySafeArea(bool safe);
  /// Where the label of the network's delay belongs, on the screen.
  Vec2 netDelayPlace() const { return convertToWorldSpace(form_["netDelay"]); }

 private:
  void showMap();
  void announceMap();
  void showPosition();
  void showClock();
  void showLock();

  void onClicked() override;
  void onIdleButton();
  void guideToIdleStages(bool out);

  ui::Form form_{*this, "MainUIView"};
  Ref<Label> mapName_, position_, clockLabel_;
  Ref<ui::Button> lixianguaji_;
  Ref<> lock_;
  std::int64_t shownMinute_ = -1;
};
