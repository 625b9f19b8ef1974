#include "gamecore/modules/services/test/dev_test_view.h"

#include <filesystem>

#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/modules/services/test/test_events.h"
#include "gamecore/ui/ui.h"
#include "native/message_dispatcher.h"

namespace DevTestView {
namespace {
Ref<ui::Button> commandButton;
}

void testui() {
  if (!GameGlobal.isDebug || commandButton) return;
  commandButton = ui::addChild(LayerManager::windowLayer, ui::newButton("GM指令"), at(78, 195));
  commandButton->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CMD_VIEW); });
}

void clear() { ui::removeSelf(commandButton); }

void onApkDownloadStatus(int status) {
  Log::debug("developer", "apk download status = {}", status);
  if (!GameGlobal.isDebug || status != DownloadStatus::done) return;
  createDownloadDir();
  MessageDispatcher& native = MessageDispatcher::getInstance();
  native.device.openApkFile((std::filesystem::path(native.getDiskCacheDir()) / "client.apk").string());
}

}  // namespace DevTestView
