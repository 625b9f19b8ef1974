// The game-wide services as a player meets them, against the practice server.
#include <SDL2/SDL.h>

#include <thread>

#include "engine/stage.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/services/contactGM/contact_gm_events.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/services/share/share_events.h"
#include "gamecore/modules/services/strong/strong_events.h"
#include "gamecore/modules/services/systemGlobal/system_global_events.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/platform/android/android_call_in.h"
#include "gamecore/platform/android/android_interactive.h"
#include "gamecore/proto/collect_bug.h"
#include "gamecore/proto/complaints_info.h"
#include "gamecore/proto/gonglue.h"
#include "gamecore/proto/welfare.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/scroll_view.h"
#include "practice/rules.h"
#include "tests/modules/services/heard.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

struct PlayingServices : InWorld {
  // The tests lean on these numbers: with no silver at all a price of 500 must be refused, and the
  // level-up test takes the experience of row 61 to reach 62.
  PlayingServices() : InWorld({.level = 61, .silver = 0, .boundSilver = 0, .dormant = true}) {}

  /// From now on the client runs on an Android phone whose side the test plays.
  void becomePhone() {
    // Each call of the client to the phone is recorded, whatever its method. Only getDeviceInf
    // gets a text back, and the feedback test looks for its three values in the request.
    startOnAndroid([this](const AndroidBridge::Call& call) {
      phoneCalls.push_back(call);
      if (call.method != "getDeviceInf") return AndroidBridge::Answer();
      return AndroidBridge::Answer{.result = std::string("MODEL P30\nSYSTEM_INF arm64\nRELEASE 10\n")};
    });
  }
  // A failed ASSERT in here leaves only this helper, not the test that called it; the same holds
  // for logIn.
  void returnToTitle() {
    open(EventType::OPEN_CLOSE_SETTING_PANEL);
    press("返回登录");
    press("确定");
    ASSERT_TRUE(comesToSee("本地1服"));
  }
  void logIn(const std::string& account) {
    type(byKey("account"), account);
    // The same caption is pressed twice: the first press has to close the login view, the second
    // enters the world. The wait for the main screen also asks that the loading view is gone, as
    // it could still cover the buttons.
    press("进入游戏");
    ASSERT_TRUE(until([] { return !LoginController::getLoginView(); }));
    press("进入游戏");
    ASSERT_TRUE(until([] { return MainScreen::exists() && !LoginController::getLoadingView(); }));
    pass(2);
  }
  // Counts in the practice server's books, so a reward shown by the client but never granted does
  // not pass.
  int owned(int typeId) { return static_cast<int>(practice::owned(onServer(), practice::item(typeId))); }

  std::vector<AndroidBridge::Call> phoneCalls;
};

TEST_F(PlayingServices, SettingsAreStillThereAfterANewLogin) {
  open(EventType::OPEN_CLOSE_SETTING_PANEL);
  // A touch at 2% of the slider is a volume of 2, the value expected after the new login at the
  // end.
  touch(along(find(byKey("background_music_volume")), 0.02f));
  press("显\n示");
  press("隐藏怪物");
  EXPECT_FALSE(SceneShowMod::isShowMonster);
  press(byPicture("#common/tipsClose.png"));

  returnToTitle();
  // The box was ticked a moment ago, yet the model reads 0 at the title: it no longer holds the
  // edit, so what the next login shows must have come from the server.
  EXPECT_EQ(SettingModel::getInstance().getSetting("yincangguaiwu"), 0);
  // This flag is static and was left false by the first session. Setting it to true by hand makes
  // sure that the login itself has to apply the stored setting.
  SceneShowMod::isShowMonster = true;
  logIn("tester");
  EXPECT_FALSE(SceneShowMod::isShowMonster);
  EXPECT_EQ(SettingModel::getInstance().getSetting("background_music_volume"), 2);
}

TEST_F(PlayingServices, BackAtTheTitleTheWorldIsOverAndAnotherAccountPlays) {
  server().createCharacter("second", {.veteran = true, .name = "林晚秋", .sex = 2, .category = 2});
  // Automatic fighting is switched on first, so that the return to the title has something to end.
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  returnToTitle();
  const std::vector<std::string> title = texts();
  // From here on no heartbeat may go out. Forty seconds also give late timers of the old world
  // time to show a text, which the comparison with the title's texts would catch.
  forgetSent();
  pass(40);
  EXPECT_EQ(texts(), title) << "nothing of the world comes up, and nobody offers to reconnect";
  EXPECT_FALSE(BattleModule::isAutoFight);
  EXPECT_TRUE(sent<m_system_heartbeat_tos>().empty());

  logIn("second");
  EXPECT_EQ(myRole.role_name, "林晚秋");
  EXPECT_EQ(ElementsManager::getMyPlayer().id, DataGlobal.myId);
  EXPECT_FALSE(sees("云长风"));
  EXPECT_FALSE(sent<m_gonglue_info_tos>().empty());

  returnToTitle();
  logIn("tester");
  EXPECT_EQ(myRole.level, 61);
  server().command("cut");
  ASSERT_TRUE(until([] { return !GameGlobal.alreadyEnterGame; }));
  // The client may come back by itself, and then the button is not there to press. Either way has
  // to end in the world.
  if (comesToSee("重连", 5)) press("重连");
  EXPECT_TRUE(until([] { return GameGlobal.alreadyEnterGame; }));
}

TEST_F(PlayingServices, ARefusedPurchaseShowsWhereCoinsComeFrom) {
  practice::guarded(&onServer(), "a purchase", [&] { practice::pay(onServer(), {practice::silver(500)}); });
  pass(0.2);
  EXPECT_TRUE(sees("金币不足"));
  EXPECT_TRUE(sees("获得途径"));
}

TEST_F(PlayingServices, ALevelUpIsCelebratedAndItsNoticeOpensTheNewSystem) {
  // A Heard records only from its construction on, so both stand before the experience is given.
  const Heard lines(EventType::MAINUI_ADD_TIPS);
  const Heard wings(EventType::OPEN_CLOSE_GUANGYI_VIEW);
  practice::gainExp(onServer(), static_cast<double>(gameconfig::levelVO[61]->exp));
  pass(0.3);
  ASSERT_EQ(myRole.level, 62);
  EXPECT_EQ(lines.at(0).kind, TipsConstant::EXP);
  EXPECT_TRUE(sees(byPicture("#common/levelup_to.png")));
  EXPECT_TRUE(sees(byPicture("moduleImgs/attrName/max_hp.png")));
  EXPECT_TRUE(comesToSee(byPicture("#hwn/2_4.png"), 2)) << "the counter ends with the rise";

  ASSERT_TRUE(comesToSee("马上激活", 3));
  press("马上激活");
  EXPECT_TRUE(wings.at(0).isGuide);
  EXPECT_FALSE(sees("马上激活"));
}

TEST_F(PlayingServices, TheRowsOfARiseReplaceThoseThatAreStillLeaving) {
  // Each rise gets only 0.8 seconds, so the next one begins while its rows are still on the
  // screen. If old rows were kept beside the new ones, the picture would be counted more than once
  // after level 66.
  for (const int level : {64, 65}) {
    server().command(fmt::format("level {}", level));
    pass(0.8);
  }
  server().command("level 66");
  pass(0.2);
  EXPECT_EQ(count(byPicture("moduleImgs/attrName/max_hp.png")), 1);
}

TEST_F(PlayingServices, AHintOpensItsSystem) {
  const Heard forge(EventType::OPEN_CLOSE_DUANZAO_VIEW);
  // Notices 1 to 29 are switched off, so that of these only 29, switched on once the list is open,
  // can bring the row whose button is pressed.
  for (int id = 1; id < 30; ++id) Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {id, false});
  open(EventType::OPEN_CLOSE_STRONG_LIST_VIEW);
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {29, true});
  press("注灵", beside("提 示"));
  EXPECT_EQ(forge.at(0).index, 2);
  EXPECT_FALSE(sees("提 示"));
}

TEST_F(PlayingServices, AnArticlePaysAfterItWasReadToItsEnd) {
  const Heard notice(EventType::GONGLUE_MAINUI_NOTICE);
  const int before = owned(20000702);
  open(EventType::OPEN_CLOSE_GONGLUE_VIEW);
  press("领取奖励");
  EXPECT_TRUE(sees("请先阅读完攻略!"));

  const Vec2 middle = along(find(byKey("scrollview")), 0.5f);
  // One drag does not reach the end of the article. Four drags of 220 upwards do, each with 1.5
  // seconds for the scrolling to come to rest.
  for (int i = 0; i < 4; ++i) {
    player::drags(middle, middle + Vec2{0, 220}, [this] { pass(0.02); });
    pass(1.5);
  }
  press("领取奖励");
  EXPECT_TRUE(sees(byKey("fetchIcon")));
  EXPECT_EQ(owned(20000702), before + 5);
  // Exactly one event is expected, and it carries false: the notice is withdrawn once and not
  // raised again.
  EXPECT_THAT(notice, testing::ElementsAre(false));
}

TEST_F(PlayingServices, TheLastPackageArrivesAndBringsTheReward) {
  becomePhone();
  // The packages are marked before init runs. The reload confirmed below then gives check()
  // something to report again.
  for (const SegPackage& package : SegLoadModule::newsegPackageInfo()) package.setDownloaded(true);
  SegLoadModule::init();
  open(EventType::DOWNING_RESOURCE_AGAIN);
  press("重新加载");
  press("确 定");
  close(EventType::DOWNING_RESOURCE_AGAIN);
  open(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL);
  EXPECT_TRUE(SegLoadModule::check());
  // The download runs on the real clock.
  ASSERT_TRUE(until(
      [] {
        // Every look gives the download a real millisecond. Without the sleep the 300 seconds of
        // the test's own clock could be over before the download has had time to finish.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return !SegLoadModule::check() && !isGrey("领取奖励");
      },
      300));
  // Counted after the download and right before the press, so the difference of 2 belongs to the
  // reward alone.
  const int before = owned(20000702);
  press("领取奖励");
  EXPECT_FALSE(sees(byPicture("#updatepanel/2.png")));
  EXPECT_EQ(owned(20000702), before + 2);
}

TEST_F(PlayingServices, FeedbackIsSentInBothForms) {
  becomePhone();
  open(EventType::OPEN_CLOSE_SETTING_PANEL, {.index = 1});
  press(byKey("descBox"));
  player::types("希望背包能再大一些，");
  SDL_StopTextInput();  // he has put the keyboard away
  // Touching the box again must continue the text: the request is expected to hold both typings
  // joined.
  press(byKey("descBox"));
  player::types("装备总是放不下");
  press("点击提交");
  EXPECT_TRUE(sees("发送成功，感谢您的支持！"));
  const auto page = sent<m_complaints_info_tos>().at(0);
  // The model and the system from the phone's answer are joined by a hash, P30 and arm64 giving
  // P30#arm64, and RELEASE gives the 10.
  EXPECT_EQ(std::tie(page.content, page.phone_model, page.os_version, page.pkg_version),
            std::tuple("希望背包能再大一些，装备总是放不下", "P30#arm64", "10", "0"));
  close(EventType::OPEN_CLOSE_SETTING_PANEL);

  open(EventType::OPEN_CLOSE_CONTACTGM_VIEW);
  type(byKey("titleEditBox"), "地图");
  press("提交BUG");
  type(byKey("nrEditBox"), "桥上会卡住");
  type(byKey("qqEditBox"), "12345");
  press(byKey("postBtn"));
  EXPECT_TRUE(sees("发送成功!"));
  const auto form = sent<m_collect_bug_content_tos>().at(0);
  EXPECT_EQ(std::tie(form.type, form.title, form.content, form.contact),
            std::tuple(2, "地图", "桥上会卡住", "12345"));
  // A second report right after the first is held back with a message about the time to wait.
  press(byKey("postBtn"));
  EXPECT_TRUE(sees("后才能反馈"));
}

TEST_F(PlayingServices, OnlyTheFirstPublishedShareIsRewarded) {
  becomePhone();
  DataGlobal.gamePlatForm = "velnor_velnor_pemw";
  const auto before = myRole.gold_bind;
  open(EventType::OPEN_CLOSE_SHARE_VIEW);
  press(byPicture("#share/Wechat.png"));
  const AndroidBridge::Call call = phoneCalls.back();
  EXPECT_EQ(call.method, "doShare");
  EXPECT_EQ(std::get<std::string>(call.arguments.at(0)), "Wechat");
  EXPECT_EQ(std::get<std::string>(call.arguments.at(1)), "邀你共闯江湖");
  // Opening the share dialog tells the server nothing; the request goes out only after the phone
  // has called back with success.
  EXPECT_TRUE(sent<m_welfare_sdk_share_tos>().empty());

  AndroidCallIn::callIn("shareSucc", "ok");
  pass(0.2);
  EXPECT_FALSE(sees("首次分享可获得"));
  press(byPicture("#share/QQ.png"));
  AndroidCallIn::callIn("shareSucc", "ok");
  pass(0.2);
  // Both shares are reported, with the platform in small letters, but the bound gold has grown by
  // 200 only once.
  EXPECT_EQ(sent<m_welfare_sdk_share_tos>().at(0).platform, "wechat");
  EXPECT_EQ(sent<m_welfare_sdk_share_tos>().at(1).platform, "qq");
  EXPECT_EQ(myRole.gold_bind, before + 200);
}

}  // namespace
