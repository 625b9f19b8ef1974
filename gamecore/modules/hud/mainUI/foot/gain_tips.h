// The short lines that say what was just gained or lost, and the banners of some maps and bosses.
#pragma once
#include <deque>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/ui/base_layer.h"

struct MapPiaoziRow;

class MainUITips : public ui::BaseLayer {
 public:
  MainUITips();

  /// Empty for an item that the tables don't know.
  static Markup markupOf(const GainTip& tip);

 private:
  void addTipsHandler(const GainTip& tip);
  void showWaiting();
  static void showPiaoZi(const MapPiaoziRow& banner);

  std::deque<Markup> waiting_;  // for the next frame: of a burst only the lines that stay are laid out
  std::deque<Ref<>> labels_;    // newest first
};
