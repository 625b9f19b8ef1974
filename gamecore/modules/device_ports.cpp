/*
 * Fills the callback slots through which the core, support, segment-loading and scene code reach
 * the device, the login screen and the receipts without including their headers. connectDevice
 * only stores the functions; they run later, when the owner of a slot calls it. worldEntered is
 * one of them and gathers the work that has to wait until the player is in the world.
 */
#include "gamecore/modules/device_ports.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/common/support.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/start/login/login.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/receipts.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/scene/scene_ports.h"
#include "native/message_dispatcher.h"

namespace {

void worldEntered() {
  device().watchPauses();
  if (GameGlobal.isAndroid) MessageDispatcher::getInstance().deleteUpgradeFile();
  TimerManager::addTimeOut(Receipts::requestReceiptInfo, 8);
}

}  // namespace

void connectDevice() {
  muteInPauses();
  corePorts.uploadLogFile = [] { device().uploadLogFile(); };
  SegLoadModule::ports.modifyMainuiIcon = [] {
    Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 1});
  };
  supportPorts.returnToLogin = LoginController::returnToLogin;
  scenePorts.rebootApp = [] { device().rebootApp(); };
  scenePorts.worldEntered = worldEntered;
  scenePorts.validReceiptInfoBymd5 = Receipts::validReceiptInfoBymd5;
  scenePorts.deleteInvalidKey = Receipts::deleteInvalidKey;
}
