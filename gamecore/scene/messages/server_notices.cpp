// What the server tells the client about itself and about the client.
#include "engine/store.h"
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/update/version_record.h"
#include "gamecore/proto/activity_notice.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/server_settings.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

// --- A newer version while the player plays ---

/// Only a newer build of the same release can be had without a new installer.
bool isNewerBuild(const std::string& answer) {
  // Every part but the last must match, and the last must differ. With 1.4.7 installed, 1.4.9
  // passes, while 1.5.0 and 1.4.7 itself don't. An answer that can't be parsed as a version counts
  // as no offer.
  const auto offered = parseVersion(trim(answer)), mine = parseVersion(clientSettings().currentVersion);
  return offered && mine && std::equal(mine->begin(), mine->end() - 1, offered->begin()) &&
         mine->back() != offered->back();
}

void offerRestart() {
  std::vector<ui::AlertButton> buttons;
  // Only Android gets a choice with a restart behind it; elsewhere the single button carries no
  // action.
  if (GameGlobal.isAndroid)
    buttons = {{"取 消"}, {"确 定", scenePorts.rebootApp}};
  else
    buttons = {{"确 定"}};
  ui::createAlertView(
      {.desc = "亲爱的玩家,发现新版本，修复了一些bug，建议退出游戏在线升级！", .btns = std::move(buttons)});
}

void checkUpdate() {
  const std::string address =
      fmt::format("{}/{}/version.php?channelnumber={}&version={}",
                  MessageDispatcher::getInstance().callBackForScript(NativeQuery::updateServer),
                  GameGlobal.iosPlat ? "ios" : "android", ChannelNumber, clientSettings().currentVersion);
  // The answer arrives later, so the game goes on meanwhile and the player is asked only if the
  // build qualifies.
  startasynchronousphp(address, [](const std::string& answer) {
    if (isNewerBuild(answer)) offerRestart();
  });
}

// --- Where a developer reads the client's log, from its next start on ---

void setLogTerminal(const m_activity_notice_something_toc& notice) {
  engine::Store& device = engine::deviceStore();
  // Either condition leaves everything as it is: no address is stored and the log isn't closed.
  if (scenePorts.isNeedConsiderStatus() || device.text("forceopenterminal") == "succ") return;
  if (notice.enablelog) {
    // Address and port are checked separately, so a bad one keeps its stored value while the other
    // is replaced. The port must be digits only: "6789" passes, "67a9" doesn't.
    if (isValidIpV4(notice.logip)) device.setText("ccterminalIp", notice.logip);
    const bool number =
        !notice.logport.empty() && notice.logport.find_first_not_of("0123456789") == std::string::npos;
    if (number) device.setText("ccterminalPort", notice.logport);
  } else {
    // Switching off puts back the local address and port for the next start and closes the running
    // log right away.
    device.setText("ccterminalIp", "127.0.0.1");
    device.setText("ccterminalPort", "6789");
    Log::close();
  }
}

struct ServerNotices : Feature {
  void init() override {
    on<m_system_setting_toc>([](auto& setting) {
      // Stored before the event goes out, so that listeners already read the new settings.
      serverSettings.system_setting = setting;
      GameGlobal.isMerge = setting.is_merged;
      Dispatcher::dispatchEvent(EventType::GET_SYSTEM_INFOR);
    });
    on<m_system_agent_config_toc>([](auto& config) { serverSettings.box_pay_limit = config.box_pay_limit; });
    // One notice does one thing: if it asks for an update check, its log fields are ignored.
    on<m_activity_notice_something_toc>(
        [](auto& notice) { notice.checkupdate ? checkUpdate() : setLogTerminal(notice); });
  }
};
const FeatureOf<ServerNotices> registered{"scene"};

}  // namespace
