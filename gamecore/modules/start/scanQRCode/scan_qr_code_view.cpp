/*
 * Builds the panel with the web address, and two parts that depend on conditions: the scan button
 * and the developers' platform box. Both work through ScanQRCodeController. The button starts a
 * request, while the box sets a platform that is read when the answer arrives. The model is read
 * once, in the constructor, so a later record doesn't change an open panel.
 */
#include "gamecore/modules/start/scanQRCode/scan_qr_code_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_controller.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"
#include "gamecore/ui/inputs.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

ui::Form form(Node& parent) { return {parent, "ScanQRCodeView"}; }

}  // namespace

ScanQRCodeView::ScanQRCodeView() : BasePanel({.titleImg = "#scanQRCode/title.png"}) {
  const auto ground = form(*this).add("bg", ui::new9Spr("#common/middleBj.png", {906, 520}));
  ui::addChildEx(*ground, ui::newSpr("#scanQRCode/bg.png"), {0.5f, 0.5f});
  form(*this).add("tips", ui::newSpr("#scanQRCode/text.png"));
  form(*this).add("tips1", ui::newSpr("#scanQRCode/tips1.png"));
  form(*this).corner("tips2", ui::newLabel("登录网址：" + ScanQRCodeModel::getInstance().getUrl(),
                                           {.size = 28, .color = ui::color::yellow, .stroke = true}));
  // Narrower than isSupport(): an `issupport` of 0 leaves the address without a button, 1 adds it.
  if (ScanQRCodeModel::getInstance().isNeedScan()) addScanButton();
  if (GameGlobal.isDebug) addPlatformBox();
}

void ScanQRCodeView::addScanButton() {
  auto scan = ui::newRedSmallButton();
  scan->setBtnNameImg("#scanQRCode/sys.png");
  form(*this).add("scanBtn", std::move(scan))->onClick([] { ScanQRCodeController::sendQRGetUtl(); });
  form(*this).add("tips3",
                  ui::newLabel("扫码成功后，将会自动退出游戏", {.size = 22, .color = ui::color::yellow}));
}

void ScanQRCodeView::addPlatformBox() {
  const auto box = form(*this).add("editBox", ui::newEditBox({300, 45}, {.placeholder = "请输入测试平台名"}));
  ui::addChild(*this, ui::newBlueButtonSmall("设置"), at(box->getPosition() + Vec2{250, 0}))->onClick([box] {
    // An empty box leaves the earlier choice in force.
    if (!box->getText().empty()) ScanQRCodeController::testPlatform = box->getText();
  });
}
