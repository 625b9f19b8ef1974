// What other features ask of the road into the world.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include "gamecore/proto/role.h"
#include "gamecore/ui/names.h"

/// What the web edition's code says about the account that it logs in.
struct QrCodeParam {
  std::string account_name, token;
  int token_expire_time = 0, server_id = 0;
};

namespace LoginController {

/// The server that the player logs in to.
inline std::string currentSelectServerName;
/// The scanner has read the code of the web edition.
void onScanResultHandler(const QrCodeParam& result);
/// Ends the connection and the role's stay in the world, and shows the title screen again.
void returnToLogin();

}  // namespace LoginController
