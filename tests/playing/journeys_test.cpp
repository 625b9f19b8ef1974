// Ways on foot and by teleport, whatever the player is doing when he sets out: he arrives, or is told why
// not.
#include "gamecore/common/travel.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_events.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "practice/server.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"

namespace {

using namespace Steps;

// Tries each way of travelling from several situations: amid automatic fighting, in an idle stage,
// and with the siege's or the escort's panel on the screen. A test passes its situation to follow
// as a function, and follow sets it up again before each of the ways, because the one before has
// moved the player. A way passes when the player arrives or when a known reason for refusal is
// shown; doing nothing is the failure that the tests look for.
struct EveryJourney : GameTest {
  static constexpr int village = 100003, elder = 100003001, bountyBoard = 10000110;

  // The parts are a name for the failure message, a function that sets out, and a condition that
  // is asked over and over until it holds.
  struct Way {
    const char* name;
    std::function<void()> go;
    std::function<bool()> arrived;
  };

  EveryJourney() { enter({.veteran = true, .date = "2023-11-15 09:00", .serverDay = 12}); }

  // One cell beside the goal is near enough, as long as the map is right.
  static bool isAt(int mapId, MapCell cell) {
    return GameGlobal.map.mapId == mapId &&
           getGridDistance(ElementsManager::getMyPlayer().gridPosition(), cell) <= 1;
  }
  // Standing beside the NPC isn't enough; a window must be open as well. This works because follow
  // closes the windows before it sets out.
  static std::function<bool()> talksTo(int npc) {
    return [npc] { return GameUtil::checkNPCNearMyself(npc) && !openWindows().empty(); };
  }

  std::vector<Way> ways() {
    const auto atTheBoard = [] { return GameUtil::checkNPCNearMyself(bountyBoard); };
    const auto inChat = [](const char* link) {
      return [link] { ChatLinks::follow(link, {}, *LayerManager::windowLayer); };
    };
    return {{"the main mission's target", [] { MissionController::autoFindTarget(); },
             [] { return GameUtil::checkNPCNearMyself(elder); }},
            {"an NPC, on foot", [] { GameUtil::findNpcAndOpen(bountyBoard); }, talksTo(bountyBoard)},
            {"the rest of a walk, by the foot button",
             [this] {
               // Sets out on foot and, a second later, presses the button that shortens the rest.
               // If the button isn't there, the way is still judged by whether it ends at the NPC.
               GameUtil::findNpcAndOpen(bountyBoard, {}, true);
               pass(1);
               if (sees(byPicture("#common/ffcs.png"))) press(byPicture("#common/ffcs.png"));
             },
             talksTo(bountyBoard)},
            {"an NPC, at once", [] { GameUtil::carryToNpcAndOpen(bountyBoard); }, talksTo(bountyBoard)},
            {"a goal's NPC", [] { GameUtil::onHandleOperate("103|10000110"); }, talksTo(bountyBoard)},
            {"the idle stages' receptionist", [] { GameUtil::onHandleOperate("103|10000232"); },
             talksTo(10000232)},
            {"a player's position in the chat", inChat("mappos_100001_50_70"),
             [] {
               // The same map and cell that the link's text names: 100001, 50, 70.
               return isAt(100001, {50, 70});
             }},
            {"an NPC in the chat", inChat("gotoNpc#10000110"), atTheBoard},
            {"a mark of the map", [this] { pressMark(); }, [this] { return isAt(markedMap_, mark_); }},
            {"a town, by the transfer stone",
             [this] {
               open(EventType::OPEN_CLOSE_TRANSFER_STONE_VIEW);
               press("红叶小镇");
             },
             [] { return GameGlobal.map.mapId == village; }}};
  }

  void pressMark() {
    open(EventType::OPEN_CLOSE_MAP_PANEL);
    if (openWindows().empty()) return;  // the idle stages have no map
    press(byPicture("#map/4.png"));
    ASSERT_TRUE(GameGlobal.targetPoint);
    // Kept in the fixture because the way's condition is asked later, while the player walks, when
    // the target point may no longer be set.
    mark_ = *GameGlobal.targetPoint, markedMap_ = GameGlobal.map.mapId;
  }

  // The four texts say that the point can't be walked to directly, that one is in an instance,
  // that one is already on the target map, and that one should leave the idle map. Any one on the
  // screen counts as an answer.
  static bool isTold() {
    constexpr const char* reasons[] = {"该点不能通过寻路直接到达", "当前处于副本地图", "当前已在目标地图",
                                       "退出挂机地图"};
    return std::ranges::any_of(reasons, [](const char* reason) { return sees(reason); });
  }

  void follow(const std::function<void()>& begin, bool hasMap = true) {
    for (const Way& way : ways()) {
      // Where there is no map, pressMark would return without a mark, and there would be nothing
      // to arrive at.
      if (!hasMap && std::string_view(way.name) == "a mark of the map") continue;
      for (const auto& window : openWindows()) PanelManager::popView(window);
      begin();
      // Sets the main mission after the situation, so that the first way has its target, the
      // elder, each time. The windows are closed once more because the situation or the command
      // may have opened some.
      command(*this, "mission 100002");
      for (const auto& window : openWindows()) PanelManager::popView(window);
      // Without the wait a refusal of the way before could still be on the screen and pass for the
      // answer to this one.
      pass(3);  // the last tip goes
      way.go();
      EXPECT_TRUE(until([&] { return way.arrived() || isTold(); }, 90)) << way.name;
    }
  }

  // Written by pressMark and read by the condition of the map's mark; until then they hold no
  // goal.
  MapCell mark_;
  int markedMap_ = 0;
};

TEST_F(EveryJourney, FromAutomaticFighting) {
  // Moves first and starts the fighting afterwards, so the player is fighting on the field when he
  // sets out.
  follow([this] {
    moveTo(*this, 120001);
    Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  });
}

TEST_F(EveryJourney, FromAnIdleStage) {
  follow(
      [this] {
        command(*this, "stage 12");
        onServer().ask(m_auto_hang_fb_enter_tos{1});
        pass(3);
      },
      false);
}

TEST_F(EveryJourney, WithTheSiegesPanelInPlaceOfTheMissions) {
  // The siege is started once, while the move to its map is repeated for each way.
  command(*this, "start 57");
  follow([this] {
    moveTo(*this, 105310);
    // Makes sure that the other panel really is in place. Otherwise the ways would be tried in the
    // ordinary situation and prove nothing about this one.
    ASSERT_TRUE(isTrackerReplaced());
  });
}

TEST_F(EveryJourney, WithAPrisonerToEscort) {
  command(*this, "start 25");
  // The prisoner is taken over once, before the ways. Each of them then starts from the city with
  // the escort's panel still shown.
  talkTo(*this, kEscortNpc);
  press("开始押送");
  follow([this] {
    moveTo(*this, kCity, {80, 70});
    ASSERT_TRUE(isTrackerReplaced());
  });
}

}  // namespace
