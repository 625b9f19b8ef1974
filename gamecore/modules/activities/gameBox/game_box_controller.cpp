// The claim itself is sent when the phone reports the installation; see android_call_in.cpp.
#include "engine/store.h"
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/gameBox/game_box_events.h"
#include "gamecore/modules/activities/gameBox/game_box_model.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/role2.h"

bool GameBoxModel::isInstalled() {
  // Either sign is enough. The stored flag is read first, and when it is set the phone is not
  // asked at all.
  return engine::deviceStore().flag("isInstalledGameBox") || device().isInstalled(packageName);
}

bool GameBoxModel::isAvailable() {
  return Dormant::awake && Channel::isAndroidZIBBPlatform() && GameGlobal.isAndroid;
}

namespace {

void installGameBox() {
  // Tested at the click and not when the window opens, because the app may have been installed
  // while the window stayed open. The click then does nothing.
  if (GameBoxModel::isInstalled()) return;
  // On other platforms the click only leaves a line in the log.
  GameGlobal.isAndroid ? device().installGameBox() : Log::info("gameBox", "this is no Android device");
}

struct GameBoxView : ui::BasePanel {
  GameBoxView() : BasePanel({.titleImg = "#gameBox/title.png"}) {
    const ui::Form form(*this, "GameBoxView");
    form.centred("bg", ui::newSpr("#gameBox/bg.png"));
    form.centred("icon", ui::newSpr("#gameBox/icon.png"));
    form.centred("downloadBtn", ui::newCustomButton({"#gameBox/download.png"}))->onClick(installGameBox);
  }
};

struct GameBoxController : Feature {
  void init() override {
    // While the feature sleeps neither the window nor the reply handler is registered, so the rest
    // of init() must stay behind this test.
    if (!Dormant::awake) return;
    window<GameBoxView>(EventType::OPEN_CLOSE_GAMEBOX_VIEW, {.sheets = {"allPlist/gameBox.plist"}});
    on<m_role2_boxapp_toc>([](const auto& reply) {
      // An empty reason shows no tip; nothing else in the reply is used here.
      if (!reply.reason.empty()) ui::showTip(reply.reason);
    });
  }
};
const FeatureOf<GameBoxController> registered{"gameBox"};

}  // namespace
