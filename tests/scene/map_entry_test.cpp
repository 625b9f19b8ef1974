/*
 * Takes my player through the ways onto a map and across it: first entry, refusal and retry,
 * return after a lost connection, transfers and shifts by the server. The fixture subscribes to
 * the events of an entry and adds a word for each to one string, so a test sees which came and in
 * what order. Replies go in with say(), pass() runs the timed steps after them, and heard() does
 * the waiting and empties the string. What outlasts a single message sits in globals, such as the
 * pending change_map_callback.
 */
#include <gmock/gmock.h>

#include "gamecore/manager/core_events.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace EventType;
using player::sees;
using player::taps;
using testing::ElementsAre;

class MapEntry : public MapScene {
 protected:
  MapEntry() {
    hear("game ", GAME_ENTER);
    hear("back ", GAME_RECONNECTED);
    hear("map ", MAP_ENTER);
    hear("loaded ", OPEN_CLOSE_LOGIN_LOADING_VIEW);
    hear("castellan ", OPEN_CLOSE_CASTELLANEXP_VIEW);
    hear("transfer ", MAP_TRANSFER_SUCC);
  }
  template <class... Args>
  void hear(const char* word, Event<Args...>& event) {
    // The word is kept as a pointer, so it must outlive the subscription; the string literals
    // passed here do.
    hearing_.push_back(Dispatcher::addEventListener(event, [this, word] { said += word; }));
  }
  std::string heard(double seconds) {
    pass(seconds);
    // Hands the words over and leaves the string empty, so a call tells just what came since the
    // one before. With 0 seconds no frame runs and the timed events stay out.
    return std::exchange(said, {});
  }
  std::string said;

 private:
  // Declared after the string and therefore destroyed before it: the subscriptions go while the
  // string their lambdas write to still exists.
  std::vector<Subscription> hearing_;
};

TEST_F(MapEntry, AnotherRoleEntersTheGameOnceMore) {
  NetManager::ports.worldEntered = true;
  // Outweighs worldEntered for one entry: the game is announced in the first round and not in the
  // second.
  DataGlobal.enterAgain = true;
  for (const bool first : {true, false}) {
    SceneView::getInstance().preEnterMap(home);
    say(arrival(home, 50, 101));
    EXPECT_EQ(heard(2).find("game") != std::string::npos, first);
  }
}

TEST_F(MapEntry, AFeatureThatFailsKeepsNobodyOut) {
  NetManager::ports.worldEntered = false;
  const auto fail = [] { throw std::runtime_error("a bad line in a table"); };
  // These stand between the fixture's listener for GAME_ENTER and the one added below. One that
  // throws must stop neither those behind it nor the steps of the entry after it.
  const Subscription failing[] = {Dispatcher::addEventListener(CHANGED_MAP_A, fail),
                                  Dispatcher::addEventListener(GAME_ENTER, fail)};
  hear("changed ", CHANGED_MAP_A);
  hear("game too ", GAME_ENTER);
  SceneView::getInstance().preEnterMap(home);
  say(arrival(home, 50, 101));
  EXPECT_EQ(heard(2), "changed map game game too loaded ");
  EXPECT_TRUE(SceneView::getInstance().isVisible());
}

TEST_F(MapEntry, AnAnswerThatLeadsNowhereCountsAsNone) {
  std::string question;
  NetManager::ports.reconnectPanel = [&](const std::string& text) { question = text; };
  SceneView::getInstance().preEnterMap(home);
  auto reply = arrival(home, 50, 101);
  reply.return_self = false;
  say(reply);
  // The reply reports success but is not for my player, so the wait for an answer goes on and runs
  // out within these sixteen seconds.
  pass(16);
  EXPECT_EQ(question, "服务器没有响应，是否重新连接");
}

TEST_F(MapEntry, TheFirstIsTheBeginningOfTheGame) {
  NetManager::ports.worldEntered = false;
  SceneView::getInstance().preEnterMap(home);
  // Throws when nothing was sent, so a missing request fails the test instead of reading past the
  // end.
  EXPECT_EQ(asked<m_map_enter_tos>().at(0).map_id, home);
  EXPECT_TRUE(GameGlobal.isMapChanging);

  say(arrival(home, 50, 101));
  EXPECT_FALSE(GameGlobal.isMapChanging);
  EXPECT_TRUE(NetManager::ports.worldEntered);
  // The three events are spread over time: the map within 0.1 s, the game in the next 0.2 s and
  // the end of loading within the second after that.
  EXPECT_EQ(heard(0.1), "map ");
  EXPECT_EQ(heard(0.2), "game ");
  EXPECT_EQ(heard(1), "loaded ");
  EXPECT_EQ(ElementsManager::getMyPlayer().lastCell, MapCell(50, 101));

  say(arrival(drawn, 20, 19));
  EXPECT_EQ(heard(2), "map loaded ") << "the game begins once";
  EXPECT_EQ(GameGlobal.map.mapId, drawn);
}

TEST_F(MapEntry, WithoutAMapARefusalEndsTheLogin) {
  std::string question;
  NetManager::ports.reconnectPanel = [&](const std::string& text) { question = text; };
  // There is no map to stay on, so the refusal goes to the reconnect panel with the server's
  // reason, not to the prompt with a retry that the next test sees.
  GameGlobal.alreadyEnterGame = false;
  SceneView::getInstance().preEnterMap(home);
  say(m_map_enter_toc{.reason = "地图已关闭"});
  EXPECT_EQ(question, "地图已关闭");
}

TEST_F(MapEntry, ARefusedOneCanBeTriedAgain) {
  enter(drawn, 20, 19);
  SceneView::getInstance().preEnterMap(home);
  // Takes away the first request, so that the one found after the tap can only be the retry.
  sent();
  say(m_map_enter_toc{.reason = "地图已满"});
  EXPECT_FALSE(GameGlobal.isMapChanging);
  EXPECT_TRUE(sees("地图已满"));
  pass(0.5);
  EXPECT_TRUE(taps("重 试"));
  EXPECT_EQ(asked<m_map_enter_tos>().at(0).map_id, home);
  EXPECT_TRUE(GameGlobal.isMapChanging);
  pass(0.5);
  EXPECT_FALSE(sees("地图已满"));
}

TEST_F(MapEntry, TheFirstAfterALostConnectionIsAReturn) {
  say(arrival(home, 50, 101));
  Dispatcher::dispatchEvent(GAME_NET_DISCONNECT);
  // Empties the string of the words from the first entry and the cut.
  heard(0);
  say(arrival(home, 50, 101));
  EXPECT_EQ(heard(0), "castellan back map ");
  // The mark of the lost connection is used up by one entry; this one is ordinary again.
  say(arrival(home, 50, 101));
  EXPECT_EQ(heard(0), "map ");
}

TEST_F(MapEntry, AutomaticFightingOutlastsALostConnectionButNoOtherEntry) {
  say(arrival(home, 50, 101));
  // Fighting goes on in the first case alone, after a cut and on the same map. The third enters
  // drawn while already there, so an entry without a cut ends the fight even when the map stays
  // the same.
  const struct {
    bool cut;
    int mapId;
    bool fightsOn;
  } cases[] = {{true, home, true}, {true, drawn, false}, {false, drawn, false}};
  for (const auto& one : cases) {
    Dispatcher::dispatchEvent(TO_AUTO_FIGHT, true);
    if (one.cut) Dispatcher::dispatchEvent(GAME_NET_DISCONNECT);
    say(arrival(one.mapId, 50, 101));
    // Leaves time for a resumption that comes with a delay.
    pass(1.1);
    EXPECT_EQ(BattleModule::isAutoFight, one.fightsOn) << one.mapId;
  }
}

TEST_F(MapEntry, AReplyThatIsNotForMeOnlyBringsElements) {
  enter(home, 50, 101);
  auto reply = arrival(drawn, 1, 1);
  reply.return_self = false;
  // One of the two carries my own id. It must be passed over, which leaves one Player.
  reply.roles = {role(5, 52, 101), role(me, 53, 101)};
  say(reply);
  EXPECT_EQ(heard(0.5), "");
  EXPECT_EQ(GameGlobal.map.mapId, home);
  EXPECT_EQ(ElementsManager::getAll<Player>().size(), 1) << "I am never one of the others";
}

TEST_F(MapEntry, TitlesFollowTheMapUnlessThePlayerHasChosen) {
  std::vector<std::string> hidden;
  const auto listening = Dispatcher::addEventListener(HIDE_SETTING_UPDATE, [&](const HideSetting& one) {
    hidden.push_back(std::string(one.hideType) + (one.isHide ? "-" : "+"));
  });
  say(arrival(home, 50, 101));
  EXPECT_THAT(hidden, ElementsAre("selftitle+", "roletitle+"));
  hidden.clear();
  // Says that the player has chosen for roletitle. The map's default is then announced for
  // selftitle alone.
  scenePorts.isSettingStored = [](std::string_view key) { return key == "roletitle"; };
  say(arrival(home, 50, 101));
  EXPECT_THAT(hidden, ElementsAre("selftitle+"));
}

// --- Travelling ---

TEST_F(MapEntry, TransfersAreAskedForUnlessSomethingHoldsThePlayer) {
  enter(home, 50, 101);
  // Left over from an earlier request. A transfer that is held back must not touch it; one that
  // goes out without a callback clears it.
  DataGlobal.change_map_callback = [] {};
  DataGlobal.isCouldNotUseItem = true;
  SceneModule::startTransfer(drawn, 3, 4);
  SceneModule::startTransfer2(drawn, 3, 4);
  EXPECT_TRUE(asked<m_map_transfer_tos>().empty());
  EXPECT_TRUE(DataGlobal.change_map_callback);

  DataGlobal.isCouldNotUseItem = false;
  SceneModule::startTransfer(drawn, 3, 4);
  EXPECT_FALSE(DataGlobal.change_map_callback);
  SceneModule::startTransfer(drawn, 3, 4, 0);
  const auto transfers = asked<m_map_transfer_tos>();
  ASSERT_EQ(transfers.size(), 2);
  // Left out, the type is 3. An explicit 0 must arrive as 0 and not be taken for a missing value.
  EXPECT_EQ(transfers[0].change_type, 3);
  EXPECT_EQ(transfers[1].change_type, 0);

  // Calls what the event hands over at once, which lets startTransfer2() go on to its one request.
  const auto idleStages =
      Dispatcher::addEventListener(IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER, [](const auto& go) { go(); });
  SceneModule::startTransfer2(drawn, 3, 4);
  EXPECT_EQ(asked<m_map_transfer_tos>().size(), 1);

  GameGlobal.alreadyEnterGame = false;
  SceneModule::startTransfer(drawn, 3, 4, 3, [] {});
  EXPECT_FALSE(DataGlobal.change_map_callback) << "no request left, so nobody waits for an arrival";
}

TEST_F(MapEntry, WhatIsDoneThereIsDoneOnceAndNotAfterARefusal) {
  int done = 0;
  // Leaves something to do at the destination. Each call replaces what was pending, and the sum in
  // done shows which ones ran.
  const auto doThere = [&] { DataGlobal.change_map_callback = [&] { ++done; }; };
  enter(home, 50, 101);
  doThere();
  say(m_map_change_pos_toc{.tx = 55, .ty = 102});
  EXPECT_EQ(ElementsManager::getMyPlayer().lastCell, MapCell(55, 102));
  // The second shift finds nothing pending: the first one used the callback up.
  say(m_map_change_pos_toc{.tx = 56, .ty = 102});
  EXPECT_EQ(done, 1);

  doThere();
  say(m_map_transfer_toc{.error_code = 2, .reason = "不能传送"});
  EXPECT_TRUE(sees("不能传送"));
  // The refusal has dropped the callback, so this arrival leaves done at 1.
  say(arrival(home, 50, 101));
  pass(2);
  EXPECT_EQ(done, 1) << "it was meant for another place";
  doThere();
  say(m_map_change_map_toc{.reason = "等级不足"});
  EXPECT_FALSE(DataGlobal.change_map_callback);
  doThere();
  // Once a change is granted, the refusal of another one no longer clears the callback.
  say(m_map_change_map_toc{.succ = true, .mapid = home});
  say(m_map_change_map_toc{.reason = "等级不足"});
  EXPECT_TRUE(DataGlobal.change_map_callback) << "he flies already; it was an exit on his way";
  doThere();
  Dispatcher::dispatchEvent(EventType::GAME_NET_DISCONNECT);
  EXPECT_FALSE(DataGlobal.change_map_callback) << "the player may come back anywhere";

  doThere();
  say(arrival(home, 50, 101));
  pass(0.9);
  // Set 0.9 s after the arrival, when the callback before it may still be due. That one brings
  // done to 2 and must not take this one along, which waits for the next arrival and makes it 3.
  doThere();  // on the next map, for which he sets out at once
  pass(2);
  EXPECT_EQ(done, 2);
  say(arrival(home, 50, 101));
  pass(2);
  EXPECT_EQ(done, 3);

  // On this map the callback is kept after use, so two shifts run it twice and done goes from 3 to
  // 5.
  GameGlobal.map.mapId = 60811;
  doThere();
  for (int i = 0; i < 2; ++i) say(m_map_change_pos_toc{.tx = 55, .ty = 102});
  EXPECT_EQ(done, 5) << "this map puts players down several times";
}

TEST_F(MapEntry, AWalkToAChosenPlaceGoesOnFromTheNewOne) {
  MyPlayer& player = enter(home, 50, 101);
  GameGlobal.targetPoint = MapCell{58, 101};
  say(m_map_change_pos_toc{.tx = 54, .ty = 101});
  EXPECT_TRUE(player.isWalkOrRun());
  // Counted anew from where he was put down: from 54 to 58 is four cells, not the eight of the
  // first way.
  EXPECT_EQ(GameGlobal.targetPathLen, 4);
  pass(4);
  EXPECT_EQ(player.lastCell, MapCell(58, 101));
}

TEST_F(MapEntry, AWalkThatIsOverIsNotTakenUpAfterATeleport) {
  MyPlayer& player = enter(home, 50, 101);
  // Three ways in which a walk can end. After each of them the old target must be forgotten, or
  // the shift below would set him walking again.
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"arrived", [] { pass(4); }}, {"stopped", [&] { player.clearRoute(); }}, {"sent elsewhere", [&] {
                                                                                  player.runToPoint(52, 102);
                                                                                }}};
  for (const auto& [name, end] : ends) {
    player.runToPoint(58, 101);
    // Set after runToPoint(), since a new run is itself one of the endings that make a target
    // void.
    GameGlobal.targetPoint = MapCell{58, 101};
    end();
    say(m_map_change_pos_toc{.tx = 50, .ty = 101});
    EXPECT_FALSE(player.isWalkOrRun()) << name;
  }
}

TEST_F(MapEntry, AMapChangeIsGrantedOrSaysWhyNot) {
  enter(home, 50, 101);
  sent();
  say(m_map_change_map_toc{.succ = true, .mapid = drawn});
  EXPECT_EQ(asked<m_map_enter_tos>().at(0).map_id, drawn);
  EXPECT_TRUE(GameGlobal.isMapChanging);
  say(m_map_change_map_toc{.reason = "等级不足"});
  EXPECT_TRUE(sees("不能跳转地图：等级不足"));
  // Neither success nor a reason: the message then falls back to a general text.
  say(m_map_change_map_toc{});
  EXPECT_TRUE(sees("不能跳转地图：未知错误"));
  // This refusal comes with a button to the shop; the half second lets the prompt appear before it
  // is tapped.
  say(m_map_transfer_toc{.reason = "传送失败，没有飞鞋"});
  pass(0.5);
  std::string opened;
  const auto shop = Dispatcher::addEventListener(OPEN_CLOSE_SHOP_VIEW, [&] { opened = "shop"; });
  EXPECT_TRUE(taps("进入商城"));
  EXPECT_EQ(opened, "shop");
}

}  // namespace
