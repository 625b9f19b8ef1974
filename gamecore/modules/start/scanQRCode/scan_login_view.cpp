/*
 * Opens the device's scanner from a button and logs in with what it read. The text goes to logIn,
 * readAccount turns it into an account, and LoginController takes over, or the player is asked to
 * scan again. logIn is a free function that holds nothing of the view, so a scan may end after the
 * window has closed.
 */
#include "gamecore/modules/start/scanQRCode/scan_login_view.h"

#include <nlohmann/json.hpp>

#include "gamecore/modules/start/login/login.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

// The four fields must be there with fitting types. Text that isn't JSON fails in parse; "123"
// parses as a number, and then at() throws since it has no fields. Both end in the catch as an
// empty result.
std::optional<QrCodeParam> readAccount(const std::string& scanned) {
  try {
    const auto code = nlohmann::json::parse(scanned);
    return QrCodeParam{code.at("account_name"), code.at("token"), code.at("token_expire_time"),
                       code.at("server_id")};
  } catch (const nlohmann::json::exception&) {
    return {};  // any other code that the player came across
  }
}

void logIn(const std::string& scanned) {
  if (const auto account = readAccount(scanned))
    LoginController::onScanResultHandler(*account);
  else
    ui::showTip("二维码无法识别，请重新扫描");
}

}  // namespace

ScanLoginView::ScanLoginView() : BaseLayer(ui::Touches::swallowed, {414, 268}) {
  const ui::Form form(*this, "ScanLoginView");
  keep(ui::addPlist("allPlist/scanLogin.plist"));
  setAnchorUsed(true);
  setAnchorPoint({0.5f, 0.5f});
  ui::closeOnTouchOutside(*this);
  form.add("bg", ui::new9Spr("#scanLogin/bg.png", getContentSize()));
  form.add("tips1", ui::newSpr("#scanLogin/text.png"), anchored(0.5f, 1));
  for (const float y : {204.0f, 96.0f})
    ui::addChild(*this, ui::newSpr("#scanLogin/line.png"), at(217, y))->setScaleX(1.5f);
  form.add("tips2",
           ui::newLabel("点击下方“扫一扫”按钮，再次扫描页游“手机登录”按钮界面中的二维码即可登录手机端游戏",
                        {.size = 22, .color = ui::color::white, .width = 378}),
           anchored(0.5f, 1));
  form.add("btn", ui::newCustomButton({"#scanLogin/btn.png"}, "扫一扫"))->onClick([] {
    device().startScanQRLogin(logIn);
  });
}
