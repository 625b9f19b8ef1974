// Logging in with codes: the phone with the web edition's code, and the web edition with the phone's account.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/channel.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_controller.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_model.h"
#include "gamecore/modules/start/scanQRCode/scan_qr_code_view.h"
#include "gamecore/platform/device.h"
#include "gamecore/proto/qr_code.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/start/login_fixture.h"

namespace {

// A device that scans nothing. It keeps the callback, and the test delivers the result by calling
// answer whenever it likes. Both kinds of scan share that one field, so a later request replaces
// the callback of an earlier one.
struct Scanner : Device {
  bool startScanQRLogin(Answer scanned) override {
    answer = std::move(scanned);
    return true;
  }
  bool scanQrCode(const WebLogin& login, Answer done) override {
    ++opened;
    asked = login;
    answer = std::move(done);
    return true;
  }
  // Only noted, since really leaving would end the test process.
  void exitGameNow() override { ended = true; }

  int opened = 0;
  bool ended = false;
  WebLogin asked;
  Answer answer;
};

class ScanTest : public LoginTest {
 protected:
  ScanTest() {
    // Ownership passes to setDevice(); the raw pointer stays behind for the tests to look through
    // and must not be deleted here.
    setDevice(std::unique_ptr<Device>(scanner));
    // Static, so the feature is made and initialised once for the process, not again for each
    // test. If no entry has this name, the pointer stays null and the expectation below fails.
    static const std::unique_ptr<Feature> feature = [] {
      std::unique_ptr<Feature> made;
      for (const FeatureEntry& entry : allFeatures())
        if (entry.name == "scanQRCode") made = entry.make();
      if (made) made->init();
      return made;
    }();
    EXPECT_TRUE(feature);
  }
  ~ScanTest() override {
    // The controller is reached through static functions, so a request left open would carry over
    // into the next test. Eleven seconds outlast the wait that ALostAnswerCanBeAskedForAgain gets
    // past with 10.1.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SCANQRCODE_VIEW, {.tag = OpenClose::close});
    pass(11);  // nothing is asked for any more
    setDevice(nullptr);
  }
  // The web edition's settings are given to the shared model before the window opens, because the
  // window shows their address.
  void openWindow(int issupport) {
    logIn();
    GameGlobal.alreadyEnterGame = true;
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
    ScanQRCodeModel::getInstance().setQRLoginCfgInfo(
        {.issupport = static_cast<std::int16_t>(issupport), .url = "http://web"});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SCANQRCODE_VIEW);
    pass(0.3);
  }
  Scanner* scanner = new Scanner;
};

TEST_F(ScanTest, TheServerSaysWhetherTheWebEditionIsThere) {
  // A model of its own instead of the shared instance, so that it starts without any settings from
  // the server.
  ScanQRCodeModel model;
  int refreshed = 0;
  const auto listening = Dispatcher::addEventListener(
      EventType::REQUEST_MODIFY_MAINUI_ICON, [&](const IconsChange& change) { refreshed += change.floor; });
  EXPECT_FALSE(model.isSupport());
  // 0 means there is a web edition that needs no scan, 1 that a scan is needed, and 2 that there
  // is none.
  const struct {
    std::int16_t issupport;
    bool isSupport, isNeedScan;
  } cases[] = {{0, true, false}, {1, true, true}, {2, false, false}};
  for (const auto& one : cases) {
    refreshed = 0;
    model.setQRLoginCfgInfo({.issupport = one.issupport});
    EXPECT_EQ(model.isSupport(), one.isSupport) << one.issupport;
    EXPECT_EQ(model.isNeedScan(), one.isNeedScan) << one.issupport;
    // The listener adds up the floors it is told of instead of counting events, so a supported
    // edition must bring the sum to 3 and an unsupported one must leave it at 0.
    EXPECT_EQ(refreshed, one.isSupport ? 3 : 0) << one.issupport;
  }
}

TEST_F(ScanTest, TheWebEditionIsLoggedInAndTheGameEnds) {
  openWindow(1);
  mainRole.account_name = "tester";
  EXPECT_TRUE(sees("登录网址：http://web"));
  ScanQRCodeController::sendQRGetUtl();
  // Asked again while the first request is still unanswered; the one reply below must open the
  // scanner just once.
  ScanQRCodeController::sendQRGetUtl();
  EXPECT_TRUE(sent<m_qr_code_get_url_tos>());
  EXPECT_TRUE(sees("正在请求数据。。。"));
  say(m_qr_code_get_url_toc{.game_id = 5, .url = "http://page"});
  ASSERT_EQ(scanner->opened, 1);
  EXPECT_EQ(scanner->asked.account, "tester");
  EXPECT_EQ(scanner->asked.url, "http://page");
  EXPECT_EQ(scanner->asked.gameId, 5);
  // "1" leaves the game running, even after three seconds. "0" ends it after about two: not yet at
  // 1.5, but by 2.1.
  scanner->answer("1");
  pass(3);
  EXPECT_FALSE(scanner->ended) << "the player may try again";
  scanner->answer("0");
  pass(1.5);
  EXPECT_FALSE(scanner->ended);
  pass(0.6);
  EXPECT_TRUE(scanner->ended);
}

TEST_F(ScanTest, ALostAnswerCanBeAskedForAgain) {
  openWindow(1);
  ScanQRCodeController::sendQRGetUtl();
  // Takes the first request out of the way, so that the check below can be met only by the second
  // one.
  sent<m_qr_code_get_url_tos>();
  pass(10.1);
  ScanQRCodeController::sendQRGetUtl();
  EXPECT_TRUE(sent<m_qr_code_get_url_tos>());
  say(m_qr_code_get_url_toc{});
  // No request is waiting for this second reply, so it must not open the scanner again.
  say(m_qr_code_get_url_toc{});
  EXPECT_EQ(scanner->opened, 1);
}

TEST_F(ScanTest, AScannedCodeLogsThePhoneIn) {
  Channel::setIdentifier("saomabangding");
  GameGlobal.isAndroid = true;
  Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
  LoginController::getLoginView()->showQRScanView();
  press("扫一扫");
  ASSERT_TRUE(scanner->answer);
  // Text that is no login code only brings up a message. The same callback is then used again for
  // a proper code.
  scanner->answer("https://somewhere.else");
  pass(0.1);
  EXPECT_TRUE(sees("二维码无法识别"));
  // The account and the server number inside the code must reach the server unchanged.
  scanner->answer(R"({"account_name":"web17","token":"t","token_expire_time":1700000000,"server_id":3})");
  pass(0.1);
  const auto auth = sent<m_qr_code_auth_tos>();
  ASSERT_TRUE(auth);
  EXPECT_EQ(auth->account_name, "web17");
  EXPECT_EQ(auth->server_id, 3);

  // An account that was not scanned logs in like elsewhere, after a lost line too.
  say(m_qr_code_auth_toc{.err_code = 1, .reason = "二维码已过期"});
  EXPECT_TRUE(sees("二维码已过期"));
  link->cut();
  touch({5, 5});  // closes the window of the scanner
  logIn();
  // The account is "tester" and not "web17", so the scanned login has not stuck to the later one.
  EXPECT_EQ(sent<m_role_auth_tos>()->account_name, "tester");
}

}  // namespace
