// Panels that cover the screen for a moment in a new character's first hours.
#pragma once
#include "gamecore/common/popups.h"
#include "gamecore/ui/base_layer.h"

/// Greets a new character; its one button leads to the first mission.
class WelcomePanel : public ui::BaseLayer {
 public:
  WelcomePanel();
  void onExit() override;
};

/// Something has opened to the player: its picture over a bar. It closes when the bar is full.
class SystemOpenEffPanel : public ui::BaseLayer, public ui::Celebration {
 public:
  SystemOpenEffPanel(int type, std::function<void()> callBack);
};

/// Presents a hero who is lent for a while. Any touch closes it.
class HeroActivityView : public ui::BaseLayer, public ui::Celebration {
 public:
  HeroActivityView(int sex, int category);
  bool onTouchBegan(const Touch& touch) override;
};

/// The trial is over: invites the player to open a hero for good. Empty without its sheet.
Ref<ui::BaseLayer> showTrialEndPopup();
