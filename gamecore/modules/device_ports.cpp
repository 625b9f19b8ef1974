#include "gamecore/modules/device_ports.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/receipts.h"
#include "gamecore/platform/pauses.h"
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
  static const Subscription listening = Dispatcher::addEventListener(EventType::GAME_ENTER, worldEntered);
}
