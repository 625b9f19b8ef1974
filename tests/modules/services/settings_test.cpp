/*
 * Drives the settings window of a running client and checks both sides of an edit: what it changes
 * in the client and which rows travel to the server. The tests put the server's values in with
 * say, open a page by its number and press or touch. Edits then wait for a trigger, such as the
 * closing of the window, a pause of the app or the way back to the login. The last test tries the
 * check box and the radio group without the window.
 */
#include "gamecore/common/guide.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/platform/pauses.h"
#include "gamecore/proto/complaints_info.h"
#include "gamecore/scene/scene_show_mod.h"
#include "gamecore/ui/setting_buttons.h"
#include "gamecore/ui/ui.h"
#include "practice/server.h"
#include "tests/modules/services/heard.h"
#include "tests/support/game_test.h"

namespace {

struct Settings : InWorld {
  // The numbers are the page indices that the opening event carries, so the order of the names
  // matters.
  enum Page { feedback = 1, protection, pickup, display, basic };
  void openPage(Page page) { open(EventType::OPEN_CLOSE_SETTING_PANEL, {.index = page}); }
  void closeWindow() { close(EventType::OPEN_CLOSE_SETTING_PANEL); }
  static int valueOf(std::string_view key) { return SettingModel::getInstance().getSetting(key); }

  /// The rows of the last request.
  std::map<int, int> lastChanges() {
    // Only the last request is read, and all are forgotten afterwards, so the next call sees just
    // what was sent since. Without a request the map is empty.
    std::map<int, int> changes;
    if (const auto requests = sent<m_system_config_change_tos>(); !requests.empty())
      for (const p_sys_config& change : requests.back().change_list) changes[change.id] = change.value;
    forgetSent();
    return changes;
  }
  using Rows = std::map<int, int>;
};

TEST_F(Settings, ChangesTravelWhenTheWindowClosesAndSwitchingPickupOnSwitchesEveryKindOn) {
  // Known values first: with 28 at 0 the first press is sure to switch pickup on. That press also
  // turns on the kinds, such as 31; gold, 30, is then switched off by its own press, and of the
  // levels 40 and 20 only the last one travels.
  say(m_system_config_toc{{{28, 0}, {51, 45}}});
  openPage(pickup);
  press("自动拾取");
  press("拾取金币");
  press("40级");
  press("20级");
  press("显\n示");
  EXPECT_EQ(lastChanges(), Rows{});
  closeWindow();
  EXPECT_EQ(lastChanges(), (Rows{{28, 1}, {30, 0}, {31, 1}, {51, 20}}));
  openPage(pickup);
  press("自动拾取");
  androidOnPause();  // a phone may not bring the client back
  EXPECT_EQ(lastChanges(), (Rows{{28, 0}}));
  closeWindow();
  // The pause has already sent the edit, so closing has nothing left to send.
  EXPECT_TRUE(sent<m_system_config_change_tos>().empty());
}

TEST_F(Settings, AProtectionRowKeepsItsItemWhenItsShareChanges) {
  say(m_system_config_toc{{{52, 452}, {54, 200}}});
  const Heard changed(EventType::SYSTEM_PROT_CONFIG_CHANGE);
  openPage(protection);
  EXPECT_THAT(texts(byKey("prot_hp3")), testing::Contains("无"));
  // A value holds the share and then one digit for the item: 452 is 45% of item 2. A touch at 60%
  // must give 602, with the 2 untouched.
  touch(along(find(byKey("slider"), beside("45%")), 0.6f));
  EXPECT_EQ(valueOf("prot_hp1"), 602);
  EXPECT_TRUE(sees("60%"));
  EXPECT_THAT(changed, testing::ElementsAre("prot_hp1"));
}

TEST_F(Settings, RestoredDefaultsTakeEffectAtOnce) {
  say(m_system_config_toc{{{1, 80}, {22, 1}}});
  ASSERT_FALSE(SceneShowMod::isShowMonster);
  const Heard volume(EventType::SYSTEM_MUSIC_VOL);
  openPage(basic);
  press("恢复默认");
  EXPECT_EQ(volume.at(0).oldValue, 80);
  EXPECT_EQ(volume.at(0).newValue, 5);
  // The monsters' setting belongs to the display page, so the defaults are restored there once
  // more.
  press("显\n示");
  press("恢复默认");
  EXPECT_TRUE(SceneShowMod::isShowMonster);
}

TEST_F(Settings, TheWayBackToTheLoginSendsTheEditsFirstAndCanBeSwitchedOff) {
  openPage(pickup);
  press("拾取金币");
  press("返回登录");
  // The request is out before the question is answered, so cancelling does not hold the edit back.
  EXPECT_EQ(lastChanges(), (Rows{{30, 0}}));
  press("取消");
  say(m_system_config_toc{{{81, 0}}});
  press("基\n础");
  EXPECT_FALSE(sees("返回登录"));
}

TEST_F(Settings, AnEditOutlivesARefusalAndACutLine) {
  // With the server's own answer held back, the refusal said below is the only reply to the
  // request.
  silence<m_system_config_change_tos>();
  Dispatcher::dispatchEvent(EventType::REQUEST_CHANGE_SETTING, {"auto_team", 2});
  Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
  say(m_system_config_change_toc{.succ = false, .reason = "保存不了"});
  EXPECT_TRUE(sees("保存不了"));
  forgetSent();
  Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
  pass(0.1);
  EXPECT_EQ(lastChanges(), (Rows{{10, 2}}));

  // The second request never got an answer. After the cut it must go out again without being asked
  // for.
  server().command("cut");
  ASSERT_TRUE(until([&] { return !sent<m_system_config_change_tos>().empty(); }));
  EXPECT_EQ(lastChanges(), (Rows{{10, 2}}));
}

TEST_F(Settings, TheGuideLeadsToTheCombinedSkillAndSwitchesItOnForWhoeverLeaves) {
  // A reference to the flag itself, so the test can set it and later see that the window has
  // cleared it.
  bool& guiding = PlayerGuideModule::getInstance().isGuideSet;
  guiding = true;
  openPage(basic);
  EXPECT_TRUE(ui::hasGuideTip(*find(byKey("heji_auto"))));
  closeWindow();
  EXPECT_FALSE(guiding);
  EXPECT_EQ(lastChanges(), (Rows{{58, 1}}));

  // Back to 0, or the press below would switch the skill off instead of on.
  say(m_system_config_toc{{{58, 0}}});
  guiding = true;
  openPage(basic);
  press("自动释放绝招技能");
  EXPECT_FALSE(guiding);
  EXPECT_EQ(valueOf("heji_auto"), 1);
}

TEST_F(Settings, FeedbackNeedsFifteenCharactersAndLosesBlanksAndBrackets) {
  openPage(feedback);
  press("点击提交");
  EXPECT_TRUE(sees("请先填写问题或建议"));
  // Fourteen characters, one short of the limit.
  type(byKey("descBox"), "一二三四五六七八九十一二三四");
  press("点击提交");
  EXPECT_TRUE(sees("问题描述至少15个汉字"));
  EXPECT_TRUE(sent<m_complaints_info_tos>().empty());

  type(byKey("descBox"), "一二三四五 <六>七八九十一二三四五");
  type(byKey("phoneBox"), "My <Phone>");
  press("点击提交");
  const auto request = sent<m_complaints_info_tos>().at(0);
  // Each bracket becomes an asterisk and the blank disappears, so "My <Phone>" turns into
  // "My*Phone*".
  EXPECT_EQ(request.content, "一二三四五*六*七八九十一二三四五");
  EXPECT_EQ(request.phone_model, "My*Phone*");
  EXPECT_EQ(request.os_version, "0");
}

TEST_F(Settings, ABoxMayRefuseAndARadioGroupReportsOnlyChanges) {
  std::vector<int> calls;
  const auto record = [&](int value) { calls.push_back(value); };
  bool allowed = false;
  const auto box = ui::addChild(
      LayerManager::alertLayer,
      make<SettingCheckBtn>(
          "勾选", SettingCheckBtn::Options{.callback = record, .clickCondition = [&] { return allowed; }}),
      at(400, 500));
  press("勾选");
  allowed = true;
  press("勾选");
  box->changeState(0);
  ui::addChild(LayerManager::alertLayer,
               make<SettingRadioBtn>(SettingRadioBtn::Options{
                   .desc = {{"甲项", "乙项"}, {"丙项"}}, .defaultIndex = 0, .callback = record, .xgap = 120}),
               at(400, 400));
  for (const char* option : {"丙项", "丙项", "乙项"}) press(option);
  // The refused press, changeState and the repeated option report nothing. Options are numbered
  // from 1 across the rows, so the first of the second row is 3.
  EXPECT_THAT(calls, testing::ElementsAre(1, 3, 2));
}

}  // namespace
