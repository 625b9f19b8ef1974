// Icons, link codes, NPCs, hints and the ways to items name their windows in tables and in strings, which no
// compiler checks. Here each of them is followed.
#include <set>

#include "gamecore/common/links.h"
#include "gamecore/common/panel_config.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/rune_mission.h"
#include "gamecore/config/tables/shenqi_mission.h"
#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/config/tables/strong.h"
#include "gamecore/config/tables/strong_hang.h"
#include "gamecore/config/tables/teji.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_config.h"
#include "gamecore/modules/missions/npcTalk/npc_functions.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/util/strings.h"
#include "practice/server.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

struct EveryLink : GameTest {
  /// On a day when the market is open and the new server's events still run, in the hour of the escort.
  void enterAsVeteran(bool dormant = false) {
    enter({.veteran = true, .serverDay = 8, .dormant = dormant});
    ASSERT_TRUE(server().command("start 25"));
    ASSERT_TRUE(server().command("family"));
    pass(0.5);
  }

  /// `seconds` allows for a walk.
  bool opensAWindow(const std::function<void()>& follow, double seconds = 0.5) {
    for (const auto& window : openWindows()) PanelManager::popView(window);
    pass(0.1);
    follow();
    const bool opened = until([] { return !openWindows().empty(); }, seconds);
    for (const auto& window : openWindows()) PanelManager::popView(window);
    return opened;
  }
};

TEST_F(EveryLink, IconsOfTheMainScreen) {
  enter({.veteran = true, .serverDay = 3, .dormant = true});
  for (const auto& [key, row] : gameconfig::activityIcons2) {
    const RightTopIcon* icon = MainUIConfig::getInstance().getSystemRightTopConfigByKey(key);
    if (!icon) continue;  // the rows also name what stands elsewhere on the screen
    const Ref<> shown = MainScreen::getActivityBtnByKey(key);
    EXPECT_TRUE(opensAWindow([&] { shown ? press(shown) : icon->clickEventFunc(); })) << key;
  }
  press(MainScreen::getFuncViewBtnByIndex(1)->button);
  pass(0.5);
  int index = 0;
  for (const BottomIcon& icon : MainUIConfig::getBottomSystemOpenConfig())
    EXPECT_TRUE(opensAWindow([&] { press(MainScreen::getFuncViewBtnByIndex(++index)->button); })) << icon.key;
  for (const char* entry : {"mail", "ranking", "friend", "family", "team", "setting"}) {
    press(byPicture("#mainui/mainui_socialicon.png"));
    pass(0.3);
    EXPECT_TRUE(opensAWindow([&] { press(byPicture(fmt::format("#mainui/social_{}.png", entry))); }))
        << entry;
  }
}

TEST_F(EveryLink, CodesOfTheLinkRouter) {
  using namespace ConfigEventConstants;
  enterAsVeteran(true);
  // The numbers below VIP are those of the tables, which a test below follows.
  const std::set<int> withoutWindow = {// They need an argument, and walk or teleport.
                                       TRANSFER_TO_POINT, GO_TO_POINT, GO_TO_NPC_TIPS,
                                       // Features that this client doesn't have.
                                       ATTACK_CASTLE, OPEN_SERVER_PACKAGE_PANEL, OPEN_HUNQI_PANEL,
                                       OPEN_QUAN_MING_KUAFU_VIEW, WAROFCITY_SHOW, FIGURE, OPEN_RINGS_PANEL,
                                       DAILY__SHOU_CHARGE, OPEN_CLOSET_PANEL};
  const auto isLeftOver = [](int code) {
    return (code >= DA_BAO_FB && code <= OPEN_ZHONGFU_PANEL) || (code >= GUA_JI && code <= JOIN_AT_ONCE);
  };  // two runs of codes whose events nothing hears
  const auto opens = [this](int code) {
    return opensAWindow([code] { Dispatcher::dispatchEvent(EventType::DO_CONFIG_EVENT, {code}); });
  };
  for (int code = VIP; code <= OPEN_CLOSET_PANEL; ++code) {
    if (code == OPEN_SUIT_PANEL) continue;
    EXPECT_TRUE(opens(code) || withoutWindow.contains(code) || isLeftOver(code)) << code;
  }
  ASSERT_TRUE(server().command("day 60"));
  pass(2);
  EXPECT_TRUE(opens(OPEN_SUIT_PANEL)) << "on an older server";
}

TEST_F(EveryLink, CodesOfTheChat) {
  enterAsVeteran(true);
  const std::set<int> nothingListens = {4,   8,   46,  56,  96,  97,  208, 209, 213, 216,
                                        222, 247, 252, 253, 261, 273, 276, 278, 999, 1000};
  const std::set<int> toAnNpc = {69, 77, 86};
  for (const int code : ChatLinks::featureCodes()) {
    if (code == ChatLinks::growthPageCode) continue;  // only with advancement records, which no server sends
    const bool walks = toAnNpc.contains(code);
    const bool opened =
        opensAWindow([&] { ChatLinks::openFeature(code, walks ? "120001003" : "1"); }, walks ? 10 : 0.5);
    EXPECT_TRUE(opened || nothingListens.contains(code)) << code;
  }
}

TEST_F(EveryLink, OperateCellsOfTheTables) {
  using namespace gameconfig;
  enterAsVeteran();
  std::set<std::string_view> links;
  const auto collect = [&links](const auto&... tables) {
    const auto ofTable = [&links](const auto& table) {
      for (const auto& row : table)
        if constexpr (requires { row.operate; })
          links.insert(row.operate);
        else
          links.insert(row.guide);
    };
    (ofTable(tables), ...);
  };
  collect(activeTaskInfo, levelNotice3, open_achievement, rune_mission, shenqi_mission, strong, strong_hang,
          shenqiVO, shenqiVO2);
  for (const std::string_view link : links) {
    if (wholeNumber(split(link, "|").front()) < 0) continue;
    if (link == "103|10000233") continue;  // the crystal realm is dormant
    EXPECT_TRUE(opensAWindow([link] { GameUtil::onHandleOperate(link); }, 3)) << link;
  }
}

/// What a link that is still closed says: "60级开启", "不在活动时间".
bool saysWhen(const std::string& text) {
  constexpr std::string_view words[] = {"开启", "开放", "级才可以", "不在活动时间"};
  return std::ranges::any_of(words, [&](std::string_view word) { return text.find(word) != text.npos; });
}

TEST_F(EveryLink, ThatIsStillClosedSaysWhenItOpens) {
  enter({.level = 30, .serverDay = 2});
  pass(5);
  std::set<std::string> links;
  const auto collect = [&links](const auto&... tables) {
    (std::ranges::for_each(tables, [&links](const auto& row) { links.emplace(row.operate); }), ...);
  };
  using namespace gameconfig;
  collect(activeTaskInfo, open_achievement, rune_mission, shenqi_mission, strong, strong_hang);
  const auto leadsSomewhere = [this](const std::function<void()>& follow) {
    for (const auto& window : openWindows()) PanelManager::popView(window);
    pass(3);  // the last tip goes
    const auto said = [] { return std::ranges::count_if(texts(), saysWhen); };
    const auto before = said();
    follow();
    return until([&] { return !openWindows().empty() || said() > before; }, 60);
  };
  for (const std::string& link : links)
    EXPECT_TRUE(leadsSomewhere([&] { GameUtil::onHandleOperate(link); })) << link;
  std::set<std::string> ways;
  for (const auto& way : huoqutujing) ways.emplace(way.cmd);
  for (const std::string& way : ways) EXPECT_TRUE(leadsSomewhere([&] { LinkModelNew::onLink(way); })) << way;
}

TEST_F(EveryLink, HintsToBecomeStronger) {
  enterAsVeteran();
  for (const StrongHint& hint : StrongModel::allHints()) {
    WindowEvent* window = WindowEvent::named(hint.view);
    ASSERT_TRUE(window) << hint.view;
    EXPECT_TRUE(opensAWindow([&] { open(*window, {.index = hint.index, .type = hint.type}); })) << hint.name;
  }
}

TEST_F(EveryLink, WaysToItemsAndNumberedFunctions) {
  enterAsVeteran();
  std::set<std::string> commands;
  for (const auto& way : gameconfig::huoqutujing) commands.emplace(way.cmd);
  for (const auto& task : gameconfig::teji) commands.emplace(task.cmd);
  for (int id = 1; panelConfig(id); ++id)
    if (!panelConfig(id)->operation) commands.insert(fmt::format("link|{}", id));
  for (const std::string& command : commands)
    EXPECT_TRUE(opensAWindow([&] { LinkModelNew::onLink(command); }, 120)) << command;
}

TEST_F(EveryLink, FunctionsOfNpcs) {
  enterAsVeteran(true);
  std::set<std::string_view> keys = {
      "",
      "0",
      "zanweikaifang",  // says "not open yet"
      "247",            // the jeweller has no window in this client
      "169",
      "312",
      "Yuanyangmission_1",  // only while an escort, a supply run or the island's hunt is under way
  };
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    if (!keys.insert(npc.npcNAIdStr).second) continue;
    EXPECT_TRUE(opensAWindow([&] { EXPECT_TRUE(NpcFunctions::perform(npc.npcNAIdStr, {.npcId = npc.id})); }))
        << npc.name << " " << npc.npcNAIdStr;
  }
}

}  // namespace
