// The bar above the chat strip through which players' loudspeaker messages run, one after the other.
#pragma once
#include <deque>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/ui/base_layer.h"

class LoudspeakerBar : public ui::BaseLayer {
 public:
  LoudspeakerBar();

 private:
  void showNext();
  void runPass(const Ref<>& content, int passesLeft);

  std::deque<LoudspeakerLine> waiting_;
  bool playing_ = false;
};
