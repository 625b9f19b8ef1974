/*
 * Checks how the player is brought to NPCs, monsters and maps, by teleport or on foot, and how
 * operate cells and link commands of the game data start such trips or open windows. The fixture
 * replaces the map and the fighting with ports that only write down what was asked. A trip then
 * stands still until the test calls land or arrive, which runs the stored continuation. Tests
 * therefore go in steps: start, read done, finish the trip, read done again.
 */
#include "gamecore/common/travel.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/links.h"
#include "gamecore/common/panel_config.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int depotKeeper = 10000217;  // on map 100001 at 72,58
constexpr int town = 100001;

/// The map and the fighting in the test's hands: `done` holds what was asked of them, and of the features.
class Travel : public CommonScene {
 protected:
  void SetUp() override {
    CommonScene::SetUp();
    GameGlobal.map.mapId = town;
    travelPorts.myCell = [this] { return cell; };
    // A refused transfer stores and notes nothing. An accepted one overwrites the callback of the
    // one before, so only the latest teleport has a continuation.
    travelPorts.startTransfer = [this](int map, MapCell to, int how, std::function<void()> onArrival) {
      if (!mayTravel) return;
      DataGlobal.change_map_callback = std::move(onArrival);
      note("teleport {} {},{} {}", map, to.tx, to.ty, how);
    };
    travelPorts.isAutoFight = [this] { return fights; };
    travelPorts.getOneTargetMonsterById = [this](int type) { note("target {}", type); };
    travelPorts.forceWay = [this] { note("stop"); };
    travelPorts.clear_mapMove = [this] { note("stay"); };
    // Keeps the walk so that arrive can finish it later. The result true means that there is no
    // way.
    travelPorts.mapMove = [this](Walk walk) {
      note("walk {} {},{}{}", walk.mapId, walk.to.tx, walk.to.ty, walk.showFly ? " fly" : "");
      walk_ = std::move(walk);
      return noWay;
    };
    held_.push_back(EventType::OPEN_NPC_TALK_VIEW.listen(
        [this](const OpenClose& how) { note("talk {} {}", how.npcId, how.index); }));
    held_.push_back(
        EventType::TO_AUTO_FIGHT.listen([this](std::optional<bool> on) { note("fight {}", *on); }));
  }
  void TearDown() override {
    // The listeners and the ports capture this fixture. Both are dropped here, before its members
    // go.
    held_.clear();
    CommonScene::TearDown();
    travelPorts = {};
    GameGlobal = {};
    DataGlobal.change_map_callback = nullptr;
    DataGlobal.fightMonsterId.reset();
  }

  template <class... Args>
  void note(fmt::format_string<Args...> text, Args&&... args) {
    done_.push_back(fmt::format(text, std::forward<Args>(args)...));
  }
  // Reading empties the record, so each expectation covers only what happened since the last one.
  std::vector<std::string> done() { return std::exchange(done_, {}); }
  // Position and map change first, because the continuation looks at where the player stands. The
  // callback is taken out before it runs, so it runs once and may itself start another trip.
  void land(MapCell at, int map = town) {
    cell = at, GameGlobal.map.mapId = map;
    if (const auto work = std::exchange(DataGlobal.change_map_callback, nullptr)) work();
  }
  // The walk is kept, so a test can arrive twice under different conditions.
  void arrive() {
    if (walk_.onArrive) walk_.onArrive();
  }

  std::optional<MapCell> cell = MapCell{10, 10};
  bool mayTravel = true, fights = false, noWay = false;
  std::vector<Subscription> held_;

 private:
  Walk walk_;
  std::vector<std::string> done_;
};

TEST_F(Travel, AnNpcTalksToWhoeverLandsBesideHim) {
  int opened = 0;
  const auto go = [&] {
    GameUtil::carryToNpcAndOpen(depotKeeper, {.talk = {.index = 3}, .onOpened = [&] { ++opened; }});
    EXPECT_THAT(done(), ElementsAre("stop", "teleport 100001 72,58 0"));
  };
  // The keeper stands at 72,58. Landing at 70,57 is near enough to talk; 68,58, four cells off, is
  // not, and neither are the right cells on another map.
  go(), land({70, 57});
  EXPECT_THAT(done(), ElementsAre("talk 10000217 3"));
  go(), land({68, 58});
  go(), land({70, 57}, 100002);
  EXPECT_THAT(done(), IsEmpty()) << "too far away";
  EXPECT_EQ(opened, 1);

  go();
  // Asked for before the first teleport has landed. It brings no continuation of its own, so the
  // talk of the first must be gone too.
  GameUtil::carryToNpc(depotKeeper, 3);
  EXPECT_THAT(done(), ElementsAre("stop", "teleport 100001 72,58 3"));
  land({70, 57});
  EXPECT_THAT(done(), IsEmpty()) << "the later teleport counts";
  GameUtil::carryToNpcAndOpen(1);
  EXPECT_THAT(done(), IsEmpty()) << "there is no such NPC";
}

TEST_F(Travel, ARefusedTeleportLeavesNothingToTheNextOne) {
  mayTravel = false;
  GameUtil::carryToNpcAndOpen(depotKeeper);
  GameUtil::carryToMonster(905001, 8800001);
  // Throws away what was noted before the refusal; only the landing matters here.
  done();
  // Lands right at the keeper, so a continuation left behind would show itself.
  land({72, 58});
  EXPECT_THAT(done(), IsEmpty());
  EXPECT_EQ(DataGlobal.fightMonsterId, std::nullopt);
}

TEST_F(Travel, ToMonsters) {
  GameUtil::carryToMonster(905001, 8800001, 3);
  EXPECT_THAT(done(), ElementsAre("teleport 905001 66,34 3"));
  EXPECT_EQ(DataGlobal.fightMonsterId, std::nullopt) << "a fight on the way must not take it";
  land({66, 34}, 905001);
  // The monster is remembered on landing, not on departure.
  EXPECT_EQ(DataGlobal.fightMonsterId, 8800001);
  EXPECT_THAT(done(), ElementsAre("target 8800001", "fight true"));

  // The player still stands at 66,34 on this map, so he gets a hint instead of a teleport.
  GameUtil::carryToMonster(905001, 8800001);
  EXPECT_THAT(done(), IsEmpty());
  EXPECT_THAT(seen(*LayerManager::alertLayer), ElementsAre("已经在附近不用再传送"));

  // Whoever already fights is not told to start again after landing.
  fights = true;
  GameUtil::carryToMonsterByPos(905001, {5, 6}), land({5, 6}, 905001);
  EXPECT_THAT(done(), ElementsAre("teleport 905001 5,6 3"));

  // The first arrival falls into a fight and does nothing. The same walk ends a second time with
  // the fighting over, and now the fight starts.
  GameUtil::findMonsterAndAttack(905001, 8800001), arrive();
  EXPECT_THAT(done(), ElementsAre("walk 905001 66,34"));
  fights = false, arrive();
  EXPECT_THAT(done(), ElementsAre("fight true"));
}

/// Areas as "16_34_32_48|14_56_26_68"; without one the player comes to where everybody arrives.
TEST_F(Travel, ToSomePlaceOfAMap) {
  // Left and top belong to the area, right and bottom don't: for 16 to 32 the last column is 31.
  const auto inside = [](MapCell at, int left, int top, int right, int bottom) {
    return at.tx >= left && at.tx < right && at.ty >= top && at.ty < bottom;
  };
  bool first = false, second = false;
  // The point is random, so one draw proves little. Each must lie in one of the two areas, and
  // over the whole run both have to turn up.
  for (int i = 0; i < 200; ++i) {
    const MapCell at = *GameUtil::getRandomPtByMapID(900001);
    const bool a = inside(at, 16, 34, 32, 48), b = inside(at, 14, 56, 26, 68);
    EXPECT_TRUE(a || b) << at.tx << "," << at.ty;
    first |= a, second |= b;
  }
  EXPECT_TRUE(first && second);

  // This map has no area, so the place is fixed and can be compared exactly.
  GameUtil::carryToMonsterRandom(51001);
  EXPECT_THAT(done(), ElementsAre("stay", "teleport 51001 110,60 3"));
  land({110, 60}, 51001);
  EXPECT_THAT(done(), ElementsAre("fight true"));
  GameUtil::findRandMonsterAndAttack(51001);
  EXPECT_THAT(done(), ElementsAre("stay", "walk 51001 110,60"));
  GameUtil::carryToMap(51001);
  EXPECT_THAT(done(), ElementsAre("teleport 51001 110,60 0"));
  // The walk under way is stopped before the map is looked up, so that request is made even for an
  // unknown map.
  GameUtil::carryToMonsterRandom(1);
  EXPECT_THAT(done(), ElementsAre("stay")) << "there is no such map";
}

TEST_F(Travel, OnFootToAnNpc) {
  // True is returned when no way exists, and then no hint about setting out may appear.
  noWay = true;
  EXPECT_TRUE(GameUtil::findNpcAndOpen(depotKeeper, {.index = 2}, true));
  EXPECT_THAT(seen(*LayerManager::alertLayer), IsEmpty()) << "he doesn't go there";
  // The vain attempt was noted too and is cleared away before the next one.
  noWay = false, done();
  EXPECT_FALSE(GameUtil::findNpcAndOpen(depotKeeper, {.index = 2}, true));
  EXPECT_THAT(done(), ElementsAre("walk 100001 72,58 fly"));
  EXPECT_THAT(seen(*LayerManager::alertLayer), ElementsAre("正在前往仓库管理员处"));
  arrive();
  EXPECT_THAT(done(), ElementsAre("talk 10000217 2"));
  // False is also the answer for an unknown NPC, so it doesn't prove that a walk has begun.
  EXPECT_FALSE(GameUtil::findNpcAndOpen(1));
}

TEST_F(Travel, OperateCellsOfTheGameData) {
  // Takes the work that is handed over by event instead of being done at once.
  std::function<void()> whenFree;
  held_.push_back(EventType::DO_CONFIG_EVENT.listen([this](const ConfigLink& link) {
    note("open {} {} {}", link.code, link.argument.value_or(-1), link.isGuide);
  }));
  held_.push_back(
      EventType::IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER.listen([&](const auto& work) { whenFree = work; }));
  struct Case {
    const char* cell;
    int map;
    std::vector<std::string> done;
  };
  // A missing argument is noted as -1, and blank cells do nothing. Code 103 teleports to the NPC
  // from the town, but on map 980000 nothing happens at first, because the work goes into the
  // event. The last case comes from there with the keeper, whose trip is then run by hand.
  for (const Case& one : std::vector<Case>{{"285|1", town, {"open 285 1 true"}},
                                           {"287", town, {"open 287 -1 true"}},
                                           {"-1", town, {"open -1 -1 true"}},
                                           {"  ", town, {}},
                                           {"", town, {}},
                                           {"103|10000217", town, {"stop", "teleport 100001 72,58 0"}},
                                           {"103|10000232", 980000, {}},
                                           {"103|10000217", 980000, {}}}) {
    GameGlobal.map.mapId = one.map;
    GameUtil::onHandleOperate(one.cell, true);
    EXPECT_EQ(done(), one.done) << one.cell;
  }
  ASSERT_TRUE(whenFree) << "the idle stages let the player go first";
  whenFree();
  EXPECT_THAT(done(), ElementsAre("stop", "teleport 100001 72,58 0"));

  // The map is still 980000. Even a request to go on foot is put off there, and it becomes a
  // teleport.
  GameUtil::findNpcAndOpen(depotKeeper);
  whenFree();
  EXPECT_THAT(done(), ElementsAre("stop", "teleport 100001 72,58 0")) << "no exit leads there";
}

// --- Link commands ---

/// Windows of features that this program does not hold.
WindowEvent firstRecharge{"OPEN_CLOSE_FIRST_RECHARGE_VIEW"}, dailyRecharge{"OPEN_CLOSE_DAILY_RECHARGE_VIEW"},
    boss{"OPEN_CLOSE_BOSSFB_VIEW"};

TEST_F(Travel, LinkCommands) {
  // The listeners write down the event's own name, so the table shows which window opened and not
  // only that one did.
  for (WindowEvent* window : {&firstRecharge, &dailyRecharge, &boss, &EventType::OPEN_CLOSE_BAG_VIEW})
    held_.push_back(window->listen(
        [this, window](const OpenClose& how) { note("{} {} {}", window->name(), how.index, how.type); }));
  struct Case {
    const char* cmd;
    std::vector<std::string> done;
    bool paid = true, isNew = false;
  };
  // Without a third part window 11 opens at index 1, with 4 at index 4, and a null in between is
  // skipped. Command 20 opens the first recharge for those who haven't paid, but LinkModelNew
  // opens the daily one even then. Unknown commands and a transfer without cells are ignored.
  for (const Case& one : std::vector<Case>{{"link|11", {"OPEN_CLOSE_BOSSFB_VIEW 1 0"}},
                                           {"link|11|4", {"OPEN_CLOSE_BOSSFB_VIEW 4 0"}},
                                           {"link|null|11|4", {"OPEN_CLOSE_BOSSFB_VIEW 4 0"}},
                                           {"link|13|4", {"OPEN_CLOSE_BAG_VIEW 0 1"}},
                                           {"link|20|1", {"OPEN_CLOSE_DAILY_RECHARGE_VIEW 1 0"}},
                                           {"link|20|1", {"OPEN_CLOSE_FIRST_RECHARGE_VIEW 1 0"}, false},
                                           {"link|20|1", {"OPEN_CLOSE_DAILY_RECHARGE_VIEW 1 0"}, false, true},
                                           {"link|33", {}},
                                           {"link|29", {}},
                                           {"gotoNpc|10000217", {"walk 100001 72,58"}},
                                           {"transfer|100001|35|87", {"teleport 100001 35,87 0"}},
                                           {"transfer|100001", {}},
                                           {"dance|1", {}},
                                           {"", {}}}) {
    mainRole.is_payed = one.paid;
    one.isNew ? LinkModelNew::onLink(one.cmd) : LinkModel::onLink(one.cmd);
    EXPECT_EQ(done(), one.done) << one.cmd;
  }
  LinkModel::onLink("gotoNpc|10000217|1");
  // Drops the note of the walk, then ends it. The trailing 1 in the command is what makes the NPC
  // talk on arrival.
  done(), arrive();
  EXPECT_THAT(done(), ElementsAre("talk 10000217 0"));
  EXPECT_EQ(searchPanel("boss"), 11);
  EXPECT_EQ(searchPanel("厨房"), std::nullopt);
}

TEST_F(Travel, TheRebornAreShownTheDaysDuties) {
  // The transparent comparison lets find take a string_view without building a string.
  std::map<std::string, Ref<ui::Button>, std::less<>> buttons;
  for (const char* key : {"dailyFB", "jingji"}) buttons[key] = ui::addChild(root, ui::newBlueButton(key));
  // Only two duties have a button here; for other keys the answer is null, and they must be passed
  // over.
  guidePorts.getActivityBtnByKey = [&](std::string_view key) -> Node* {
    const auto found = buttons.find(key);
    return found == buttons.end() ? nullptr : found->second.get();
  };
  const auto arrows = [&] {
    // Counts buttons that have an arrow, not arrows, so 2 is the highest possible result.
    return std::ranges::count_if(buttons, [](auto& entry) { return ui::hasGuideTip(*entry.second); });
  };
  // The older model shows no arrows for this command.
  LinkModel::onLink("fun|29");
  EXPECT_EQ(arrows(), 0);
  LinkModelNew::onLink("fun|29");
  // A repeated command must not leave a second arrow behind: after one touch below, both buttons
  // have to be free.
  LinkModelNew::onLink("fun|29");
  EXPECT_EQ(arrows(), 2);
  tap(buttons["jingji"]);
  EXPECT_EQ(arrows(), 0) << "whichever is touched";
  // The port refers to the local map of buttons, so it is cleared before that map goes.
  guidePorts = {};
}

}  // namespace
