// The small popup that shows what a reward box holds. A touch beside it closes it.
//
//   showBoxTip(*this, *box, GameUtil::parseReward(row.reward));
#pragma once
#include "gamecore/config/cells.h"
#include "gamecore/ui/base_layer.h"

class BoxTipView : public ui::BaseLayer {
 public:
  explicit BoxTipView(const std::vector<gameconfig::Reward>& rewards);

  bool onTouchBegan(const Touch& touch) override;
  void onCloseClickedHandler() override;
};

/// Above the box and within the screen, in place of the tip that is shown. It goes with its owner.
Ref<BoxTipView> showBoxTip(Node& owner, const Node& box, const std::vector<gameconfig::Reward>& rewards);
