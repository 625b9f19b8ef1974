/*
 * Connects the client to the channel service on Android for login, payment and reports about the
 * role. Requests go out through the bridge, mostly as one JSON text, and their direct result says
 * little more than whether the call got through. What came of a login or logout arrives later in
 * sdkJavaListener(), which stores the account and runs the callbacks. The getters and account()
 * read that stored account, so they give empty texts until a login has succeeded.
 */
#include "gamecore/platform/android/android_fusion_sdk.h"

#include <nlohmann/json.hpp>

#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/restart_dialog.h"
#include "gamecore/proto/payment.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"

using AndroidBridge::call;
using AndroidClass::fusionSdkUtils;
using Json = nlohmann::json;

namespace {

// By default the JSON library throws on broken UTF-8. Here the bad bytes are replaced, so one odd
// name can't stop a payment or a report.
std::string textOf(const Json& record) {
  return record.dump(-1, ' ', false, Json::error_handler_t::replace);  // names may end in half a character
}

// Without a Result this gives a bool for whether the call worked, otherwise an optional that is
// empty on failure. A call without a record still passes "{}".
template <class Result = void>
auto callWithJson(const char* method, const Json& record = Json::object()) {
  return call<Result>(fusionSdkUtils, method, textOf(record));
}

// The flag travels as the text "true" or "false", not as a JSON boolean.
void showFloatView(bool shown) { callWithJson("showFloatView", {{"is_show", shown ? "true" : "false"}}); }

// For 30 at a rate of 10 the gold is "300元宝" and the text becomes 充值30元，获得300元宝. For the month
// cards the gold is left out and the card is named.
std::string describe(const Purchase& purchase, const std::string& gold) {
  std::string text = "充值" + plainNumber(purchase.money) + "元，获得";
  switch (purchase.kind) {
    case Purchase::gold:
      return text + gold;
    case Purchase::goldMonthCard:
      return text + "元宝月卡！";
    case Purchase::privilegeMonthCard:
      return text + "至尊特权月卡！";
  }
  return text;
}

}  // namespace

AndroidFusionSdk::AndroidFusionSdk()
    : levelUps_(Dispatcher::addEventListener(EventType::ROLE_LEVEL_CHANGED,
                                             [this] { submitGameRoleInfo(RoleReport::levelUp); })) {}

// --- What the service says ---

void AndroidFusionSdk::sdkJavaListener(std::string_view function, std::string_view payload) {
  if (function == "init_succ") {
    // The flag is set before the callback, so isInit() is already true for whatever the callback
    // starts.
    initialised_ = true;
    if (initCallback) initCallback();
  } else if (function == "login_succ") {
    loggedIn(payload);
  } else if (function == "login_fail") {
    // Only the second part is shown to the player: "7|timeout" gives 登录失败！timeout. Without a "|"
    // the tip has no reason.
    const auto parts = split(payload, "|");
    ui::showTip("登录失败！" + std::string(parts.size() > 1 ? parts[1] : ""));
  } else if (function == "logout_succ") {
    // Once in the game, a logout restarts the whole app instead of undoing its state piece by
    // piece. Before that, the callback is enough.
    if (GameGlobal.isLogined)
      device().rebootApp();
    else if (logoutCallback)
      logoutCallback();
  } else if (function == "SetLoginBtnState") {
    AndroidCallIn::callIn(function, "");
  }
}

void AndroidFusionSdk::loggedIn(std::string_view payload) {
  const auto parts = split(payload, "|");
  // Parts are taken by position, and missing ones become empty: "tok|usr" fills the token and the
  // user name and leaves the other five blank. The order must match the fields of LoggedIn.
  const auto part = [&](std::size_t i) { return std::string(i < parts.size() ? parts[i] : ""); };
  account_ = {part(0), part(1), part(2), part(3), part(4), part(5), part(6)};
  // A login without a channel leaves the tag that was set before.
  if (!account_.sdkChannel.empty()) DataGlobal.sdkChannelTag = account_.sdkChannel;
  // The callback comes after the account is stored, since it may read it through the getters.
  if (loginCallback) loginCallback();
  showFloatView(true);
}

// --- The account ---

void AndroidFusionSdk::login(std::string_view platform) {
  // An empty platform stands for "qq".
  callWithJson("login", {{"platform_name", platform.empty() ? "qq" : platform}});
}

// This only asks for the logout. The client reacts when the service reports logout_succ, and the
// stored account stays as it is.
void AndroidFusionSdk::logout() {
  showFloatView(false);
  callWithJson("logout");
}

std::string AndroidFusionSdk::getSdkName() const {
  return callWithJson<std::string>("getSdkName").value_or("");
}

// The time arrived as text and is turned into a number here. The extra parameters are fetched from
// Android at each call, and only for the one channel that needs them; for others the list is
// empty.
ChannelAccount AndroidFusionSdk::account() const {
  return {
      .token = account_.token,
      .platformUid = account_.platformUid,
      .channelTag = account_.sdkChannel,
      .platformTime = wholeNumber(account_.platformTime),
      .sdkParams =
          Channel::identifier() == "korvex_korvex_vbdq" ? getKorvexDataList() : std::vector<std::string>(),
  };
}

void AndroidFusionSdk::showUserCenter() { callWithJson("showUserCenter"); }

// --- Purchases ---

void AndroidFusionSdk::pay(const m_payment_request_toc& order, const Purchase& purchase) {
  // The amount of gold is money times rate, so 6 at a rate of 10 gives "60元宝". It serves as the
  // name of the goods even for a month card, whose own name appears only in the description.
  const std::string gold = plainNumber(purchase.money * purchase.rate) + "元宝";
  Json record{
      {"pay_money", plainNumber(purchase.money)},
      {"goods_name", gold},
      {"goods_desc", describe(purchase, gold)},
      {"cp_notify_url", order.callback_url},
      {"cp_order_id", order.order_id},
      {"cp_ext", ""},
      {"exchange_gold_rate", plainNumber(purchase.rate)},
      {"pay_type", plainNumber(order.pay_type)},
      {"is_sandbox", "0"},
      {"role_id", plainNumber(myRole.role_id)},
      {"role_name", myRole.role_name},
      {"role_level", plainNumber(myRole.level)},
      {"server_id", plainNumber(GameGlobal.real_server_id)},
      {"vip_level", plainNumber(myRole.super_vip_level)},
  };
  // Only this platform gets a product id, in addition to the other fields.
  if (Channel::isSouthAsiaGooglePlatform()) record["goods_id"] = order.product_id;
  // Success here means that the request reached the service, not that the player has paid.
  Log::debug("sdk", "{}", callWithJson("pay", record) ? "fusionPay succ" : "fusionPay fail");
}

bool AndroidFusionSdk::payNow(const std::vector<std::string>& items, const std::string& second,
                              const std::string& third) {
  std::string first;
  // Every item is followed by "#", the last one too: a and b become "a#b#", and no items give an
  // empty text.
  for (const std::string& item : items) first += item + "#";
  return call(AndroidClass::commonSdk, "pay", first, second, third);
}

// --- The player's role ---

void AndroidFusionSdk::submitGameRoleInfo(RoleReport report) {
  // At this point there is no role to describe, so only the server from the common settings is
  // sent, and the function ends before it reads myRole.
  if (report == RoleReport::authenticated) {
    callWithJson("submitGameRoleInfo", {{"data_type", "0"}, {"server_id", commonConfig.serverId}});
    return;
  }
  const bool levelUp = report == RoleReport::levelUp;
  // A level-up has just happened, so the current server time is used. Other reports take the
  // stored time, and 0, for no known level-up, is sent as "-1".
  const std::int64_t changed = levelUp ? GameGlobal.serverTime : GameGlobal.last_levelup_time;
  // The type is "2" for a level-up, "1" for a new role and "3" for any other report that gets this
  // far.
  callWithJson("submitGameRoleInfo", {
                                         {"data_type", levelUp                         ? "2"
                                                       : report == RoleReport::created ? "1"
                                                                                       : "3"},
                                         {"server_id", plainNumber(GameGlobal.real_server_id)},
                                         {"server_name", GameGlobal.server_name},
                                         {"coin_num", plainNumber(myRole.gold)},
                                         {"create_role_time", plainNumber(myRole.create_time)},
                                         {"level_up_time", changed ? plainNumber(changed) : "-1"},
                                         {"role_category", plainNumber(myRole.category)},
                                         {"role_id", plainNumber(myRole.role_id)},
                                         {"role_level", plainNumber(myRole.level)},
                                         {"role_name", myRole.role_name},
                                         {"role_power", plainNumber(myRole.combat_power)},
                                         {"vip_level", plainNumber(myRole.super_vip_level)},
                                         {"extras", ""},
                                         {"family_name", ""},
                                         {"game_name", ""},
                                     });
}

// --- Other services ---

bool AndroidFusionSdk::exitSDK() { return call<bool>(fusionSdkUtils, "doSDKExit").value_or(false); }

void AndroidFusionSdk::exitGame(std::string_view message) {
  showRestartDialog([] { device().exitGameNow(); }, message);
}

void AndroidFusionSdk::customButtonHandler() {
  // The account is logged out only when the player confirms. The service then reports logout_succ,
  // which is handled like any other logout.
  showRestartDialog([] { callWithJson("logout"); }, {}, true);
}

std::string AndroidFusionSdk::getExtrasConfig(const std::string& key) {
  return call<std::string>(fusionSdkUtils, "getExtrasConfig", key).value_or("");
}

// The list has four entries in the order of these keys. A value that can't be had becomes an empty
// text, so the others keep their places.
std::vector<std::string> AndroidFusionSdk::getKorvexDataList() {
  std::vector<std::string> list;
  for (const char* key : {"korvex_udid", "korvex_game_channel", "korvex_device_id", "korvex_ad_channel"})
    list.push_back(
        call<std::string>(fusionSdkUtils, "callFunction", std::string("getKorvexData"), std::string(key))
            .value_or(""));
  return list;
}
