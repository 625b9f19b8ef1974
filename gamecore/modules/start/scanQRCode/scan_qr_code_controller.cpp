/*
 * Asks the server for the login page, then opens the scanner with the answer. `waiting` ties the
 * steps together: sendQRGetUtl sets it, and openScanner or the timer clears it, whichever comes
 * first. While it is set, further requests are turned away.
 */
#include "gamecore/modules/start/scanQRCode/scan_qr_code_controller.h"

#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_view.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/qr_code.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

namespace {

constexpr double kPatience = 10;  // seconds after which the server's answer counts as lost

bool waiting = false;
// Lives outside the function so that the timer outlasts the call that started it.
Subscription patience;

// "0" alone ends the game, after a delay; other codes are just logged.
void scanresult(const std::string& code) {
  Log::info("scanQRCode", "the scanner has ended with {}", code);
  // The web edition plays on with this account, and only one of the two can.
  if (code == "0") TimerManager::addTimeOut([] { device().exitGameNow(); }, 2);
}

void openScanner(const m_qr_code_get_url_toc& reply) {
  // Reads and clears the flag in one step: an answer that comes after the timer, or twice, finds
  // false and opens nothing.
  if (!std::exchange(waiting, false)) return;
  const std::string& testPlatform = ScanQRCodeController::testPlatform;
  device().scanQrCode({.account = myRole.account_name,
                       .platform = testPlatform.empty() ? DataGlobal.gamePlatForm : testPlatform,
                       .url = reply.url,
                       .service = clientSettings().webLoginService,
                       .appKey = clientSettings().webLoginKey,
                       .gameId = reply.game_id,
                       .serverId = GameGlobal.real_server_id},
                      scanresult);
}

struct Controller : Feature {
  void init() override {
    window<ScanQRCodeView>(EventType::OPEN_CLOSE_SCANQRCODE_VIEW, {.sheets = {"allPlist/scanQRCode.plist"}});
    on<m_qr_code_get_url_toc>(openScanner);
  }
};
const FeatureOf<Controller> registered{"scanQRCode"};

}  // namespace

void ScanQRCodeController::sendQRGetUtl() {
  if (waiting) return ui::showTip("正在请求数据。。。");
  // If send reports failure, the flag stays false and the player can try again at once.
  waiting = ProtoManager::send(m_qr_code_get_url_tos{});
  patience = TimerManager::after(kPatience, [] { waiting = false; });  // the connection may break
}
