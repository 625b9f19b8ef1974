// The notice of one system: what it is, and either what it still waits for or a way to it.
#pragma once
#include "gamecore/modules/services/systemOpen/system_open_model.h"
#include "gamecore/ui/ui.h"

class SystemOpenDetailView : public ui::BaseLayer {
 public:
  explicit SystemOpenDetailView(const OpenClose& how);
  bool onTouchBegan(const Touch& touch) override;
  void onCloseClickedHandler() override;
  void onExit() override { notify(param_.callBack); }

 private:
  void updateView();
  void onOpenSystem();

  ui::Form form_{*this, "SystemOpenDetailView"};
  SystemOpenDetail param_;
  std::string_view link_;  // empty: the button only closes
  Ref<Sprite> titleImg_, iconImg_, desImg_;
  Ref<ui::HtmlLabel> description_, missing_;
  Ref<ui::Button> button_;
};
