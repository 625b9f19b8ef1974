// A page of 765 x 530 with the resource packages and a reward for each, for a window to place.
#pragma once
#include "gamecore/ui/ui.h"

class ZiyuanjiazaiView : public ui::BaseLayer {
 public:
  ZiyuanjiazaiView();

 private:
  void fill(Node& cell, int number);
  void askReloadAll();

  ui::Form form_{*this, "baseset"}, rowForm_{*this, "ZiyuanjiazaiView_itemLayout"};
  Ref<ui::TableView> list_;
};
