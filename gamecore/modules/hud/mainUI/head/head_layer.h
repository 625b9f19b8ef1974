// The player's head in the upper left corner: portrait, level, combat power, health, mana and the VIP badge,
// with the PK mode, the buffs and the shortcuts to the money features.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/progress.h"

/// The share of a bar; 0 where there is no maximum.
inline float healthPercent(double value, double most) {
  return most > 0 ? static_cast<float>(value / most * 100) : 0;
}

/// The portrait of a class and sex (RoleModel::getRoleImg); a plain one where the game has none.
std::string rolePortrait(int category, int sex, int kind);

class MainUIHeadLayer : public ui::BaseLayer {
 public:
  MainUIHeadLayer();

 private:
  struct Gauge {
    Ref<ui::ProgressBar> bar;
    Ref<Label> text;
    std::pair<int, int> shown = {-1, -1};
    void show(int value, int most, float seconds);
  };

  void showRole();
  void showGauges(float seconds);
  void showPower();
  void showVip();

  ui::Form form_{*this, "MainUIHeadLayer"};
  Gauge hp_, mp_;
  Ref<engine::AtlasLabel> power_, vipLevel_;
  Ref<Label> level_;
  Ref<ui::Button> portrait_, vipArea_;
  Ref<> vipIcon_, trialVip_;
};
