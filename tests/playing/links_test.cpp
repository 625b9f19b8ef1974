// Icons, link codes, NPCs, hints and the ways to items name their windows in tables and in strings, which no
// compiler checks. Here each of them is followed.
#include <set>

#include "engine/art/descriptions.h"
#include "engine/picture.h"
#include "gamecore/common/links.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/panel_config.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/tipsview.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_config.h"
#include "gamecore/modules/missions/mission/tracker/equipment_routes.h"
#include "gamecore/modules/missions/npcTalk/npc_functions.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/util/strings.h"
#include "practice/server.h"
#include "tests/playing/promise.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/table_file.h"

namespace {

// Follows the links that the tables and menus hold and checks where each one ends. There are two
// measures: opensAWindow is content with any window, for codes that have no name to compare, and
// keepsItsWord compares the place with the link's name. Both close the windows before and after,
// so a window left by one link can't count for the next. The tests gather links from icons, codes,
// table columns or lists, often into sets so that equal ones are followed once, and allow more
// seconds where the link makes the player walk.
struct EveryLink : GameTest {
  /// On a day when the market is open and the new server's events still run, in the hour of the escort.
  void enterAsVeteran(bool dormant = false) {
    enter({.veteran = true, .serverDay = 8, .dormant = dormant});
    ASSERT_TRUE(server().command("start 25"));
    ASSERT_TRUE(server().command("family"));
    pass(0.5);
  }

  /// Whoever follows this way stands before what its name says.
  testing::AssertionResult keepsItsWord(std::string_view name, const std::function<void()>& follow,
                                        double seconds = 0.5) {
    for (const auto& window : openWindows()) PanelManager::popView(window);
    pass(0.1);
    follow();
    // The outcome is ignored on purpose: a window only ends the wait early, and standsBefore
    // decides, also when none has opened.
    until([] { return !openWindows().empty(); }, seconds);
    pass(0.1);
    // Judged before the windows are closed, since they are what it looks at.
    testing::AssertionResult result = standsBefore(name);
    for (const auto& window : openWindows()) PanelManager::popView(window);
    return result;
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

/// What an icon is called: the words in its picture.
std::string_view wordsIn(std::string_view picture) {
  // Drops the leading # of the picture's name, so the name mustn't be empty. A picture without a
  // description gives empty words.
  const engine::art::Description* drawn = engine::art::describe(picture.substr(1));
  return drawn ? drawn->value("text") : "";
}

TEST_F(EveryLink, IconsOfTheMainScreen) {
  enter({.veteran = true, .serverDay = 3, .dormant = true});
  for (const auto& [key, row] : gameconfig::activityIcons2) {
    const RightTopIcon* icon = MainUIConfig::getInstance().getSystemRightTopConfigByKey(key);
    if (!icon) continue;  // the rows also name what stands elsewhere on the screen
    const Ref<> shown = MainScreen::getActivityBtnByKey(key);
    // An icon that isn't on the screen now has its handler called directly, so its link is tried
    // all the same.
    const auto follow = [&] { shown ? press(shown) : icon->clickEventFunc(); };
    if (key == "quanminhongbao")  // a red packet without a title
      EXPECT_TRUE(opensAWindow(follow));
    else
      EXPECT_TRUE(keepsItsWord(wordsIn(icon->getIconPath()), follow));
  }
  press(MainScreen::getFuncViewBtnByIndex(1)->button);
  pass(0.5);
  // The buttons are numbered from 1 and the index is raised inside the follow function, which
  // keepsItsWord calls once for each icon. The configuration must therefore have the order of the
  // buttons.
  int index = 0;
  for (const BottomIcon& icon : MainUIConfig::getBottomSystemOpenConfig())
    EXPECT_TRUE(keepsItsWord(wordsIn(icon.picture),
                             [&] { press(MainScreen::getFuncViewBtnByIndex(++index)->button); }));
  for (const char* entry : {"mail", "ranking", "friend", "family", "team", "setting"}) {
    // The social menu is opened again for each entry, as the entry before has led away from it.
    press(byPicture("#mainui/mainui_socialicon.png"));
    pass(0.3);
    const std::string picture = fmt::format("#mainui/social_{}.png", entry);
    EXPECT_TRUE(keepsItsWord(wordsIn(picture), [&] { press(byPicture(picture)); }));
  }
}

TEST_F(EveryLink, WhateverElseTheMainScreenShows) {
  enter({.veteran = true, .serverDay = 8});
  pass(3);
  // Automatic fighting, picking up, returning to town, the social menu and becoming stronger:
  // these icons aren't expected to lead to a window that bears their words.
  const std::set<std::string_view> withoutWindow = {"自动", "拾取", "回城", "社交", "变强"};
  std::map<std::string, std::string> icons;  // pictures and their words
  // Goes through the described pictures rather than a list of icons, so a new emblem on the screen
  // is tried without a change here. The icons are collected first and pressed later, because
  // pressing changes what the screen shows.
  engine::art::eachDescription([&](std::string_view name, const engine::art::Description& drawn) {
    const std::string picture = fmt::format("#{}", name);
    const std::string_view words = drawn.value("text");
    const bool isIcon = drawn.kind == "emblem" && !words.empty() && !withoutWindow.contains(words);
    if (isIcon && engine::pictureExists(picture) && sees(byPicture(picture))) icons.emplace(picture, words);
  });
  icons.erase("#mainui/mainui_quanminhongbao.png");  // a red packet without a title
  // Guards against an empty success: if no icons were recognised, the loop below would have
  // nothing to check and would pass.
  EXPECT_GT(icons.size(), 15u);
  for (const auto& [picture, words] : icons)
    EXPECT_TRUE(keepsItsWord(words, [&] { press(byPicture(picture)); }));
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
  // Goes through the whole numbers between the two codes, so a code added in between is tried too,
  // and must open a window or be excused above.
  for (int code = VIP; code <= OPEN_CLOSET_PANEL; ++code) {
    // Left for the end, where the server has been made 60 days old. On the eighth day it isn't
    // expected to open.
    if (code == OPEN_SUIT_PANEL) continue;
    // The code is dispatched before the exceptions are looked at, so an excused code that does
    // open a window is no failure.
    EXPECT_TRUE(opens(code) || withoutWindow.contains(code) || isLeftOver(code)) << code;
  }
  ASSERT_TRUE(server().command("day 60"));
  pass(2);
  EXPECT_TRUE(opens(OPEN_SUIT_PANEL)) << "on an older server";
}

TEST_F(EveryLink, CodesOfTheChat) {
  enterAsVeteran(true);
  // Codes that may stay without a window. They are followed like the others, and one that opens a
  // window passes as well.
  const std::set<int> nothingListens = {4,   8,   46,  56,  96,  97,  208, 209, 213, 216,
                                        222, 247, 252, 253, 261, 273, 276, 278, 999, 1000};
  const std::set<int> toAnNpc = {69, 77, 86};
  for (const int code : ChatLinks::featureCodes()) {
    if (code == ChatLinks::growthPageCode) continue;  // only with advancement records, which no server sends
    // These codes get an NPC's id as their argument and 10 seconds for the walk; the others get
    // "1" and half a second.
    const bool walks = toAnNpc.contains(code);
    const bool opened =
        opensAWindow([&] { ChatLinks::openFeature(code, walks ? "120001003" : "1"); }, walks ? 10 : 0.5);
    EXPECT_TRUE(opened || nothingListens.contains(code)) << code;
  }
}

/// A line of a list with a button that leads on: what it says, and its link.
struct NamedLink {
  std::string name, link;
  // Orders by name and then by link, which lets a set drop exact repeats while keeping one name
  // with two different links.
  auto operator<=>(const NamedLink&) const = default;
};

std::set<NamedLink> linksOf(std::string_view table, std::string_view name, std::string_view link) {
  const TableText& file = textOf(table);
  // Finds a column by its title. For a title that isn't there it gives the number of columns, a
  // position past the last cell, which row.at then refuses instead of reading a wrong one.
  const auto column = [&file](std::string_view title) {
    return std::ranges::find(file.columns, title) - file.columns.begin();
  };
  std::set<NamedLink> links;
  for (const auto& row : file.rows) {
    NamedLink one{row.at(column(name)), row.at(column(link))};
    // "Defeat 10 wolves" and "Defeat 20 wolves" become the same name, and with the same link they
    // are followed only once.
    std::erase_if(one.name, [](char c) { return c >= '0' && c <= '9'; });  // the same task for more
    // Keeps a row only if its link begins with a number: "103|10000110" is split at the bar and
    // judged by 103.
    if (wholeNumber(split(one.link, "|").front()) >= 0) links.insert(std::move(one));
  }
  return links;
}

/// Goals, achievements, hints and notices.
std::set<NamedLink> operateCells() {
  std::set<NamedLink> links;
  // The first pair spells out its type, from which the list takes that of the others. merge adds
  // only what the set doesn't have yet, so a line found in two tables is followed once.
  for (const auto& [table, name] : {std::pair{"activeTaskInfo", "event"},
                                    {"levelNotice3", "name"},
                                    {"open_achievement", "des"},
                                    {"rune_mission", "activityDes"},
                                    {"shenqi_mission", "eventName"},
                                    {"strong", "name"},
                                    {"strong_hang", "name"}})
    links.merge(linksOf(table, name, "operate"));
  for (const char* table : {"shenqiVO", "shenqiVO2"}) links.merge(linksOf(table, "show", "guide"));
  return links;
}

TEST_F(EveryLink, OperateCellsOfTheTables) {
  enterAsVeteran();
  // Three seconds instead of the usual half, as some of these links lead to an NPC.
  for (const auto& [name, link] : operateCells()) {
    if (link == "103|10000233") continue;  // the crystal realm is dormant
    EXPECT_TRUE(keepsItsWord(
        name, [&link] { GameUtil::onHandleOperate(link); }, 3))
        << link;
  }
}

/// What a link that is still closed says: "60级开启", "不在活动时间".
bool saysWhen(const std::string& text) {
  constexpr std::string_view words[] = {"开启", "开放", "级才可以", "不在活动时间"};
  // One of the words is enough, wherever it stands in the text, so the level or the hour around it
  // may vary.
  return std::ranges::any_of(words, [&](std::string_view word) { return text.find(word) != text.npos; });
}

TEST_F(EveryLink, ThatIsStillClosedSaysWhenItOpens) {
  // A low level on a young server, so that many of the links are still closed.
  enter({.level = 30, .serverDay = 2});
  pass(5);
  std::set<std::string> links;
  // Only the links count here, not their names: a closed link shows a reason rather than the place
  // it is named after.
  for (const NamedLink& one : operateCells()) links.insert(one.link);
  const auto leadsSomewhere = [this](const std::function<void()>& follow) {
    for (const auto& window : openWindows()) PanelManager::popView(window);
    pass(3);  // the last tip goes
    const auto said = [] { return std::ranges::count_if(texts(), saysWhen); };
    // Texts of this kind may already be on the screen, so only a rise in their number counts as an
    // answer. The wait above lets the last tip vanish; otherwise its going could hide the coming
    // of the new one.
    const auto before = said();
    follow();
    return until([&] { return !openWindows().empty() || said() > before; }, 60);
  };
  for (const std::string& link : links)
    EXPECT_TRUE(leadsSomewhere([&] { GameUtil::onHandleOperate(link); })) << link;
  std::set<std::string> ways;
  // Several rows may share a command; the set follows it once.
  for (const auto& way : gameconfig::huoqutujing) ways.emplace(way.cmd);
  for (const std::string& way : ways) EXPECT_TRUE(leadsSomewhere([&] { LinkModelNew::onLink(way); })) << way;
}

TEST_F(EveryLink, HintsToBecomeStronger) {
  enterAsVeteran();
  for (const StrongHint& hint : StrongModel::allHints()) {
    WindowEvent* window = WindowEvent::named(hint.view);
    // The view is a name in a table. One that fits no window ends the test here, before it would
    // be opened through a null pointer.
    ASSERT_TRUE(window) << hint.view;
    EXPECT_TRUE(keepsItsWord(hint.name, [&] { open(*window, {.index = hint.index, .type = hint.type}); }));
  }
}

TEST_F(EveryLink, WaysToItemsAndNumberedFunctions) {
  enterAsVeteran();
  std::set<NamedLink> links = linksOf("huoqutujing", "output", "cmd");
  links.merge(linksOf("teji", "describes", "cmd"));
  // Counts up from 1 and stops at the first number without a panel, so the numbers have to be
  // without gaps for the later ones to be tried. Panels with an operation of their own are left
  // out, as is VIP.
  for (int id = 1; panelConfig(id); ++id)
    if (!panelConfig(id)->operation && panelConfig(id)->name != "VIP")  // whose links name a tab
      links.insert({std::string(panelConfig(id)->name), fmt::format("link|{}", id)});
  for (const auto& [name, link] : links)
    EXPECT_TRUE(keepsItsWord(
        name, [&link] { LinkModelNew::onLink(link); }, 120))
        << link;
}

TEST_F(EveryLink, RoutesOfTheMissions) {
  enterAsVeteran();
  std::map<std::string, std::function<void()>> routes;
  const auto add = [&routes](const std::vector<TrackerMenu::Entry>& entries) {
    // emplace keeps the first route of a name, so a route that several missions offer under one
    // name is followed once.
    for (const auto& [name, work] : entries) routes.emplace(name.string(), work);
  };
  add(EquipmentRoutes::general());
  for (const MissionGetEquipRow& row : gameconfig::missionGetEquip)
    add(EquipmentRoutes::ofMission(row.missionID));
  for (const auto& [name, work] : routes) EXPECT_TRUE(keepsItsWord(name, work, 30));
}

TEST_F(EveryLink, OffersToWhomeverLacksAPrivilege) {
  enterAsVeteran();
  for (const TipsviewRow& tip : gameconfig::tipsview)
    EXPECT_TRUE(keepsItsWord(tip.title, [&] {
      // The alert is only the first step: its button is pressed too, so what is judged is the
      // place to which the offer leads, against the offer's title.
      ui::createVipFuncAlertView(static_cast<ui::VipFunction>(tip.type), tip.type_id);
      pass(0.3);
      press(std::string(tip.btnStr));
    }));
}

TEST_F(EveryLink, FunctionsOfNpcs) {
  enterAsVeteran(true);
  const std::set<std::string_view> withoutWindow = {
      "",
      "0",
      "zanweikaifang",  // says "not open yet"
      "169",
      "312",
      "Yuanyangmission_1",  // only while an escort, a supply run or the island's hunt is under way
  };
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    if (withoutWindow.contains(npc.npcNAIdStr)) continue;
    const std::string name = fmt::format("{}, {}", npc.name, npc.ShowInSmallMap_name);
    // Two separate checks: that perform accepts the NPC's function, and that the player then
    // stands before what the NPC's names say.
    EXPECT_TRUE(
        keepsItsWord(name, [&] { EXPECT_TRUE(NpcFunctions::perform(npc.npcNAIdStr, {.npcId = npc.id})); }));
  }
}

/// Each time out of an idle stage, from which the server takes nobody.
TEST_F(EveryLink, ActivitiesFromTheHallAndByInvitation) {
  enter({.veteran = true, .date = "2023-11-15 09:00", .serverDay = 12});
  // Takes an id only to have the same form as byInvitation, so that the loop can call either.
  const auto fromTheHall = [this](int) {
    open(EventType::OPEN_CLOSE_ACTIVITY_VIEW);
    press("前 往");
  };
  const auto byInvitation = [this](int id) {
    // Plays the server's part and sends the client the invitation, which the player then accepts
    // in the dialog.
    say(m_activity_check_toc{.id = static_cast<std::int16_t>(id)});
    ASSERT_TRUE(comesToSee("活动已开启"));
    press("确 定");
  };
  const auto activities = ActivityModel::getInstance().getActivityListByStatus();
  // With an empty list the loop would check nothing and the test would pass.
  ASSERT_FALSE(activities.empty());
  for (const auto& entry : activities)
    for (const std::function<void(int)>& go : {std::function(fromTheHall), std::function(byInvitation)}) {
      const int id = entry.row->id;
      // The activity is started first and the player then put into the idle stage. This is
      // repeated for both ways, since the first has taken him out of it.
      ASSERT_TRUE(server().command(fmt::format("start {}", id)));
      ASSERT_TRUE(server().command("stage 12"));
      onServer().ask(m_auto_hang_fb_enter_tos{1});
      pass(4);
      EXPECT_TRUE(GameUtil::isHangFbMap());
      // The three seconds belong to the follow function, so the journey out of the stage has time
      // to happen before the place is judged.
      EXPECT_TRUE(keepsItsWord(entry.row->actName, [&] { go(id), pass(3); })) << id;
      // Stopped before the next round, so that each round begins with a fresh start of its
      // activity.
      ASSERT_TRUE(server().command(fmt::format("stop {}", id)));
      pass(2);
    }
}

}  // namespace
