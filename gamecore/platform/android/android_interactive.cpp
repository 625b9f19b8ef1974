/*
 * Implements the device functions on Android, mostly as single calls of static methods through the
 * bridge. When a call fails, queries fall back to a plain value such as false or an empty text.
 * Results that come later take one of two ways: a callback handed over with the call, or a stored
 * one that onScanResultHandler() or shareSucc() runs when Android reports by name.
 * startOnAndroid() sets all this up and has to run before the device is used.
 */
#include "gamecore/platform/android/android_interactive.h"

#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/platform/android/android_fusion_sdk.h"
#include "gamecore/platform/android/android_message_queue.h"
#include "gamecore/platform/ios/sdk_script_msg.h"
#include "gamecore/platform/pauses.h"
#include "native/message_dispatcher.h"

using AndroidBridge::call;
using AndroidClass::engineActivity;

namespace {

// There is one place for each, so a new request replaces the callback of one still waiting.
Device::Answer scanning, sharing;

/// What the native layer leaves to the device.
void serveNativeLayer() {
  // The native layer doesn't know the bridge. It calls these functions, which must be set before
  // it asks for anything.
  auto& asked = MessageDispatcher::getInstance().device;
  asked.isWifiConnected = [] { return call<bool>(engineActivity, "isWifiConnected").value_or(false); };
  asked.openUrl = [](const std::string& url) { call(engineActivity, "openUrl", url); };
  asked.openApkFile = [](const std::string& path) { call(engineActivity, "openApkFile", path); };
  asked.showExitDialog = [](const std::string& title, const std::string& text, const std::string& yes,
                            const std::string& no) {
    call(engineActivity, "showExitDialog", title, text, yes, no);
  };
}

}  // namespace

std::string AndroidInteractive::getFacNo() {
  std::string id = call<std::string>(engineActivity, "getUniID").value_or("");
  // Android may put line breaks into the id, which is used as one plain word: "ab12\n" becomes
  // "ab12". A failed call gives an empty id.
  std::erase(id, '\n');
  return id;
}

std::string AndroidInteractive::getChannel() {
  // The activity wants an argument and ignores it.
  return call<std::string>(engineActivity, "getChannel", std::string("channel")).value_or("default");
}

std::string AndroidInteractive::getDeviceInfStr() {
  return call<std::string>(engineActivity, "getDeviceInf").value_or("");
}

void AndroidInteractive::exitGameNow() { call(engineActivity, "exitGameNow"); }

void AndroidInteractive::rebootApp() { call(engineActivity, "rebootApp"); }

void AndroidInteractive::watchPauses() {
  // The bridge's callbacks take a text, but pausing and resuming have none to pass on, so it is
  // dropped.
  const auto register_ = [](const char* method, void (*work)()) {
    call(engineActivity, method, AndroidBridge::CallBack([work](const std::string&) { work(); }));
  };
  register_("registerScriptCallbackOnPause", androidOnPause);
  register_("registerScriptCallbackOnResume", androidOnResume);
}

bool AndroidInteractive::copyText(const std::string& text) {
  return call(AndroidClass::gameUtil, "copyText", text);
}

void AndroidInteractive::uploadLogFile() {
  // Players of the channels have not agreed to it.
  if (DataGlobal.gamePlatForm == "all") call(AndroidClass::appActivity, "uploadLogFile");
}

void AndroidInteractive::installGameBox() { call(engineActivity, "installGameBox"); }

bool AndroidInteractive::isInstalled(const std::string& package) {
  return call<bool>(engineActivity, "isInstalled", package).value_or(false);
}

bool AndroidInteractive::share(const SharedPost& post, Answer shared) {
  // The callback is stored first, as the result may be reported before the call returns. If the
  // call fails, no report will come, so it is cleared again.
  sharing = std::move(shared);
  if (call(AndroidClass::gameUtil, "doShare", post.platform, post.title, post.content, post.url,
           post.imageUrl))
    return true;
  sharing = nullptr;
  return false;
}

bool AndroidInteractive::startScanQRLogin(Answer scanned) {
  // The scanned text doesn't come back from this call but later, through onScanResultHandler().
  scanning = std::move(scanned);
  return call(engineActivity, "startScanQRLogin");
}

bool AndroidInteractive::scanQrCode(const WebLogin& login, Answer done) {
  // Here the callback travels with the call and is answered by its number, so the stored ones are
  // not touched.
  return call(engineActivity, "scanQrCode", login.account, login.platform, login.url, std::string("ext"),
              login.service, login.appKey, login.gameId, login.serverId, std::move(done));
}

bool AndroidInteractive::setPushMessage(const std::string& title, const std::string& text, int a, int b,
                                        int c) {
  return call(engineActivity, "addNoticfy", title, text, a, b, c);
}

bool AndroidInteractive::tarvexOpenBindPanel() {
  return call(AndroidClass::gameUtil, "initBindAccountEvent");
}

void AndroidInteractive::onScanResultHandler(const std::string& scanned) {
  // The place is emptied before the callback runs. A second report then finds nothing to run, and
  // the callback itself may start another scan without losing the new callback.
  if (const auto done = std::exchange(scanning, nullptr)) done(scanned);
}

void AndroidInteractive::shareSucc(const std::string& result) {
  // As with scans, each share is answered once at most, and a report without a waiting share is
  // ignored.
  if (const auto done = std::exchange(sharing, nullptr)) done(result);
}

void startOnAndroid(AndroidBridge::Side side) {
  GameGlobal.isWindows = GameGlobal.iosPlat = false;
  GameGlobal.isAndroid = true;
  // Without a side every call of the bridge fails, so this comes before the steps that may use it.
  AndroidBridge::setSide(std::move(side));
  serveNativeLayer();
  setDevice(std::make_unique<AndroidInteractive>());
  AndroidMessageQueue::init();
  SdkScriptMsg::init();
  // Only the way to make the service is left here. The object itself is made when the maker is
  // called.
  Sdk::setMaker([] { return std::make_unique<AndroidFusionSdk>(); });
}
