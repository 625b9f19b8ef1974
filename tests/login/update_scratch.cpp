/*
 * Saves pictures of the update view and of the login view as a channel with its own SDK shows it.
 * Scripted stands in for that SDK, and the test itself reports the login by calling loginCallback.
 */
#include "gamecore/manager/channel.h"
#include "gamecore/modules/update/update_view2.h"
#include "gamecore/platform/channel_sdk.h"
#include "tests/login/login_fixture.h"
// Always ready and does nothing on login, so the view waits until the test calls back.
struct Scripted : ChannelSdk {
  bool isInit() const override { return true; }
  void login(std::string_view) override {}
  void logout() override {}
  std::string getUserName() const override { return "u"; }
  void submitGameRoleInfo(RoleReport) override {}
  std::string getSdkName() const override { return "ysdk"; }
};
TEST_F(LoginTest, UpdatePicture) {
  engine::Stage::root().addChild(make<UpdateView2>(UpdateDevice{}, [](auto&) {}), 5);
  engine::Stage::draw();
  engine::canvas::save("/tmp/pics/update.png");
}
TEST_F(LoginTest, SdkPicture) {
  Channel::setIdentifier("pemmik_qq_trelmac");
  GameGlobal.isWindows = false;
  GameGlobal.isAndroid = true;
  GameGlobal.isDebug = false;
  DataGlobal.gamePlatForm = "pemmik_qq_trelmac";
  Sdk::setMaker([] { return std::make_unique<Scripted>(); });
  // Closed and opened again, so that the view is built with the channel, flags and SDK set above.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
  pass(1);
  engine::Stage::draw();
  engine::canvas::save("/tmp/pics/sdk.png");
  Sdk::getCurSdk()->loginCallback();
  pass(0.1);
  engine::Stage::draw();
  engine::canvas::save("/tmp/pics/sdk2.png");
  LoginController::getLoginView()->showQRScanView();
  pass(0.1);
  engine::Stage::draw();
  engine::canvas::save("/tmp/pics/scan.png");
  // Maker and channel are global and would otherwise reach later tests.
  Sdk::setMaker({});
  Channel::setIdentifier("debug");
}
