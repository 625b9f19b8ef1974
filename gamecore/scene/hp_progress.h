// The bar over a head that shows life or inner power.
#pragma once
#include "gamecore/ui/progress.h"

class HpProgress : public Node {
 public:
  struct Options {
    std::string hpbg = "#common/hpBg.png", hpgreen = "#common/hpImg.png";
    float y = -5;  // of the bar on its ground
    float scale = 1;
  };
  static const Options usual;  // made once, since its names take memory
  explicit HpProgress(const Options& options);

  /// A great loss runs down, everything else jumps.
  void updateHp(double value, double max);

 private:
  Ref<ui::ProgressBar> progress_;
  double curHp_ = 0, maxHp_ = 1;
};
