/*
 * Plays the iOS side of the game: messages go in through SdkScriptMsg::enter, and a scripted
 * bridge records which class and method were called with which record. The first tests follow
 * messages from their text form to logins, dialogs and payments, with pass moving the time that
 * delays depend on. The receipt tests add an in-memory server link to the shared dispatcher and
 * decode what was sent over it, to show that a receipt is kept until the server has settled it.
 */
#include <fstream>

#include "engine/store.h"
#include "gamecore/platform/ios/receipts.h"
#include "gamecore/platform/ios/sdk_script_msg.h"
#include "gamecore/proto/appstore_receipt.h"
#include "native/message_dispatcher.h"
#include "tests/platform/scripted_phone.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST_F(IosTest, MessagesAreNameCodeAndBracketedPayload) {
  // A text is a message only if it has two #, and a null function marks those that are none. A
  // code that does not begin with a digit counts as 0, and missing or unclosed brackets give an
  // empty payload.
  const struct {
    const char *text, *function;
    int code;
    const char* payload;
  } cases[] = {
      {"onLogin#0#[uid:17#]", "onLogin", 0, "uid:17#"},
      {"onInit#12#[]", "onInit", 12, ""},
      {"onInit#x1#[a]", "onInit", 0, "a"},
      {"onInit#1#", "onInit", 1, ""},
      {"onInit#1#[", "onInit", 1, ""},
      {"onInit#1", nullptr, 0, ""},
      {"onInit", nullptr, 0, ""},
      {"", nullptr, 0, ""},
  };
  for (const auto& one : cases) {
    const auto message = SdkScriptMsg::doParse(one.text);
    ASSERT_EQ(message.has_value(), one.function != nullptr) << one.text;
    if (!message) continue;
    EXPECT_EQ(message->function, one.function) << one.text;
    EXPECT_EQ(message->code, one.code) << one.text;
    EXPECT_EQ(message->payload, one.payload) << one.text;
  }
  // Each pair has to end with #, so the unfinished "lost:1" is left out. The first colon divides
  // name and value, hence "1:7", and a name without a colon gets an empty value.
  EXPECT_THAT(SdkScriptMsg::doParseLogin("uid:1:7#token#lost:1"),
              ElementsAre(Pair("token", ""), Pair("uid", "1:7")));
}

TEST_F(IosTest, AFailedLoginIsTriedAgain) {
  SdkScriptMsg::enter("onLogin#1#[]");
  pass(1);
  SdkScriptMsg::enter("onLogin#1#[]");
  // 2.5 seconds after the first failure, but only 1.5 after the second. No login yet means that
  // each failure starts the wait anew, so two failures lead to one attempt, 2.1 seconds after the
  // last.
  pass(1.5);
  EXPECT_EQ(called("doLogin"), 0);
  pass(0.6);
  EXPECT_EQ(called("doLogin"), 1);
  pass(5);
  EXPECT_EQ(called("doLogin"), 1);
}

TEST_F(IosTest, AnotherAccountLeavesTheOneThatPlaysWhole) {
  int logins = 0;
  Sdk::getCurSdk()->loginCallback = [&] { ++logins; };
  SdkScriptMsg::enter("onLogin#0#[uid:17#token:a#platform_uid:p#platform_time:1700000000#extenparam:x#]");
  EXPECT_EQ(logins, 1);
  const auto account = [] { return Sdk::getCurSdk()->account(); };
  EXPECT_EQ(Sdk::getCurSdk()->getUserName(), "17");
  EXPECT_EQ(account().platformTime, 1700000000);
  EXPECT_THAT(account().extraParams, ElementsAre("x", "fusion", "version|1"));

  GameGlobal.isLogined = true;
  // The same uid during play is a renewal, so the new token is taken over.
  SdkScriptMsg::enter("onLogin#0#[uid:17#token:b#]");
  EXPECT_EQ(account().token, "b");
  // A different uid must change neither name nor token. The second message also restarts the delay
  // of the notice: after the loop 2 seconds have passed since the first but only 1 since the
  // second, and the 1.1 below complete it, with one dialog for both.
  for (int i = 0; i < 2; ++i) {
    SdkScriptMsg::enter("onLogin#0#[uid:18#token:c#]");
    pass(1);
  }
  EXPECT_EQ(Sdk::getCurSdk()->getUserName(), "17");
  EXPECT_EQ(account().token, "b");
  EXPECT_EQ(shown("切换账号需要退出游戏"), 0);
  pass(1.1);
  EXPECT_EQ(shown("切换账号需要退出游戏"), 1);
  SdkScriptMsg::enter("onLoginout#0#[]");
  EXPECT_EQ(shown("退出游戏"), 1);
}

TEST_F(IosTest, ALogoutBeforeTheGameLogsInAgain) {
  SdkScriptMsg::enter("onLoginout#0#[]");
  EXPECT_EQ(called("doLogin"), 0) << "the service is not up yet";
  SdkScriptMsg::enter("onInit#0#[]");
  EXPECT_TRUE(Sdk::getCurSdk()->isInit());
  SdkScriptMsg::enter("onLoginout#0#[]");
  EXPECT_EQ(called("doLogin"), 1);
}

TEST_F(IosTest, MessagesWaitBehindAPaymentView) {
  SdkScriptMsg::enter("notifyOpenPaymentView#0#[]");
  SdkScriptMsg::enter("onInit#0#[]");
  // No length of time releases the messages while the view is open; only its closing does, and
  // then after a delay that 2.1 seconds cover.
  pass(5);
  EXPECT_FALSE(Sdk::getCurSdk()->isInit());
  SdkScriptMsg::enter("notifyClosePaymentView#0#[]");
  pass(2.1);
  EXPECT_TRUE(Sdk::getCurSdk()->isInit());
}

TEST_F(IosTest, PaymentsAndReportsDescribeTheRole) {
  mainRole.role_id = 2;
  mainRole.role_name = "云长风";
  mainRole.category = 1;
  mainRole.yueka_vip = 1;
  mainRole.gold = 900;
  mainRole.silver = 50;
  mainRole.create_time = 1'600'000'000;
  GameGlobal.server_name = "双线12服";
  Sdk::getCurSdk()->pay({.pay_gold = 600, .order_id = "o1", .product_id = "p1", .callback_url = "http://pay"},
                        {.money = 6});
  // Asserted first, because the record read below must be that of the payment and not of some
  // earlier call.
  ASSERT_EQ(calls.back().className, "SDKInterface");
  ASSERT_EQ(calls.back().method, "doPayment");
  const IosBridge::Record payment = calls.back().record;
  EXPECT_EQ(payment.size(), 22u);
  EXPECT_EQ(payment.at("price"), "6");
  EXPECT_EQ(payment.at("profession"), "侠客");
  EXPECT_EQ(payment.at("productDescription"), "恭喜您获得600元宝");

  using enum ChannelSdk::RoleReport;
  const std::pair<ChannelSdk::RoleReport, const char*> reports[] = {
      {entered, "1"}, {created, "4"}, {levelUp, "5"}};
  for (const auto& [report, code] : reports) {
    Sdk::getCurSdk()->submitGameRoleInfo(report);
    EXPECT_EQ(calls.back().record.at("retCode"), code);
    // Holds the silver, 50, and the time at which the role was created, each ended by #.
    EXPECT_EQ(calls.back().record.at("ext"), "50#1600000000#");
    EXPECT_EQ(calls.back().record.size(), 13u);
  }
  const auto before = calls.size();
  // A role that is merely authenticated is not reported here, so the number of calls stays the
  // same.
  Sdk::getCurSdk()->submitGameRoleInfo(authenticated);
  EXPECT_EQ(calls.size(), before);
}

TEST_F(IosTest, EditionsMayNameTheClassesAnew) {
  // The temporary stream closes at the end of this statement, so the file is complete before it is
  // read. Spaces around name and value are ignored; a line with two = or none is passed over,
  // which is why SDKInterface keeps its name below.
  std::ofstream(folder / "sourceN") << " IosHelperBridge = Other \nSDKInterface=a=b\nSDKEntrance\n";
  const auto installed = engine::files::searchPaths();
  engine::files::setSearchPaths({folder});
  IosBridge::readClassNames();
  engine::files::setSearchPaths(installed);
  device().exitGameNow();
  EXPECT_EQ(calls.back().className, "Other");
  Sdk::getCurSdk()->login("");
  EXPECT_EQ(calls.back().className, "SDKInterface");
}

TEST_F(IosTest, OnlyWifiBringsResourcePackages) {
  answers["getNetStatus"] = {.text = "1"};
  EXPECT_TRUE(MessageDispatcher::getInstance().device.isWifiConnected());
  answers["getNetStatus"] = {.text = "2"};
  EXPECT_FALSE(MessageDispatcher::getInstance().device.isWifiConnected());
}

// --- Receipts ---

class ReceiptsTest : public IosTest {
 protected:
  // The dispatcher is shared by the whole program, so the destructor closes the connection again.
  // The poll opens it, and sent is cleared last so that the tests see only their own messages.
  ReceiptsTest() {
    DataGlobal.myId = 2;
    native.setLink(std::unique_ptr<ServerLink>(link));
    native.startNetWork("127.0.0.1", 1);
    native.poll();
    GameGlobal.netState = 0;
    GameGlobal.alreadyEnterGame = true;
    link->sent.clear();
  }
  ~ReceiptsTest() override { native.closeNetWork(); }

  template <class M>
  std::vector<M> sent() {
    // Takes the bytes out of the link, so each call returns what was sent since the one before.
    // Messages of other kinds are dropped along with them.
    FrameReader frames;
    frames.feed(std::exchange(link->sent, ""));
    std::vector<M> all;
    for (Frame frame; frames.next(frame);)
      if (MessageKey{frame.module, frame.method} == M::messageKey) all.push_back(decode<M>(frame.body));
    return all;
  }
  MessageDispatcher& native = MessageDispatcher::getInstance();
  // Owned by the dispatcher once the constructor has passed it to setLink; here it stays as a
  // plain pointer for looking inside.
  MemoryLink* link = new MemoryLink;
};

TEST_F(ReceiptsTest, AreKeptUntilTheServerHasSettledThem) {
  // Receipts are filed under the md5 of their text, and the server names them by that key.
  const std::string a = md5("receipt a"), b = md5("receipt b");
  Receipts::addReceipt("receipt a");
  Receipts::addReceipt("receipt b");
  EXPECT_THAT(Receipts::getCurrentReceiptKey(), ElementsAre(a, b));
  // Time alone makes the client ask again, once for each receipt still kept.
  pass(35.1);
  ASSERT_EQ(sent<m_appstore_receipt_verify_tos>().size(), 2u);
  Receipts::requestReceiptInfo();
  EXPECT_THAT(sent<m_appstore_receipt_info_tos>().at(0).receipts, ElementsAre(a, b));

  engine::deviceStore().setText("lastLoginName", "tester");
  // Receipts share the store with other settings, so a key is deleted only if it belongs to a
  // receipt. A server naming "lastLoginName" must not wipe the player's name.
  Receipts::deleteInvalidKey({a, "lastLoginName"});
  EXPECT_EQ(engine::deviceStore().text("lastLoginName"), "tester");
  EXPECT_THAT(Receipts::getCurrentReceiptKey(), ElementsAre(b));
  // Only b is still on file: a was deleted above and the third key is no receipt, so one request
  // goes out, not three.
  for (const std::string& key : {a, std::string("lastLoginName"), b}) Receipts::validReceiptInfoBymd5(key);
  const auto verified = sent<m_appstore_receipt_verify_tos>();
  ASSERT_EQ(verified.size(), 1u);
  EXPECT_EQ(verified[0].receipt, "receipt b");
  EXPECT_EQ(verified[0].md5, b);
  Receipts::deleteInvalidKey({b});
  EXPECT_THAT(Receipts::getCurrentReceiptKey(), IsEmpty());

  GameGlobal.isDebug = false;
  Receipts::addReceipt("receipt c");
  Receipts::requestReceiptInfo();
  // The call to sent() above has emptied the link, so anything found here would come from the two
  // calls just made.
  EXPECT_TRUE(link->sent.empty()) << "a player's build";
}

}  // namespace
