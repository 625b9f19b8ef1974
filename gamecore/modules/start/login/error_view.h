// Collects the errors that nothing caught, behind a small arrow in the corner of the screen. Only developer
// builds report any.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/stack.h"

class ErrorView : public ui::BaseLayer {
 public:
  ErrorView();
  void onErrorMsg(const std::string& text);
  bool onTouchBegan(const Touch& touch) override;

 private:
  void updateState(bool open);
  void showPending();

  bool open_ = false;
  std::vector<std::string> pending_;
  Ref<ui::Button> arrow_;
  Ref<> panel_;
  Ref<ui::LabelContentUtil> lines_;
};
