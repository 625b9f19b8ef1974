// Celebrates a new level of a wing, a mount or a strange fire over the blurred screen, until it is touched.
#pragma once
#include "gamecore/common/popups.h"
#include "gamecore/modules/growth/ladder/ladder_events.h"
#include "gamecore/ui/ui.h"

class GuangYiActivityView : public ui::BaseLayer, public ui::Celebration {
 public:
  explicit GuangYiActivityView(LadderLevelUp rise);

  bool onTouchBegan(const Touch&) override { return true; }
  void onTouchEnded(const Touch&) override { PanelManager::popView(refTo(*this)); }
};
