/*
 * Shows one restart dialog at a time, remembered in a static reference.
 */
#include "gamecore/platform/restart_dialog.h"

#include "gamecore/ui/alert_view.h"

void showRestartDialog(std::function<void()> leave, std::string_view message, bool mayStay) {
  static Ref<ui::AlertView> shown;
  // While a dialog is there, the `leave` and `message` of a further call are dropped; the first
  // ones stay in force.
  if (shown) return;
  if (message.empty()) message = "游戏里切换账号需要退出游戏，自动退出后请重新打开游戏";
  shown = ui::createAlertView({.desc = Markup(std::string(message)),
                               .btns = {{"退出游戏", std::move(leave)}},
                               .closeButton = mayStay,
                               .closesOutside = mayStay});
}
