#include "gamecore/modules/start/scanQRCode/scan_qr_code_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_controller.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"
#include "gamecore/ui/inputs.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

const Layout& layout() {
  static const Layout one("ScanQRCodeView");
  return one;
}

}  // namespace

ScanQRCodeView::ScanQRCodeView() : BasePanel({.titleImg = "#scanQRCode/title.png"}) {
  const auto ground =
      ui::addChildAuto(layout(), *this, ui::new9Spr("#common/middleBj.png", {906, 520}), "bg");
  ui::addChildEx(*ground, ui::newSpr("#scanQRCode/bg.png"), {0.5f, 0.5f});
  ui::addChildAuto(layout(), *this, ui::newSpr("#scanQRCode/text.png"), "tips");
  ui::addChildAuto(layout(), *this, ui::newSpr("#scanQRCode/tips1.png"), "tips1");
  ui::addChildAuto(layout(), *this,
                   ui::newLabel("登录网址：" + ScanQRCodeModel::getInstance().getUrl(),
                                {.size = 28, .color = ui::color::yellow, .stroke = true}),
                   "tips2", anchored(0, 0));
  if (ScanQRCodeModel::getInstance().isNeedScan()) addScanButton();
  if (GameGlobal.isDebug) addPlatformBox();
}

void ScanQRCodeView::addScanButton() {
  auto scan = ui::newRedSmallButton();
  scan->setBtnNameImg("#scanQRCode/sys.png");
  ui::addChildAuto(layout(), *this, std::move(scan), "scanBtn")->onClick([] {
    ScanQRCodeController::sendQRGetUtl();
  });
  ui::addChildAuto(layout(), *this,
                   ui::newLabel("扫码成功后，将会自动退出游戏", {.size = 22, .color = ui::color::yellow}),
                   "tips3");
}

void ScanQRCodeView::addPlatformBox() {
  const auto box = ui::addChildAuto(
      layout(), *this, ui::newEditBox({300, 45}, {.placeholder = "请输入测试平台名"}), "editBox");
  ui::addChild(*this, ui::newBlueButtonSmall("设置"), at(box->getPosition() + Vec2{250, 0}))->onClick([box] {
    if (!box->getText().empty()) ScanQRCodeController::testPlatform = box->getText();
  });
}
