/*
 * Checks what decides whether a system is open, the cover laid over the page of a closed one, the
 * level each chat channel asks for, and the kinds of maps. The tests set the main role, the clock,
 * the ports and the current map, then call GameUtil and read the answers or the messages on the
 * alert layer. That state is global, so the fixture sets its starting values before each test and
 * clears the ports and GameGlobal afterwards.
 */
#include "gamecore/common/calendar.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/game_global.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;

namespace {

class Gates : public CommonScene {
 protected:
  void SetUp() override {
    CommonScene::SetUp();
    mainRole.level = 85, mainRole.grade = 1;
    // The server opens on 1 March at 10 o'clock and openedFor sets noon of a March day, so
    // openedFor(7) falls on the seventh day, which already satisfies a rule that names day 7.
    GameGlobal.openedTime2 = GameUtil::getSecondsByDate({2024, 3, 1, 10});
  }
  void TearDown() override {
    CommonScene::TearDown();
    // Tests put lambdas in here that refer to their own locals, such as one.round, so none may
    // stay behind after the test.
    systemOpenPorts = {};
    GameGlobal = {};
  }
  static void openedFor(int days) { GameGlobal.serverTime = GameUtil::getSecondsByDate({2024, 3, days, 12}); }
};

TEST_F(Gates, TheFirstThingThatIsMissingIsTold) {
  struct Case {
    const char* system;
    int day, round, grade, level;
    const char* missing;
  };
  // The order of the checks is day, round, grade, level, as far as a system asks for them. The
  // first row fails on day, grade and level but is told only the day; the second has the day right
  // and hears of the grade, though level 10 is too low as well. The row with round 250 passes with
  // grade 0 and level 1, so wing2 asks for neither.
  for (const Case& one : {Case{"stall", 5, 1, 0, 10, "拍卖行系统开服第7天开启!"},
                          {"stall", 7, 1, 0, 10, "拍卖行系统1转开启!"},
                          {"stall", 7, 1, 1, 79, "拍卖行系统80级开启!"},
                          {"stall", 7, 1, 1, 80, nullptr},
                          {"wing2", 7, 249, 9, 99, "第一英雄翅膀系统开服第8天开启!"},
                          {"wing2", 8, 249, 9, 99, "第一英雄翅膀系统需要通关第250关!"},
                          {"wing2", 8, 250, 0, 1, nullptr},
                          {"fuwen", 1, 1, 0, 1, "开启符文系统需要激活神器【霸金刚】"}}) {
    openedFor(one.day);
    mainRole.grade = static_cast<std::uint8_t>(one.grade);
    mainRole.level = static_cast<std::int16_t>(one.level);
    systemOpenPorts.getRound = [&] { return one.round; };
    EXPECT_EQ(GameUtil::checkSystemOpen(one.system), !one.missing) << one.system;
    EXPECT_THAT(seen(*LayerManager::alertLayer), ElementsAre()) << "nobody asked why";
    GameUtil::checkSystemOpen(one.system, GameUtil::tellWhy);
    const auto told = seen(*LayerManager::alertLayer);
    EXPECT_EQ(told, one.missing ? std::vector<std::string>{one.missing} : std::vector<std::string>())
        << one.system;
    // The message must have left the alert layer before the next row, which first expects to find
    // that layer empty.
    pass(4);
  }
}

TEST_F(Gates, AnArtifactOpensItsSystemAlsoInItsOldForm) {
  openedFor(1);
  systemOpenPorts.isJiHuoShenQi = [](int id) { return id == 50001; };
  EXPECT_TRUE(GameUtil::checkSystemOpen("fuwen"));
  // With the first port cleared, the second check can succeed only through checkOpenOldShenQi.
  systemOpenPorts = {};
  systemOpenPorts.checkOpenOldShenQi = [](int id) { return id == 50001; };
  EXPECT_TRUE(GameUtil::checkSystemOpen("fuwen"));
}

TEST_F(Gates, ThePageOfAClosedSystemIsCoveredUntilItOpens) {
  openedFor(1);
  // One level below the 10 that the cover names.
  mainRole.level = 9;
  int clicks = 0, openings = 0;
  const auto page = ui::addChild(root, ui::newNode({1120, 560}), at(20, 20));
  ui::addChild(page, ui::newBlueButton("强 化"), at(200, 100))->onClick([&] { ++clicks; });
  const Ref<> cover = ui::createSystemOpenLayer(*page, "qianghua", {.opened = [&] { ++openings; }});
  ASSERT_TRUE(cover);
  EXPECT_THAT(seen(*cover), ElementsAre("强化系统10级开启!"));
  // The page lies at (20, 20) and the button at (200, 100) inside it, so the tap goes to the
  // button's place, where the cover must hold it back.
  tap(Vec2{220, 120});
  EXPECT_EQ(clicks, 0);
  mainRole.level = 10;
  // Nothing announces the new level. The cover has to notice it by itself within this time, go
  // away and call opened once.
  pass(1.1f);
  EXPECT_FALSE(cover);
  EXPECT_EQ(openings, 1);
  tap(Vec2{220, 120});
  EXPECT_EQ(clicks, 1);
  // An open system gets no cover, so the returned Ref is empty.
  EXPECT_FALSE(ui::createSystemOpenLayer(*page, "qianghua"));
}

TEST_F(Gates, SpeakingAsksForALevel) {
  // Channels nobody knows, here -1 and 99, ask for no level.
  for (const auto& [channel, level] :
       {std::pair{1, 50}, {2, 50}, {3, 0}, {4, 0}, {5, 50}, {6, 75}, {7, 0}, {8, 0}, {-1, 0}, {99, 0}})
    EXPECT_EQ(GameUtil::getChatLimitLevelByChannel(channel), level) << channel;
}

TEST_F(Gates, KindsOfMaps) {
  using namespace GameUtil;
  struct Case {
    int map, idle;  // idle: what the idle stages do
    std::vector<std::string> kinds;
  };
  for (const Case& one : std::vector<Case>{{100001, 1, {}},
                                           {100004, 1, {"instance", "closed", "story"}},
                                           {300001, 1, {"instance", "closed", "cross"}},
                                           {980000, 1, {"instance", "idle", "farming"}},
                                           {980100, 2, {"instance", "idle", "boss"}},
                                           {720000, 1, {"instance", "closed", "idle"}},
                                           {500000, 1, {"instance"}},
                                           {640001, 1, {"instance", "closed", "team"}},
                                           {640006, 1, {"instance", "closed", "team"}},
                                           {640007, 1, {"instance", "closed"}},
                                           {1, 1, {"nowhere"}}}) {
    GameGlobal.map.mapId = one.map;
    GameGlobal.guaji_fb_type = one.idle;
    std::vector<std::string> kinds;
    // The questions are asked without an argument and so refer to the map in GameGlobal. The names
    // are gathered in the order of this list, and the rows above must keep to the same order.
    // 980000 and 980100 are told apart with idle set to 1 and 2, and the team maps end at 640006.
    for (const auto& [name, is] : {std::pair{"instance", isInFuben()},
                                   {"closed", isCopyFBMap()},
                                   {"cross", isKuaFuMap()},
                                   {"idle", isHangFbMap()},
                                   {"farming", isGuaJiMap()},
                                   {"boss", isGuanQiaMap()},
                                   {"story", isInPlotFBMap()},
                                   {"team", isInBossTeamFbMap()},
                                   {"nowhere", isCanNotSearch()}})
      if (is) kinds.emplace_back(name);
    EXPECT_EQ(kinds, one.kinds) << one.map;
  }
  // The last row left map 1 as the current one, which is no idle map, so the answer can come only
  // from the argument.
  EXPECT_TRUE(isHangFbMap(980000)) << "another map than the current one";
}

}  // namespace
