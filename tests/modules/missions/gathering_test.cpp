/*
 * Checks gathering between the client's CollectMod and the practice server: mining that repeats,
 * the yield of a tired miner, a single herb, lost replies and a full bag. A test sends a request
 * through CollectMod, lets time pass, then compares the messages sent, the texts on the screen and
 * DataGlobal.collect_lock, which is held while a gathering is under way.
 */
#include "practice/missions/gathering.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/missions/mission/collect_mod.h"
#include "gamecore/proto/collect.h"
#include "gamecore/proto/mining_fb.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/target_choice.h"
#include "tests/modules/missions/missions_fixture.h"
#include "tests/support/game_test.h"

namespace missionTests {
namespace {

struct Gathering : InWorld {
  /// A herb beside my player.
  int plantHerb() {
    const MapCell me = ElementsManager::getMyPlayer().lastCell;
    const int id = practice::placeGatherable(*onServer().map, 51002014, {me.tx + 2, me.ty}).monsterid;
    // Gives the client time to learn of the new herb; the id returned is the one that send_Collect
    // takes.
    pass(1.5);
    return id;
  }
};

TEST_F(Gathering, MiningGoesOnUntilTheMinerWalksAway) {
  travelTo(*this, 900001, {17, 77});
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, true);
  ASSERT_TRUE(comesToSee("挖矿中..."));
  pass(10);
  EXPECT_EQ(practice::total(onServer(), practice::Deeds::gathered), 3);
  // Three yields from one request: the rounds follow each other without the client asking again.
  EXPECT_EQ(sent<m_collect_start_tos>().size(), 1u);
  EXPECT_EQ(sent<m_collect_stop_tos>().at(0).status, 3);
  EXPECT_FALSE(sees("恭喜你获得矿脉"));

  ElementsManager::getMyPlayer().runToPoint(10, 83);
  EXPECT_TRUE(until([] { return !DataGlobal.collect_lock; }, 6));
  EXPECT_FALSE(sees("挖矿中..."));
}

TEST_F(Gathering, ATiredMinerFindsIronOnly) {
  const auto oresAfter = [this](int secondsMined) {
    std::set<int> ores;
    for (int vein = 0; vein < 40; ++vein) {
      // Set anew for each vein, so that each draw starts from the same working time. Forty draws
      // make it all but certain that each of the four ores turns up.
      onServer().today<m_mining_fb_info_toc>().working_time = secondsMined;
      practice::Gathered end{.typeId = 900001001};
      practice::happen(onServer(), end);
      ores.insert(end.yield.at(0).id);
    }
    return ores;
  };
  EXPECT_EQ(oresAfter(0).size(), 4u);
  EXPECT_EQ(oresAfter(30000), std::set{5200041});
}

TEST_F(Gathering, AHerbIsGatheredOnce) {
  const int herb = plantHerb();
  CollectMod::send_Collect(herb);
  CollectMod::send_Collect(herb);
  // Stops halfway through the gathering, while the bar still shows its percentage.
  pass(1.55);
  EXPECT_EQ(sent<m_collect_start_tos>().size(), 1u);
  EXPECT_TRUE(sees("%"));
  EXPECT_TRUE(comesToSee("恭喜你获得灵草x1", 2));
  EXPECT_EQ(sent<m_collect_stop_tos>().at(0).status, 2);
  EXPECT_FALSE(DataGlobal.collect_lock);

  CollectMod::send_Collect(herb + 1000);
  pass(0.1);
  EXPECT_TRUE(sees("采集物没有刷新"));
}

TEST_F(Gathering, NoLockOutlivesALostReply) {
  const int herb = plantHerb();
  // The practice server stays mute, so the last thing the client hears is what the test says.
  // Whether that is nothing, a start or a stop, the lock must still be held at once and be gone
  // seven seconds later.
  silence();
  const std::function<void()> lastWords[] = {
      [] {},
      [this] { say(m_collect_start_toc{.countdown = 1000}); },
      [this] { say(m_collect_stop_toc{.status = 3}); },
      [this] {
        say(m_collect_start_toc{.countdown = 1000});
        PanelManager::clearView();  // takes the bar along, which then never reports
      },
  };
  for (const auto& say : lastWords) {
    CollectMod::send_Collect(herb);
    say();
    EXPECT_TRUE(DataGlobal.collect_lock);
    pass(7);
    EXPECT_FALSE(DataGlobal.collect_lock);
  }
}

TEST_F(Gathering, AFullBagAsksNothing) {
  const int herb = plantHerb();
  practice::giveItem(onServer(), 1011001, practice::freePlaces(onServer()));
  // The client has to hear of the filled bag first, as it refuses by itself without sending a
  // request.
  pass(0.5);
  CollectMod::send_Collect(herb);
  pass(0.1);
  EXPECT_TRUE(sees("背包已满，不能采集灵草！"));
  EXPECT_TRUE(sent<m_collect_start_tos>().empty());
}

}  // namespace
}  // namespace missionTests
