// A question that answers itself: when its time is over, it counts as answered with the last button.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/label.h"

struct TimeDialogButton {
  Text text = {};  // absent: "取消" and "确定"
  std::function<void()> work = {};
};

struct TimeDialogOptions {
  int time = 0;  // seconds
  Markup msg = {};
  TimeDialogButton btns[2] = {};
};

class TimeDialog : public ui::BaseLayer {
 public:
  explicit TimeDialog(TimeDialogOptions options);
  void closeHandler() { removeFromParent(); }

 private:
  void choose(int button);
  TimeDialogOptions options_;
  Ref<Label> timeRemain_;
};

namespace ui {
/// Over everything else. Empty when there was no time left, which answers at once.
Ref<TimeDialog> showTimeDialog(Node& owner, TimeDialogOptions options);
}  // namespace ui
