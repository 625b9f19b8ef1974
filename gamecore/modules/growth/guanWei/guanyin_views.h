// The official seals.
#pragma once
#include "gamecore/config/tables/guanyin.h"
#include "gamecore/modules/growth/growth_widgets.h"

/// All seals with what they give and ask for, and a button on those that the rank allows. 560 x 560.
class GuanyinView : public ui::BaseLayer {
 public:
  GuanyinView();

 private:
  void fill(Node& cell, const GuanyinRow& seal);

  ui::Form form_{*this, "GuanyinView"};
};

/// The same as a list beside the details of one seal. Nothing in the live game opens it.
class GuanWeiRightView : public ui::BasePanel {
 public:
  GuanWeiRightView();

 private:
  void showSelected();

  ui::Form form_{*this, "GuanWeiRightView"};
  Ref<ui::TableView> list_;
  Ref<> details_;
};
