/*
 * Carries the talk with the channel's service in both directions. What the service says comes to
 * handle(), which finds the function's name in a table and runs its handler; the functions below
 * it ask the service, through the Android or the iOS bridge as the platform flags say. A login
 * makes a loop of the two: doLogin asks, and onLogin either plans another try or stores the
 * account and tells the current sdk. The state they share is whether the service is up and which
 * login try is pending.
 */
#include "gamecore/platform/ios/sdk_script_interface.h"

#include <filesystem>

#include "engine/canvas.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/ios_bridge.h"
#include "gamecore/platform/ios/sdk_script_util.h"
#include "gamecore/proto/payment.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace SdkScriptInterface {
namespace {

struct {
  bool isInit = false;
  Subscription loginAgain;
} state;

// The direct answer is dropped: results of the service come later as messages to handle(), and the
// bridge logs a failed call by itself.
void ask(const char* method, const IosBridge::Record& record = {}) {
  IosBridge::callStaticMethod("SDKInterface", method, record);
}

// 250 silver and a creation time of 1000 give "250#1000#", with the closing "#" included.
std::string roleExtension() {
  return plainNumber(myRole.silver) + "#" + plainNumber(myRole.create_time) + "#";
}

/// What payments and reports say alike about the role.
IosBridge::Record roleRecord() {
  return {{"account", SdkScriptUtil::account().uid},
          {"roleId", plainNumber(myRole.role_id)},
          {"roleName", myRole.role_name},
          {"roleLevel", plainNumber(myRole.level)},
          {"serverId", plainNumber(GameGlobal.real_server_id)},
          {"serverName", GameGlobal.server_name},
          {"vipLevel", plainNumber(myRole.yueka_vip)},
          {"balance", plainNumber(myRole.gold)},
          {"familyName", myRole.family_name}};
}

// The gold text is used for a plain purchase only; the two cards have fixed wording.
std::string describe(Purchase::Kind kind, const std::string& gold) {
  switch (kind) {
    case Purchase::gold:
      return "恭喜您获得" + gold;
    case Purchase::goldMonthCard:
      return "恭喜您获得元宝月卡！";
    case Purchase::privilegeMonthCard:
      return "恭喜您获得至尊特权月卡！";
  }
  return {};
}

// --- What the service says ---

/// Shows the channel's own picture before its service comes up.
void showSplash(const std::string& picture) {
  const Size screen = engine::canvas::size();
  // The name comes from outside and may not lead out of its folder.
  const std::string name = std::filesystem::path(picture).filename();
  // doinit hangs on the end of the picture's actions: it is called after 0.5 + 0.8 + 0.3 = 1.6,
  // just before the sprite removes itself.
  ui::addChild(LayerManager::alertLayer, ui::newSpr("platform/" + name),
               at(screen.width / 2, screen.height / 2))
      ->runAction(action::sequence(action::fadeIn(0.5f), action::delay(0.8f), action::fadeOut(0.3f),
                                   action::call(doinit), action::removeSelf()));
}

void onInit(int code, const std::string& payload) {
  // With 0 the service is up. With 1 Android shows the picture first, and the start goes on from
  // there, while iOS does nothing. Other codes lead straight to doinit, which acts on Android
  // alone.
  if (code == 0)
    state.isInit = true;
  else if (code != 1)
    doinit();
  else if (GameGlobal.isAndroid)
    showSplash(payload);
}

void onLogin(int code, const std::string& payload) {
  // An answer ends the try that is still pending, so that a success is not followed by another
  // login.
  state.loginAgain.end();
  if (code != 0) {
    // Each code other than 0 plans one more try two seconds later, and their number has no limit.
    state.loginAgain = TimerManager::after(2, doLogin);
    return;
  }
  // The account is stored before the callback runs, because IosFusionSdk::account() reads it from
  // there.
  SdkScriptUtil::takeLogin(SdkScriptMsg::doParseLogin(payload));
  if (ChannelSdk* sdk = Sdk::getCurSdk(); sdk && sdk->loginCallback) sdk->loginCallback();
}

void onLoginout(int code, const std::string&) {
  // Other codes leave the game running.
  if (code == 0) SdkScriptUtil::exitGame();
}

void onPayment(int code, const std::string&) { Log::info("sdk", "a payment has ended with {}", code); }

void getInitExtraParams(int, const std::string&) {
  if (GameGlobal.isAndroid) AndroidBridge::call(AndroidClass::commonSdk, "setExtraParams", ChannelNumber);
}

// Going through device() lets each platform end the client in its own way.
void exit(int, const std::string&) { device().exitGameNow(); }

/// Resource packages are large: on Wi-Fi only.
void onNetChange(int, const std::string& payload) {
  // "1" means Wi-Fi, as in IosInteractive::isWifiConnected; with other texts the status is set to
  // false.
  if (GameGlobal.iosPlat) MessageDispatcher::getInstance().setSegLoaderStatus(payload == "1");
}

struct Handler {
  std::string_view function;
  void (*work)(int code, const std::string& payload);
};
// The names must match those in the messages letter for letter. A new message needs an entry here,
// or handle() only logs it.
constexpr Handler handlers[] = {
    {"onInit", onInit},           {"onLogin", onLogin}, {"onLoginout", onLoginout},
    {"onPayment", onPayment},     {"exit", exit},       {"getInitExtraParams", getInitExtraParams},
    {"onNetChange", onNetChange},
};

}  // namespace

// Forgets that the service was up, so isInit() is false until the next onInit with code 0.
void init() { state = {}; }

bool isInit() { return state.isInit; }

void handle(const SdkScriptMsg::Message& message) {
  const auto known = std::ranges::find(handlers, message.function, &Handler::function);
  if (known == std::end(handlers)) return Log::warn("sdk", "no handler for {}", message.function);
  known->work(message.code, message.payload);
}

// --- What the service is asked ---

void doinit() {
  if (GameGlobal.isAndroid) AndroidBridge::call(AndroidClass::commonSdk, "doInit");
}

void doLogin() {
  if (GameGlobal.iosPlat) ask("doLogin");
}

void doLoginout() {
  if (GameGlobal.isAndroid)
    AndroidBridge::call(AndroidClass::commonSdk, "doLoginout");
  else
    ask("doLoginout");
}

void doPayment(const m_payment_request_toc& order, const Purchase& purchase) {
  // Payments go this way on iOS alone; elsewhere the call ends here without a word to the caller.
  if (!GameGlobal.iosPlat) return;
  // An order of 60 gold is named "60元宝" and described as "恭喜您获得60元宝".
  const std::string gold = plainNumber(order.pay_gold), goldName = gold + "元宝";
  IosBridge::Record record = roleRecord();
  // merge does not overwrite: a name that roleRecord already has would keep its old value. The
  // names added here are all new.
  record.merge(IosBridge::Record{
      {"profession", std::string(GameConstants::categoryName(myRole.category))},
      {"productId", order.product_id},
      {"productName", goldName},
      {"productDescription", describe(purchase.kind, goldName)},
      {"quantityStr", "1"},
      {"isVip", "0"},
      {"gold", gold},
      {"price", plainNumber(purchase.money)},
      {"orderId", order.order_id},
      {"notifyURL", order.callback_url},
      {"payType", "0"},
      {"goldRate", plainNumber(purchase.rate)},
      {"ext", ""},
  });
  ask("doPayment", record);
}

void notifyPaySuccessInfo(double price, const std::string& orderId) {
  // This report names the role by its id alone and does not carry the rest of roleRecord.
  ask("notifyPaySuccessInfo",
      {{"price", plainNumber(price)}, {"roleId", plainNumber(myRole.role_id)}, {"orderId", orderId}});
}

void showCenter() { IosBridge::callStaticMethod("SDKEntrance", "showCenter"); }

void notifyAttrRoleInfo(RoleEvent event) {
  // The number behind the RoleEvent is what the service receives, so renumbering the enum changes
  // the report.
  const std::string code = plainNumber(static_cast<int>(event));
  IosBridge::Record record = roleRecord();
  if (GameGlobal.isAndroid) {
    // Android gets the values by position, not by name, so their order is part of the call. A
    // misspelt name in the brackets would not fail but send an empty text.
    AndroidBridge::call(AndroidClass::commonSdk, "notifyAttrRoleInfo", code, record["serverId"],
                        record["serverName"], record["roleName"], record["roleId"], record["roleLevel"],
                        record["vipLevel"], record["balance"], record["familyName"], roleExtension());
    return;
  }
  // iOS gets the same values by name. The role's gold goes out twice, as "balance" and as "gold",
  // and the creation time both alone and inside "ext".
  record.merge(IosBridge::Record{{"retCode", code},
                                 {"gold", record["balance"]},
                                 {"createTime", plainNumber(myRole.create_time)},
                                 {"ext", roleExtension()}});
  ask("notifyAttrRoleInfo", record);
}

}  // namespace SdkScriptInterface
