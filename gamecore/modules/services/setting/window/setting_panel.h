// The settings window: five pages behind tabs. Every control changes its setting at once; the changes travel
// to the server when the window closes.
#pragma once
#include "gamecore/ui/base_panel.h"

class SettingPanel : public ui::BasePanel {
 public:
  explicit SettingPanel(const OpenClose& how);
  void onExit() override;
};
