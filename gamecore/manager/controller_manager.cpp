/*
 * On Android, listens for released keys as long as the client runs and answers the back key with
 * the question whether to leave.
 */
#include "gamecore/manager/controller_manager.h"

#include "engine/stage.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"

namespace ControllerManager {

void init() {
  if (GameGlobal.isAndroid)
    Dispatcher::addEventListener(EventType::KEYBOARD_RELEASE, onHandleBackExit).forever();
}

void onHandleBackExit(int keyCode) {
  if (keyCode == engine::backKey) Helper::exitConfirm();
}

}  // namespace ControllerManager
