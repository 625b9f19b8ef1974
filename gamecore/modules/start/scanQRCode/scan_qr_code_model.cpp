/*
 * Stores the server's record and has the main icons updated if it allows the web edition.
 */
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/log/log.h"

void ScanQRCodeModel::setQRLoginCfgInfo(const m_get_frechangeinfo_toc& record) {
  record_ = record;
  // Must precede isSupport(), which is false until then.
  known_ = true;
  if (!isSupport()) return;
  Log::info("scanQRCode", "the web edition can be logged in from here");
  Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 3});
}
