// The account that the channel's service on an iPhone has logged in.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "gamecore/platform/ios/sdk_script_msg.h"

namespace SdkScriptUtil {

/// No account yet. Once, at the start.
void init();

struct Account {
  std::string uid = "noNeed", token, loginAccount, platformUid, platformTime;
  std::vector<std::string> extraParams;
};
const Account& account();
/// What a login has brought. Another account than the one that plays ends the game instead.
void takeLogin(const SdkScriptMsg::Pairs& pairs);

/// The account is logged out: asks the player to end the game, or to log in again where it has not begun.
void exitGame(std::string_view message = {});

}  // namespace SdkScriptUtil
