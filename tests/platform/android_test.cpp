/*
 * Plays the Java side of the Android port: a scripted bridge records the calls that the game makes
 * and gives prepared answers, while say and callIn bring in messages from the channel's service.
 * Tests then look at the recorded calls, at the account and role data, or at what appears on the
 * screen. Much of this state is global, such as DataGlobal, GameGlobal and mainRole, so a test
 * sets what it relies on before it acts. Time moves only by pass, which makes delays exact.
 */
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/platform/android/android_fusion_sdk.h"
#include "gamecore/platform/android/android_message_queue.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/platform/purchases.h"
#include "gamecore/stores/role_events.h"
#include "tests/platform/scripted_phone.h"

namespace {

using nlohmann::json;
using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(AndroidTest, EveryServiceIsAStaticCallWithItsSignature) {
  constexpr const char* text = "Ljava/lang/String;";
  const struct {
    std::function<void()> use;
    const char *classPath, *method;
    std::string signature;
  } cases[] = {
      {[] { device().exitGameNow(); }, "com/pemmik/EngineActivity", "exitGameNow", "()V"},
      {[] { device().rebootApp(); }, "com/pemmik/EngineActivity", "rebootApp", "()V"},
      {[] { device().getFacNo(); }, "com/pemmik/EngineActivity", "getUniID", fmt::format("(){}", text)},
      {[] { device().copyText("a"); }, "com/pemmik/GameUtil", "copyText", fmt::format("({})V", text)},
      {[] { MessageDispatcher::getInstance().device.openApkFile("a"); }, "com/pemmik/EngineActivity",
       "openApkFile", fmt::format("({})V", text)},
      {[] { device().installGameBox(); }, "com/pemmik/EngineActivity", "installGameBox", "()V"},
      {[] { device().startScanQRLogin({}); }, "com/pemmik/EngineActivity", "startScanQRLogin", "()V"},
      {[] { device().scanQrCode({}, {}); }, "com/pemmik/EngineActivity", "scanQrCode",
       fmt::format("({0}{0}{0}{0}{0}{0}III)V", text)},
      {[] { AndroidInteractive::setPushMessage("a", "b", 1, 2, 3); }, "com/pemmik/EngineActivity",
       "addNoticfy", fmt::format("({0}{0}III)V", text)},
      {[] { AndroidInteractive::tarvexOpenBindPanel(); }, "com/pemmik/GameUtil", "initBindAccountEvent",
       "()V"},
      {[] {
         AndroidFusionSdk::payNow({"a", "b"});
       },
       "com/pemmik/sdk/CommonSdk", "pay", fmt::format("({0}{0}{0})V", text)},
      {[] { Sdk::getCurSdk()->exitSDK(); }, "com/pemmik/sdk/FusionSdkUtils", "doSDKExit", "()Z"},
      {[] { Sdk::getCurSdk()->showUserCenter(); }, "com/pemmik/sdk/FusionSdkUtils", "showUserCenter",
       fmt::format("({})V", text)},
      {[] { AndroidFusionSdk::getExtrasConfig("a"); }, "com/pemmik/sdk/FusionSdkUtils", "getExtrasConfig",
       fmt::format("({0}){0}", text)},
  };
  for (const auto& one : cases) {
    // Cleared for each case, so that the one call found below belongs to this case. The assertion
    // on the size also guards calls[0].
    calls.clear();
    one.use();
    ASSERT_EQ(calls.size(), 1u) << one.method;
    EXPECT_EQ(calls[0].classPath, one.classPath) << one.method;
    EXPECT_EQ(calls[0].method, one.method);
    EXPECT_EQ(calls[0].signature, one.signature) << one.method;
  }
}

TEST_F(AndroidTest, AnswersOfTheWrongKindOrNoneAreHarmless) {
  // The line breaks inside the answer are taken out, not only the one at its end.
  answers["getUniID"] = {.result = std::string("00a1\n9f\n")};
  EXPECT_EQ(device().getFacNo(), "00a19f");
  answers["getUniID"] = {.result = 7};
  EXPECT_EQ(device().getFacNo(), "");
  // An error outweighs a result that comes with it, so "ysdk" must not get through.
  answers["getSdkName"] = {.error = -3, .result = std::string("ysdk")};
  EXPECT_EQ(Sdk::getCurSdk()->getSdkName(), "");
  answers["doSDKExit"] = {.result = true};
  EXPECT_TRUE(Sdk::getCurSdk()->exitSDK());
  answers["callFunction"] = {.error = -1};
  // The list keeps its four places even when the call fails, so a caller can go on reading by
  // position.
  EXPECT_THAT(AndroidFusionSdk::getKorvexDataList(), ElementsAre("", "", "", ""));
}

TEST_F(AndroidTest, OnlyTheDevelopersChannelSendsItsLog) {
  device().uploadLogFile();
  EXPECT_THAT(called(), IsEmpty());
  DataGlobal.gamePlatForm = "all";
  device().uploadLogFile();
  EXPECT_THAT(called(), ElementsAre("uploadLogFile"));
}

// --- Messages of the channel's service ---

TEST_F(AndroidTest, ALoginBringsTheAccount) {
  int logins = 0;
  Sdk::getCurSdk()->loginCallback = [&] { ++logins; };
  DataGlobal.sdkChannelTag = "before";
  // The payload holds fields split by |, here only the token and the user name. Fields that are
  // missing leave the platform name empty and the channel tag as it was.
  say("login_succ#0#secret|17");
  EXPECT_EQ(DataGlobal.sdkChannelTag, "before");
  EXPECT_EQ(Sdk::getCurSdk()->getUserName(), "17");
  EXPECT_EQ(Sdk::getCurSdk()->getPlatformName(), "");

  // Only the first two # divide the message, so the one inside "tok#en" stays part of the token.
  // The fields are token, user, platform uid, time, platform name and channel tag; the tag now
  // replaces "before".
  say("login_succ#0#tok#en|18|uid|1700000000|qq|store|app");
  EXPECT_EQ(logins, 2);
  EXPECT_EQ(record("showFloatView"), json({{"is_show", "true"}}));
  EXPECT_EQ(DataGlobal.sdkChannelTag, "store");
  const ChannelAccount account = Sdk::getCurSdk()->account();
  EXPECT_EQ(account.token, "tok#en");
  EXPECT_EQ(account.platformUid, "uid");
  EXPECT_EQ(account.platformTime, 1700000000);
  EXPECT_EQ(account.channelTag, "store");
  EXPECT_EQ(AndroidCallIn::callIn("GetQqaccessToken"), "tok#en");
  EXPECT_EQ(AndroidCallIn::callIn("GetLoginPlatformInJava"), "qq");
}

TEST_F(AndroidTest, AFailedLoginSaysWhy) {
  say("login_fail#1#");
  pass(0.1);
  EXPECT_TRUE(shown("登录失败！"));
  // The number in front of | is left out and the text behind it is added to the notice. The empty
  // payload above gives the bare notice.
  say("login_fail#1#12|余额不足");
  pass(0.1);
  EXPECT_TRUE(shown("登录失败！余额不足"));
}

TEST_F(AndroidTest, ALogoutStartsTheGameAnewOnceItHasBegun) {
  int logouts = 0;
  Sdk::getCurSdk()->logoutCallback = [&] { ++logouts; };
  say("logout_succ#0#");
  EXPECT_EQ(logouts, 1);
  GameGlobal.isLogined = true;
  say("logout_succ#0#");
  // Still 1: once the role is in the game the callback is passed over, and the whole program is
  // started anew instead.
  EXPECT_EQ(logouts, 1);
  EXPECT_THAT(called(), ElementsAre("rebootApp"));
}

TEST_F(AndroidTest, MessagesOfAPauseComeInTheirOrderAfterIt) {
  const auto user = [] { return Sdk::getCurSdk()->getUserName(); };
  const auto login = [](const std::string& name) { say("login_succ#0#|" + name); };
  device().watchPauses();
  ASSERT_THAT(calls, testing::SizeIs(2));
  // watchPauses hands over two callbacks, first the one for the pause, then the one for the
  // return. Calling them here stands for the Android side doing so.
  const auto tell = [this](int which) { std::get<AndroidBridge::CallBack>(calls[which].arguments[0])(""); };
  const auto pause = [&] { tell(0); };
  const auto resume = [&] { tell(1); };

  std::vector<std::string> users;
  Sdk::getCurSdk()->loginCallback = [&] { users.push_back(user()); };
  pause();
  login("a");
  login("b");
  resume();
  pass(1);
  // The second pause calls off the wait that the first return began; otherwise the 3 seconds that
  // follow would let "a" and "b" out in the middle of a pause.
  pause();
  pass(3);
  EXPECT_THAT(users, IsEmpty());
  resume();
  pass(1);
  login("c");
  EXPECT_THAT(users, IsEmpty()) << "the new one would overtake those that wait";
  // 1 + 1.1 = 2.1 seconds after the last return the queue is released whole, "c" included though
  // it came later. The callback reads the name at each message, so the list also shows that each
  // was handled by itself.
  pass(1.1);
  EXPECT_THAT(users, ElementsAre("a", "b", "c"));
  // With the queue empty and no pause, a message is handled at once, without any time passing.
  login("d");
  EXPECT_EQ(user(), "d");
}

TEST_F(AndroidTest, NothingThatIsSecretReachesTheLog) {
  std::string log;
  const auto before = Log::setSink([&](auto, auto, std::string_view text) { log.append(text) += '\n'; });
  // At the most talkative level, so that lines which are normally left out are searched as well.
  Log::setLevel(Log::Level::debug);
  Log::init(true, "", "");
  say("login_succ#0#secret|secret|secret|secret|secret|secret|secret");
  say("unheard_of#0#secret");
  Sdk::getCurSdk()->pay({.order_id = "secret", .callback_url = "secret"}, {.money = 6});
  AndroidCallIn::callIn("SetPayToken", "secret");
  AndroidCallIn::callIn("callSdkGlobalFun", "onPayment#0#[secret]");
  AndroidCallIn::callIn("no such function", "secret");
  // Put back before the checks, because the sink writes to a local string that ends with this
  // test.
  Log::setSink(before);
  // Shows that the sink did receive lines; without it, an empty log would pass the check below.
  EXPECT_THAT(log, testing::HasSubstr("no function no such function"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("secret")));
}

// --- What the service is told ---

void play() {
  // Sixteen digits need more than 32 bits, and the payment below must carry the number in full, as
  // text.
  mainRole.role_id = 1'234'567'890'123'456;
  mainRole.role_name = "云长风";
  mainRole.level = 40;
  mainRole.super_vip_level = 3;
  mainRole.gold = 900;
  mainRole.create_time = 1'600'000'000;
  GameGlobal.real_server_id = 12;
  GameGlobal.server_name = "双线12服";
}

TEST_F(AndroidTest, APaymentNamesThePriceOfItsOrder) {
  play();
  // An order knows only its amount of gold, so the price and the kind asked for are kept under
  // that amount until pay picks them up. Here 600 gold for 6 yuan also gives the exchange rate of
  // 100.
  Purchases::asked(600, {.money = 6});
  Purchases::asked(9800, {.money = 98, .kind = Purchase::privilegeMonthCard});
  Purchases::pay({.pay_gold = 600, .pay_type = 2, .order_id = "o1", .callback_url = "http://pay"});
  EXPECT_EQ(record("pay"), json({{"pay_money", "6"},
                                 {"goods_name", "600元宝"},
                                 {"goods_desc", "充值6元，获得600元宝"},
                                 {"cp_notify_url", "http://pay"},
                                 {"cp_order_id", "o1"},
                                 {"cp_ext", ""},
                                 {"exchange_gold_rate", "100"},
                                 {"pay_type", "2"},
                                 {"is_sandbox", "0"},
                                 {"role_id", "1234567890123456"},
                                 {"role_name", "云长风"},
                                 {"role_level", "40"},
                                 {"server_id", "12"},
                                 {"vip_level", "3"}}));
  Purchases::pay({.pay_gold = 9800});
  EXPECT_EQ(record("pay")["goods_desc"], "充值98元，获得至尊特权月卡！");
  calls.clear();
  // The request was used up by the payment above, so a second order for the same gold finds no
  // price and calls nothing.
  Purchases::pay({.pay_gold = 9800});
  EXPECT_THAT(called(), IsEmpty()) << "nobody asked for it";

  Purchases::asked(9800, {.money = 98, .kind = Purchase::privilegeMonthCard});  // lost on its way
  // A later request for the same gold replaces the one that never came to an order, so the text
  // speaks of plain gold and no longer of the month card.
  Purchases::asked(9800, {.money = 98});
  Purchases::pay({.pay_gold = 9800});
  EXPECT_EQ(record("pay")["goods_desc"], "充值98元，获得9800元宝");

  // Prices below one yuan keep their fraction and are not cut to a whole number.
  Purchases::asked(10, {.money = 0.1});
  Purchases::pay({.pay_gold = 10});
  EXPECT_EQ(record("pay")["pay_money"], "0.1");
  EXPECT_EQ(record("pay")["goods_name"], "10元宝");
}

TEST_F(AndroidTest, TheStoreOfSouthAsiaWantsItsProduct) {
  DataGlobal.manualSelectPlatform = "google_x";
  Sdk::getCurSdk()->pay({.product_id = "shop.app.pack1"}, {.money = 2.99});
  EXPECT_EQ(record("pay")["goods_id"], "shop.app.pack1");
  // The product is also remembered by its price in hundredths: 2.99 becomes the key 299.
  EXPECT_EQ(Sdk::getPlatformGoodsId().at(299), "shop.app.pack1");
}

TEST_F(AndroidTest, ReportsTellWhatHasHappenedToTheRole) {
  play();
  commonConfig.serverId = 7;
  GameGlobal.last_levelup_time = 1'650'000'000;
  GameGlobal.serverTime = 1'700'000'000;
  const auto report = [this](ChannelSdk::RoleReport what) {
    Sdk::getCurSdk()->submitGameRoleInfo(what);
    return record("submitGameRoleInfo");
  };
  // At this point the report has two fields, and the server comes from commonConfig as a number.
  // The reports about a role take it from GameGlobal.real_server_id, as text.
  EXPECT_EQ(report(ChannelSdk::RoleReport::authenticated), json({{"data_type", "0"}, {"server_id", 7}}));
  const json entered = report(ChannelSdk::RoleReport::entered);
  EXPECT_EQ(entered["data_type"], "3");
  EXPECT_EQ(entered["server_id"], "12");
  EXPECT_EQ(entered["level_up_time"], "1650000000");
  EXPECT_EQ(entered["create_role_time"], "1600000000");
  EXPECT_EQ(entered.size(), 15u);
  EXPECT_EQ(report(ChannelSdk::RoleReport::created)["data_type"], "1");

  // The event alone brings about the report. Its level_up_time is the present server time,
  // 1700000000, whereas the report on entering carried the stored time of the last level.
  Dispatcher::dispatchEvent(EventType::ROLE_LEVEL_CHANGED, {.newValue = 41, .oldValue = 40});
  EXPECT_EQ(record("submitGameRoleInfo")["data_type"], "2");
  EXPECT_EQ(record("submitGameRoleInfo")["level_up_time"], "1700000000");
}

// --- What the Android side shows ---

TEST_F(AndroidTest, TheAndroidSideCanMakeThePlayerWait) {
  const auto onTop = [] { return LayerManager::alertLayer->getChildrenCount(); };
  const auto before = onTop();
  AndroidCallIn::callIn("controWaitingInScript", "open");
  // Opening twice adds one view, not two, so a single close is enough to bring the layer back to
  // its former count.
  AndroidCallIn::callIn("controWaitingInScript", "open");
  EXPECT_EQ(onTop(), before + 1);
  AndroidCallIn::callIn("controWaitingInScript", "close");
  EXPECT_EQ(onTop(), before);
  for (const char* message : {"账号已切换", "又一次"}) AndroidFusionSdk::exitGame(message);
  EXPECT_TRUE(shown("账号已切换"));
  EXPECT_FALSE(shown("又一次")) << "one dialog is enough";
  AndroidCallIn::callIn("AlerView", "维护通知");
  EXPECT_TRUE(shown("维护通知"));
}

}  // namespace
