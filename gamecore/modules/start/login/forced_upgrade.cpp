// A client that the server finds too old may have to be installed anew.
#include "engine/canvas.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/update/installer_download.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/place.h"
#include "native/http.h"
#include "native/message_dispatcher.h"

namespace {

std::string updateServer() {
  return MessageDispatcher::getInstance().callBackForScript(NativeQuery::updateServer);
}

/// Downloads the installer and says how far it is; a touch tries again what failed.
class InstallerView : public ui::BaseLayer {
 public:
  explicit InstallerView(const std::string& version)
      : BaseLayer(ui::Touches::swallowed, engine::canvas::size()),
        download_(screen_, {.installer = fmt::format("{}/android/{}/apk/release_{}.apk", updateServer(),
                                                     version, version),
                            .webPage = updateServer() + "/android/newestapk.html",
                            .digest = updateServer() + "/android/apk/apkmd5.php",
                            .device = device().getFacNo()}) {
    ui::addDimming(*this);
    text_ = ui::addChildEx(*this, ui::newLabel("", {.size = 22, .color = ui::color::white, .stroke = true}),
                           {0.5f, 0.5f});
    // The label is not told of changes. It reads both texts from screen_ in every frame, and
    // touches go back to the download the same way.
    everyFrame([this](float) { text_->setString(screen_.progress + "\n" + screen_.prompt); });
    download_.start();
  }
  void onTouchEnded(const Touch&) override { screen_.touch(); }

 private:
  // Must stay above download_, which is given this object in the constructor: members are built in
  // the order of their declaration and destroyed in reverse.
  UpdateScreen screen_;
  InstallerDownload download_;
  Ref<Label> text_;
};

void offer(const std::string& version) {
  const char* why = "亲爱的玩家,很抱歉,本次更新需要重新安装游戏，请卸载重新安装";
  // Set before the player answers the dialog, so onlyTitleLeadsOn is true from here on, whatever
  // becomes of the download.
  loginRoad.refusedForGood = why;
  ui::createAlertView({.desc = why,
                       .btns = {{"确 定",
                                 [version] {
                                   // The installer is an apk, so other platforms show the message
                                   // without a download.
                                   if (GameGlobal.isAndroid)
                                     ui::addChild(LayerManager::alertLayer, make<InstallerView>(version));
                                 }}},
                       .closesOutside = false});
}

}  // namespace

// The answer comes later, so the caller goes on and shows its own notice in the meantime.
void checkForcedUpgrade() {
  const std::string address = fmt::format("{}/{}/upgrade.php?channelnumber={}&version={}", updateServer(),
                                          GameGlobal.iosPlat ? "ios" : "android", urlEncode(ChannelNumber),
                                          urlEncode(clientSettings().currentVersion));
  startasynchronousphp(address, [](const std::string& answer) {
    const auto parts = split(answer, "_");
    if (parts.size() < 2 || parts[0] != "true" || split(parts[1], ".").size() < 4) return;
    offer(std::string(parts[1]));
  });
}
