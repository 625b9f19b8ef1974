// One icon of the upper rows, with its red point and the line under it: a countdown, a tip, or "已开启".
#pragma once
#include "gamecore/modules/hud/mainUI/main_ui_config.h"
#include "gamecore/ui/button.h"

class ActivityIcon : public ui::Button {
 public:
  explicit ActivityIcon(const RightTopIcon& config);

  const RightTopIcon& config() const { return config_; }
  /// Asks the features again for picture, red point and end time.
  void refresh();

 private:
  void onClicked() override;
  void showState();

  const RightTopIcon& config_;
  std::string picture_;
  Ref<> stateBg_;
  Ref<Label> state_;
  std::optional<TimerId> countDown_;
};
