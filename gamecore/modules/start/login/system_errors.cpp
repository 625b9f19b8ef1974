// What the server says when something is wrong with the whole login.
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/start/login/connection_dialogs.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/notices.h"

namespace {

// Codes with a reaction of their own. The bare numbers in the switch below stay without a notice.
enum SystemError {
  loggedInElsewhere = 10002,
  kicked = 10003,
  maintenance = 10014,
  refusedForGood = 10036,
  replaced = 10041,
  offlineIdling = 19102,
};

// Finds the window's event by its name, so no header of that module is needed; an unknown name
// closes nothing.
void closeIdleWindow() {
  if (WindowEvent* event = WindowEvent::named("OPEN_CLOSE_OFFLINE_GUAJI_VIEW"))
    Dispatcher::dispatchEvent(*event, {.tag = OpenClose::close});
}

}  // namespace

// Records and logs the code first, whatever follows. Cases that return have dealt with the message
// themselves; those that break, and codes not listed, end in the notice with the server's text. So
// 10005 shows nothing, while 19102 closes a window and shows the text too.
void onSystemError(int error_no, const std::string& error_info) {
  GameGlobal.systemErrorNo = error_no;
  Log::info("login", "system error {}: {}", error_no, error_info);
  switch (error_no) {
    case maintenance:
      // Set before the warning opens, so it holds while the player is still reading.
      GameGlobal.forbidReconnect = true;
      return showWarnView(error_info, 15, [] {
        GameGlobal.isWindows ? LoginController::returnToLogin() : device().exitGameNow();
      });
    case loggedInElsewhere:
      return NetManager::giveUp("该帐号已在其它地方登录\n     是否进行重新连接");
    case replaced:
      return NetManager::giveUp(error_info);
    case kicked:
      ui::createAlertView({.desc = "你已经被踢下线", .btns = {{}}, .closesOutside = false});
      return;
    case 10005:
    case 10006:
    case 10011:
    case 10012:
    case 10015:
    case 10017:
      return;
    case refusedForGood:
      // Kept for the login's later steps, and shown below as well.
      loginRoad.refusedForGood = error_info;
      break;
    case offlineIdling:
      closeIdleWindow();
      break;
  }
  NotifyOnScreen::add(error_info);
}
