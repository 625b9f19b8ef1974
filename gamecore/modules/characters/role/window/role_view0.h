// The role window: a frame with the menu of the character windows, around the equipment page or the fashion
// page.
#pragma once
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/ui/base_panel.h"

class RoleView0 : public ui::BasePanel {
 public:
  explicit RoleView0(const OpenClose& how);
  void onCloseClickedHandler() override;

 private:
  void showRolePage();
  void showFashionPage();

  RoleRequest param_;
  bool isGuide_;
  Ref<> page_;
};
