// Logs the web edition of the game in with the account that plays on this phone.
#pragma once
#include <string>

#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_SCANQRCODE_VIEW{"OPEN_CLOSE_SCANQRCODE_VIEW"};
}

namespace ScanQRCodeController {

/// Asks the server for the page of the login; the scanner opens with its answer.
void sendQRGetUtl();

/// A developer's choice in place of the channel; "" none.
inline std::string testPlatform;

}  // namespace ScanQRCodeController
