/*
 * Describes the web login window to the examples: the event that opens it and the model settings
 * that are put in place beforehand.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/start/scanQRCode/scan_qr_code_controller.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"

namespace {

const Examples startExamples = {
    {.name = "webLogin",
     .window = &EventType::OPEN_CLOSE_SCANQRCODE_VIEW,
     .before =
         [](WholeClient&) {
           ScanQRCodeModel::getInstance().setQRLoginCfgInfo(
               {.issupport = 1, .url = "https://play.example.com"});
         }},
};

}  // namespace
