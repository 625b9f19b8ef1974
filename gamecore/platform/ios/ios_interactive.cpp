/*
 * Answers the questions of Device by calls to the class IosHelperBridge and turns what comes back
 * into texts and booleans. startOnIos joins the parts of the platform: the flags, the bridge, this
 * device, the messages of the service and the maker of the sdk.
 */
#include "gamecore/platform/ios/ios_interactive.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/platform/ios/ios_fusion_sdk.h"
#include "gamecore/platform/ios/sdk_script_msg.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

IosBridge::Answer ask(const char* method, const IosBridge::Record& record = {}) {
  return IosBridge::callStaticMethod("IosHelperBridge", method, record);
}

}  // namespace

std::string IosInteractive::getFacNo() {
  // An empty text here makes deviceId() fall back to the number in the store.
  return ask("getSFHFKey", {{"username", "username"}, {"serviceName", "serviceName"}}).text;
}

std::string IosInteractive::getDeviceInfStr() {
  std::string lines;
  // Builds the lines that getDeviceInfByKey takes apart again: the name, one blank, the value.
  for (const auto& [name, value] : ask("getDeviceInfo").record) lines += name + " " + value + "\n";
  return lines;
}

void IosInteractive::exitGameNow() { ask("exitApplication"); }

bool IosInteractive::copyText(const std::string& text) {
  return ask("copyText", {{"cpText", text}, {"ext", ""}}).error == 0;
}

bool IosInteractive::startMp4(const std::string& file, const std::string& skipname, engine::Size size) {
  return ask("startMovieMp4", {{"mpath", file},
                               {"skipname", skipname},
                               {"num1", plainNumber(size.width)},
                               {"num2", plainNumber(size.height)}})
             .error == 0;
}

bool IosInteractive::isWifiConnected() { return ask("getNetStatus").text == "1"; }

void startOnIos(IosBridge::Side side) {
  // SdkScriptInterface and Receipts choose their way by these flags, so they are set before the
  // other parts are started.
  GameGlobal.isWindows = GameGlobal.isAndroid = false;
  GameGlobal.iosPlat = true;
  IosBridge::setSide(std::move(side));
  IosBridge::readClassNames();
  setDevice(std::make_unique<IosInteractive>());
  MessageDispatcher::getInstance().device.isWifiConnected = IosInteractive::isWifiConnected;
  SdkScriptMsg::init();
  // Only the maker is handed over. The service itself, which listens for level changes from its
  // constructor on, is made at the first getCurSdk().
  Sdk::setMaker([] { return std::make_unique<IosFusionSdk>(); });
}
