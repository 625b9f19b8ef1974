// An NPC's portrait and words, and nothing else. A touch anywhere closes it.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/base_layer.h"

class NpcTalkView : public ui::BaseLayer {
 public:
  explicit NpcTalkView(const OpenClose& how);
  bool onTouchBegan(const Touch&) override { return true; }
  void onTouchEnded(const Touch&) override;
};
