// The badge with the next locked system and what it still waits for; a touch opens its notice. Its hosts show
// it while SystemOpenModel::getDataByAll has an answer, and update it when level, grade or day change.
#pragma once
#include "gamecore/ui/base_layer.h"

class SystemOpenTipView : public ui::BaseLayer {
 public:
  SystemOpenTipView();
  void updateView();
  bool onTouchBegan(const Touch& touch) override;

 private:
  Ref<Sprite> icon_, words_;
  Ref<engine::AtlasLabel> missing_;
};
