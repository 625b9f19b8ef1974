// The card below the tracker that shows the current task while the player is in the idle map. It follows the
// store and the map by itself.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/html_label.h"

class HangTaskCard : public ui::BaseLayer {
 public:
  HangTaskCard();
  void onTouchEnded(const Touch& touch) override;

 private:
  void refresh();
  void run();

  MissionPtr task_;  // null while the card is hidden
  Ref<ui::HtmlLabel> description_, tips_;
};
