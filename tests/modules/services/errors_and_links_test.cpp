/*
 * Feeds server errors and link texts into the running client and checks which tips, alerts and
 * window events come out. Errors go in as m_common_error_toc through say and are read back from
 * the screen or from shared state such as DataGlobal. Links go in through DO_HREF, DO_LINK or
 * GameUtil::onHandleOperate and are read back as events. A Heard collects the events of one type,
 * so it has to be built before the action it watches.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/modules/services/configEvent/config_event_events.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/proto/common.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/role_model.h"
#include "tests/modules/services/heard.h"
#include "tests/support/game_test.h"

namespace {

struct CommonError : InWorld {};

TEST_F(CommonError, EveryErrorExplainsItself) {
  const std::string potion(gameconfig::itemVO[24000102]->name);
  // Each row holds an error as code, server text and parameters, then the tips it must raise. A
  // surplus parameter is ignored, a missing one leaves the marker |string| standing, and markup or
  // bars inside a parameter are shown as plain text. Item errors turn the id into the item's name;
  // 7 finds none, so |item| stays. Code 98765 shows the server's text and a second tip with the
  // number.
  const std::pair<m_common_error_toc, std::vector<std::string>> cases[] = {
      {{27, "", {"60", "spare"}}, {"人物等级未到达60级"}},
      {{27, "", {}}, {"人物等级未到达|string|级"}},
      {{27, "", {"a|b|c", "second"}}, {"人物等级未到达a|b|c级"}},
      {{27, "", {"<u>x</u>"}}, {"人物等级未到达<u>x</u>级"}},
      {{8, "", {"24000102"}}, {potion + "不足"}},
      {{8, "", {"7"}}, {"|item|数量不足"}},
      {{52, "", {"24000102"}}, {potion + "今日使用次数已达上限"}},
      {{181001, "", {}}, {"元宝不足，请前往充值"}},
      {{353004, "", {}}, {"绑金不足"}},
      {{98765, "服务器繁忙", {}}, {"服务器繁忙", "未知错误码：98765"}},
  };
  for (const auto& [error, tips] : cases) {
    say(error);
    for (const std::string& tip : tips) EXPECT_TRUE(sees(tip)) << tip;
    // Gives the tips time to leave. The last check wants no 元宝不足 on the screen, and the tip of
    // 181001 contains just that.
    pass(3);
  }
  say(m_common_error_toc{.error_code = 4, .error_str = "稍后再试"});
  EXPECT_FALSE(sees("元宝不足")) << "the server's text stands for the table's";
}

TEST_F(CommonError, AFailedRequestIsUndoneWhateverTextComesWithIt) {
  bool gathering = true;
  scenePorts.removeGatheringProgress = [&] { gathering = false; };
  DataGlobal.collect_lock = true;
  // Even a callback that does nothing counts as set, so the check below can tell whether it was
  // cleared.
  DataGlobal.change_map_callback = [] {};
  const Heard autoFight(EventType::TO_AUTO_FIGHT);
  // The state is looked at only after the third error, so the test does not tell which code undoes
  // which part.
  for (const int code : {5004, 1108, 308015})
    say(m_common_error_toc{.error_code = code, .error_str = "不行"});
  EXPECT_FALSE(DataGlobal.collect_lock);
  EXPECT_FALSE(DataGlobal.change_map_callback);
  EXPECT_FALSE(gathering);
  // Three errors, yet auto fight is told to stop just once.
  EXPECT_THAT(autoFight, testing::ElementsAre(false));
}

TEST_F(CommonError, AFullBagLeavesOneAlertThatLeadsToRecycling) {
  int stops = 0;
  const Subscription counting = EventType::STOP_AUTO_FB.listen([&] { ++stops; });
  const Heard recycling(EventType::BAG_RONGLIAN);
  say(m_common_error_toc{.error_code = 204});
  say(m_common_error_toc{.error_code = 999, .params = {"37"}});
  // Both errors stop the automatic dungeon run, but they share one alert, which ends up with the
  // 37 of the second.
  EXPECT_EQ(count("前往回收"), 1);
  EXPECT_TRUE(sees("背包空间不足 37"));
  EXPECT_EQ(stops, 2);
  press("前往回收");
  EXPECT_EQ(recycling.size(), 1u);
}

// Code and parameter must both fit: 27 with 2105 and 432005 with 2111 open nothing, 432005 with
// 2105 opens the window.
TEST_F(CommonError, OnlyAParameterThatIsNoAmountOpensTheMythEquipment) {
  const Heard myth(EventType::OPEN_CLOSE_SHENZHUANG_VIEW);
  say(m_common_error_toc{.error_code = 27, .params = {"2105"}});
  say(m_common_error_toc{.error_code = 432005, .params = {"2111"}});
  EXPECT_TRUE(myth.empty());
  say(m_common_error_toc{.error_code = 432005, .params = {"2105"}});
  EXPECT_EQ(myth.size(), 1u);
}

struct Links : InWorld {
  static void follow(std::string href) { Dispatcher::dispatchEvent(EventType::DO_HREF, {std::move(href)}); }
  // The rest brings its own bar: a code of 12 with "|2" gives open|12|2.
  static std::string open(int code, std::string_view rest = "") {
    return fmt::format("open|{}{}", code, rest);
  }
};

TEST_F(Links, ALinkOpensItsWindowOnItsPage) {
  using namespace EventType;
  namespace code = ConfigEventConstants;
  // A link reads open, code, argument, guide flag, with an optional event: in front. The argument
  // is not always the index: open|2|0 gives 1 while open|2 gives 0, and open|247|2 gives 3. A
  // argument that is no number counts as 0 for code 4. The flag is not passed on by every link
  // either: open|267|7|1 sets it, open|267||1 does not. Code 19 even changes its window once an
  // argument is there.
  const struct {
    std::string href;
    WindowEvent& window;
    int index;
    bool isGuide = false;
  } cases[] = {
      {"event:open|4|2", OPEN_CLOSE_DUANZAO_VIEW, 2},
      {"open|4|x", OPEN_CLOSE_DUANZAO_VIEW, 0},
      {"open|2|0", OPEN_CLOSE_SKILL_VIEW, 1},
      {"open|2", OPEN_CLOSE_SKILL_VIEW, 0},
      {"open|8|3", OPEN_CLOSE_FAMILY_VIEW, 3},
      {"open|15", OPEN_CLOSE_RECHARGE_VIEW, 1},
      {"open|19|4", OPEN_CLOSE_RECHARGE_VIEW, 4},
      {"open|19", OPEN_CLOSE_ONLINEREWARD_VIEW, 0},
      {"open|39|5|1", OPEN_CLOSE_MOUNT_VIEW, 0},
      {"open|46", OPEN_CLOSE_FIRST_RECHARGE_VIEW, 0},
      {"open|59||1", OPEN_CLOSE_GUANGYI_VIEW, 0, true},
      {"open|206||1", OPEN_CLOSE_REALM_VIEW, 0, true},
      {"open|207", OPEN_CLOSE_XFIRE_VIEW, 0},
      {"open|208", OPEN_CLOSE_DAILY_RECHARGE_VIEW, 0},
      {"open|247|2", OPEN_CLOSE_BOSSFB_VIEW, 3},
      {"open|267|7|1", OPEN_CLOSE_COLLEGE_VIEW, 7, true},
      {"open|267||1", OPEN_CLOSE_COLLEGE_VIEW, 1},
      {"open|285|3", OPEN_CLOSE_JING_JI_VIEW, 3},
      {"open|286", OPEN_CLOSE_NEIGONG_VIEW, 1},
      {open(code::WELFARE, "|2"), OPEN_CLOSE_ONLINEREWARD_VIEW, 6},
      {open(code::OPEN_ROLE_PANEL, "|9"), OPEN_CLOSE_ROLE_VIEW, 1},
  };
  // Code 208 depends on the icons of the main screen; with none listed it opens the daily
  // recharge, as the table expects.
  MainUIModel::getInstance().onSaveIconList({});
  for (const auto& one : cases) {
    // Built anew for each row, so that the first entry is the event of this link.
    const Heard opened(one.window);
    follow(one.href);
    ASSERT_FALSE(opened.empty()) << one.href;
    EXPECT_EQ(opened[0].index, one.index) << one.href;
    EXPECT_EQ(opened[0].isGuide, one.isGuide) << one.href;
  }
}

using NewServer = GameTest;

TEST_F(NewServer, ALinkLeadsToTheRefiningOfExperience) {
  enter({.level = 70, .serverDay = 3});
  // This form carries only code and argument, without the word open.
  GameUtil::onHandleOperate("268|2001");
  EXPECT_TRUE(comesToSee(byPicture("#expLianZhi/furnace.png")));
}

TEST_F(Links, BadLinksLeadNowhere) {
  const Heard links(EventType::DO_CONFIG_EVENT);
  // In turn: no text, an unknown verb, no code, a code with a letter behind it, and an NPC link
  // without its id.
  for (const char* href : {"", "event:get|57|1", "open", "open|4x", "event:npc|"}) follow(href);
  EXPECT_TRUE(links.empty());
  Dispatcher::dispatchEvent(EventType::DO_LINK, "<a href='event:open|77777|2'>去</a>"_markup);
  EXPECT_EQ(links.at(0).code, 77777);
}

TEST_F(Links, ARolePageOpensOnlyWithItsSystem) {
  const Heard role(EventType::OPEN_CLOSE_ROLE_VIEW);
  follow(open(ConfigEventConstants::OPEN_ROLE_PANEL, "|5"));
  EXPECT_TRUE(sees("系统尚未开放"));
  EXPECT_TRUE(role.empty());

  // With these upgrade entries the link that was refused above gets through.
  RoleModel::getInstance().updateEquipUpgradeInfos({{{124, 1}, {123, 1}, {125, 1}, {140, 1}}});
  for (const char* formation : {"|4", "|5"}) follow(open(ConfigEventConstants::OPEN_ROLE_PANEL, formation));
  ASSERT_EQ(role.size(), 2u);
  // Arguments 4 and 5 lead to the same tab, which is counted from the end because the number of
  // tabs varies.
  for (const OpenClose& how : role) EXPECT_EQ(how.index, RoleModel::getInstance().getPanelTabNum() - 4);
}

TEST_F(Links, TheRechargeLinkFollowsTheOfferOfTheMainScreen) {
  const Heard second(EventType::OPEN_CLOSE_SECOND_RECHARGE_VIEW);
  // Both offers are listed, and the second recharge wins over the daily one.
  MainUIModel::getInstance().onSaveIconList(
      {{ActIconConstant::DAILY_RECHARGE, ActIconConstant::SECOND_RECHARGE}});
  follow("open|208");
  EXPECT_EQ(second.size(), 1u);
}

TEST_F(Links, AnNpcLinkWalksThereAndThenCallsBack) {
  bool arrived = false;
  Dispatcher::dispatchEvent(EventType::DO_HREF, {"npc|120001001", [&] { arrived = true; }});
  EXPECT_TRUE(until([&] { return arrived; }));
  // The callback alone would not prove that the character has walked, so its place is checked too.
  EXPECT_TRUE(GameUtil::checkNPCNearMyself(120001001));
}

}  // namespace
