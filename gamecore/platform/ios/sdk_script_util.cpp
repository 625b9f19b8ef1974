/*
 * Keeps the account that the service has logged in and decides what a login or logout means for a
 * running game. `takeLogin` fills `known` before play; during play, another uid leaves `known`
 * alone and leads to `exitGame` after a delay. `exitGame` shows the restart dialog to a player in
 * the game and otherwise opens the login again.
 */
#include "gamecore/platform/ios/sdk_script_util.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/platform/android/android_bridge.h"
#include "gamecore/platform/device.h"
#include "gamecore/platform/ios/sdk_script_interface.h"
#include "gamecore/platform/restart_dialog.h"

namespace SdkScriptUtil {
namespace {

Account known;
// The pending exit after a login with another uid; `init` ends it, so that it can't strike after a
// new start.
Subscription restart;

void leave() {
  if (GameGlobal.isAndroid)
    AndroidBridge::call(AndroidClass::appActivity, "restartGame");
  else
    device().exitGameNow();
}

}  // namespace

void init() {
  known = {};
  restart.end();
}

const Account& account() { return known; }

void takeLogin(const SdkScriptMsg::Pairs& pairs) {
  const auto uid = pairs.find("uid");
  if (GameGlobal.isLogined && uid != pairs.end() && uid->second != known.uid) {
    // Until the game ends, its connections log in as the account that plays, which needs its own token.
    restart = TimerManager::after(2, [] { exitGame(); });
    // Nothing of the new login is taken, not even its token.
    return;
  }
  // Keys that the login lacks leave their old values in place, so a login with a token alone
  // renews just the token.
  const auto take = [&](const char* key, std::string& into) {
    if (const auto pair = pairs.find(key); pair != pairs.end()) into = pair->second;
  };
  take("uid", known.uid);
  take("token", known.token);
  take("login_account", known.loginAccount);
  take("platform_uid", known.platformUid);
  take("platform_time", known.platformTime);
  if (const auto extra = pairs.find("extenparam"); extra != pairs.end())
    known.extraParams = {extra->second, "fusion", fmt::format("version|{}", getCppVersion())};
}

// Does nothing where neither platform flag is set. `isLogined` is read when this runs, so a
// delayed call goes by the state at that time. An empty message gets the dialog's own text.
void exitGame(std::string_view message) {
  if (!GameGlobal.isAndroid && !GameGlobal.iosPlat) return;
  if (GameGlobal.isLogined)
    showRestartDialog(leave, message);
  else if (SdkScriptInterface::isInit())
    SdkScriptInterface::doLogin();
}

}  // namespace SdkScriptUtil
