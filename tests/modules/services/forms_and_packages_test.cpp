/*
 * Works the feedback, share, settings, package and developer windows as a player would, then
 * checks the screen, the models and the requests that were sent. Some server answers are played in
 * with say, while other tests let the practice server react, as when a press raises
 * myRole.gold_bind. The package tests prepare the static list of SegLoadModule and the device
 * store through havePackages before they open a window.
 */
#include "engine/store.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/services/contactGM/contact_gm_events.h"
#include "gamecore/modules/services/contactGM/contact_gm_model.h"
#include "gamecore/modules/services/setting/packages/package_reward_model.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/modules/services/share/share_events.h"
#include "gamecore/modules/services/sourceLoading/source_loading_events.h"
#include "gamecore/modules/services/test/dev_test_view.h"
#include "gamecore/modules/services/test/test_events.h"
#include "gamecore/modules/services/testModule/test_module.h"
#include "gamecore/proto/collect_bug.h"
#include "gamecore/proto/gmcmd.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/welfare.h"
#include "gamecore/stores/my_role.h"
#include "tests/support/game_test.h"

namespace {

struct Awake : InWorld {
  Awake() : InWorld({.level = 30, .dormant = true}) {}

  // Marks the first packages as downloaded and stops at the end of the list, so 99 stands for all
  // of them. It sets flags but clears none: a later call with a smaller number does not take any
  // back.
  static void havePackages(std::size_t first) {
    // Makes a desktop count its packages. ADesktopHasNothingToWaitForAndTakesTheReward goes
    // without it and finds the reward ready at once.
    engine::deviceStore().setText("windowsnorespackage", "true");
    for (std::size_t i = 0; i < first && i < SegLoadModule::newsegPackageInfo().size(); ++i)
      SegLoadModule::newsegPackageInfo()[i].setDownloaded(true);
    // Comes last, after the stored text and the flags it is to start from.
    SegLoadModule::init();
  }
};

TEST(FeedbackEmail, OnlyPlainAddressesPass) {
  for (const char* good : {"abc@d.e", "a_1@b.c.d.e"}) EXPECT_TRUE(isFeedbackEmail(good)) << good;
  for (const char* bad : {"ab@cd.ef", "a.b@cd.ef", "abc@d..e", "abc@.de", "abc@de.", "abc@def",
                          "abc@a.b.c.d.e", "abc@d@e.f", "abcdef"})
    EXPECT_FALSE(isFeedbackEmail(bad)) << bad;
}

TEST_F(Awake, TheFeedbackFormChecksItsFieldsAndItsCooldown) {
  silence();
  open(EventType::OPEN_CLOSE_CONTACTGM_VIEW);
  // These are 21 characters, one more than allowed. The form does not keep them: the post below
  // finds an empty field, and typing a title is all it takes to get further.
  type(byKey("titleEditBox"), "一二三四五六七八九十一二三四五六七八九十一");
  EXPECT_TRUE(sees("标题不能超过20个中文字符"));
  type(byKey("nrEditBox"), "<b>卡住了");
  type(byKey("qqEditBox"), "12345");
  press(byKey("postBtn"));
  EXPECT_TRUE(sees("选项不能为空！"));
  EXPECT_TRUE(sees("<b>卡住了"));

  type(byKey("titleEditBox"), "地图");
  say(m_collect_bug_cd_toc{.cd = 67});
  // Two whole seconds go by, and 67 - 2 = 65 is shown as 1 minute 5.
  pass(2.2);
  press(byKey("postBtn"));
  EXPECT_TRUE(sees("1分5秒后才能反馈"));
  say(m_collect_bug_cd_toc{.cd = 0});
  press(byKey("postBtn"));
  EXPECT_EQ(sent<m_collect_bug_content_tos>().size(), 1u);
  say(m_collect_bug_content_toc{.succ = false});
  EXPECT_TRUE(sees("发送失败"));

  // On this channel the contact must be an email address, so the 12345 that was accepted before is
  // now refused.
  Channel::setIdentifier("velnor_uc_kvob");
  press(byKey("postBtn"));
  EXPECT_TRUE(sees("请填写Email格式的联系方式！"));
}

TEST_F(Awake, TheFirstShareIsAdvertisedUntilTheServerHasCountedOne) {
  silence();
  open(EventType::OPEN_CLOSE_SHARE_VIEW);
  // A second opening must not ask the server again.
  open(EventType::OPEN_CLOSE_SHARE_VIEW);
  EXPECT_EQ(sent<m_welfare_sdk_share_info_tos>().size(), 1u);
  // An answer with this error code leaves the advertisement up; only the count of 1 from the
  // server takes it down.
  say(m_welfare_sdk_share_toc{.err_code = 4});
  EXPECT_TRUE(sees("首次分享可获得"));
  say(m_welfare_sdk_share_info_toc{.num = 1});
  EXPECT_FALSE(sees("首次分享可获得"));
}

TEST_F(Awake, ThePackageIconAndWindowFollowDownloadAndReward) {
  const PackageRewardModel& model = PackageRewardModel::getInstance();
  havePackages(2);
  EXPECT_TRUE(model.checkPackageIcon());
  EXPECT_FALSE(model.lightPackageIcon());
  open(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL);
  EXPECT_TRUE(sees("2%   23.54/"));
  EXPECT_TRUE(isGrey("领取奖励"));

  havePackages(99);
  pass(5);
  EXPECT_TRUE(model.lightPackageIcon());
  // A refusal shows its reason, and a success without an index leaves the button usable. The icon
  // goes only with the success that carries index 1 and the list of paid packages.
  say(m_role2_packageloaded_toc{.succ = false, .index = 1, .reason = "背包满了"});
  say(m_role2_packageloaded_toc{.succ = true});
  EXPECT_TRUE(sees("背包满了"));
  EXPECT_FALSE(isGrey("领取奖励"));

  say(m_role2_packageloaded_toc{.succ = true, .index = 1, .loadedpackage = {1}});
  EXPECT_FALSE(model.checkPackageIcon());
  open(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL);
  EXPECT_FALSE(sees(byPicture("#updatepanel/2.png")));
}

TEST_F(Awake, ADesktopHasNothingToWaitForAndTakesTheReward) {
  open(EventType::OPEN_CLOSE_SETTING_UPDATE_PANEL);
  press("领取奖励");
  EXPECT_FALSE(PackageRewardModel::getInstance().checkPackageIcon());
}

TEST_F(Awake, PackagesAreForgottenOneByOneOrAllAtOnce) {
  // A reference to the live list, so the flags read further down are those after the presses.
  const auto& packages = SegLoadModule::newsegPackageInfo();
  havePackages(2);
  open(EventType::OPEN_CLOSE_SETTING_PANEL, {.index = 1});
  press("重新加载");
  EXPECT_FALSE(sees("点击提交"));
  press("重新加载", beside("100%"));
  press("确 定");
  // Both were downloaded before, so unequal flags mean that exactly one was forgotten.
  EXPECT_NE(packages[0].isDownloaded(), packages[1].isDownloaded());
  press("一键加载");
  press("确 定");
  EXPECT_FALSE(sees("100%"));
  EXPECT_EQ(engine::deviceStore().text("reloadallsegpackage"), "55555");
}

TEST_F(Awake, EachFinishedPackagePaysOnce) {
  havePackages(2);
  say(m_role2_packageloaded_toc{.succ = true, .loadedpackage = {1}});
  PanelManager::showView("ZiyuanjiazaiView");
  // Finds the number in a row that shows the reward, then searches beside that number, since every
  // row has the same caption on its button.
  const auto buttonOf = [](const char* number) { return beside(find(number, beside("100绑定元宝"))); };
  // Package 3 is not downloaded, 1 is already paid, so 2 is the one left to take.
  EXPECT_TRUE(isGrey("免费领取", buttonOf("3")));
  const auto before = myRole.gold_bind;
  press("免费领取", buttonOf("2"));
  EXPECT_TRUE(isGrey("免费领取", buttonOf("2")));
  // Asks again past the grey button; the purse must still have grown by 100 and not by 200.
  getPackageRewardOrQuery(2);
  pass(0.2);
  EXPECT_EQ(myRole.gold_bind, before + 100);
}

TEST_F(Awake, TheProgressWindowFollowsTheDownload) {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SOURCEEXTEND_VIEW,
                            {.data = PackageProgress{37, 1024, 4096}});
  EXPECT_TRUE(sees("当前更新进度37%"));
  Dispatcher::dispatchEvent(EventType::UPDATE_SOURCE_LOADING, {50, 2048, 4096});
  EXPECT_TRUE(sees("2K/4K"));
}

TEST_F(Awake, ACommandReachesTheServerWithItsParameters) {
  if (!GameGlobal.isDebug) GTEST_SKIP() << "a release build has no commands";
  open(EventType::OPEN_CLOSE_CMD_VIEW);
  press("执 行");
  EXPECT_EQ(myRole.level, 119);
  scrollTo("魂值");
  press("魂值");
  press("执 行");
  // The level command went out first, so the last request is the one to look at. Its parameters
  // are joined by a bar.
  EXPECT_EQ(sent<m_gmcmd_do_tos>().back().cmd_param, "1|99999");
}

TEST_F(Awake, TheBareMapTeleportsFirstAndWalksNext) {
  if (!GameGlobal.isDebug) GTEST_SKIP() << "a release build has no such button";
  silence();
  DevTestView::testui();
  const auto touchBareMap = [this](const char* caption) {
    press("小地图");
    touch({790, 400});
    press(caption);
  };
  touchBareMap("小地图(跳转)");
  EXPECT_TRUE(sent<m_move_walk_path_tos>().empty());
  touchBareMap("小地图(寻路)");
  // Checked after the second touch: the count is still one, so walking has not teleported as well.
  EXPECT_EQ(sent<m_map_transfer_tos>().size(), 1u);
  EXPECT_FALSE(sent<m_move_walk_path_tos>().empty());
}

TEST_F(Awake, TheWindowRunnerClosesWhatItOpensAndEndsByItself) {
  if (!GameGlobal.isDebug) GTEST_SKIP() << "a release build has no runner";
  TestModuleControl& runner = TestModuleControl::getInstance();
  // The second argument is how long a window stays: it is there at once and gone after 0.6
  // seconds, while the run itself goes on.
  runner.startUiTest(63, 0.5);
  EXPECT_TRUE(sees("恢复默认"));
  pass(0.6);
  EXPECT_FALSE(sees("恢复默认"));
  EXPECT_TRUE(runner.isRunning());
  EXPECT_TRUE(until([&] { return !runner.isRunning(); }, 22));
}

}  // namespace
