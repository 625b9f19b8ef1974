// The soul with its six layers on the left; on the right its attributes, or the exchange of a level for soul
// power.
#pragma once
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/ui/value_bar.h"

struct SoulVoRow;

class LianHunView : public ui::BasePanel {
 public:
  LianHunView();

 private:
  void refresh();
  void showSoul(const SoulVoRow& row);
  void addLayer(const SoulVoRow& row, int layer);
  void showLayerTip(int type, int layer);
  void showMode();
  void showAttributes();
  void showExchange();
  void showSoulPower();
  void playRefining();

  ui::Form form_{*this, "LianHunView"};
  bool exchanging_ = false;
  Ref<> soul_, page_, refining_;
  Ref<ui::ValueBar> power_;
  Ref<ui::Button> refineBtn_, modeBtn_;
};
