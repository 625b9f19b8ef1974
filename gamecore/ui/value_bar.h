// A bar on its track with "12/40" on it: blessing, experience, progress towards a goal.
//
//   bar_ = form_.add("blessBar", ui::newValueBar({.size = {320, 22}}));
//   bar_->setValue(wing.bless, row->max_bless);
#pragma once
#include "gamecore/ui/progress.h"

namespace ui {

class ValueBar : public Node {
 public:
  struct Options {
    Size size = {};  // absent: the track's
    std::string bar = "#common/progress.png", track = "#common/progress_bg.png";
    int fontSize = 16;
    Text before = {};     // "祝福值："
    bool capped = false;  // 45 of 40 reads "40/40"
  };
  explicit ValueBar(Options options);

  /// With `seconds` the bar runs there. Nothing is needed of a `most` of 0, so that bar is full.
  void setValue(double now, double most, float seconds = 0);
  /// In place of the numbers until the next value: "已满级".
  void setString(const Text& text) { label_->setString(text); }
  float getPercentage() const { return bar_->getPercentage(); }

 private:
  Options options_;
  Ref<ProgressBar> bar_;
  Ref<Label> label_;
};

/// Placed by its middle.
Own<ValueBar> newValueBar(ValueBar::Options options = {});
Own<ValueBar> newValueBar(double now, double most, ValueBar::Options options = {});

}  // namespace ui
