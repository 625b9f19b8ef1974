// What once froze the map, filled the memory or left my player in a wrong state.
#include <malloc.h>

#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/system.h"
#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class MapFaults : public MapScene {};

TEST_F(MapFaults, ARoleWithEndlessBuffsKeepsTheFirstOnes) {
  enter(home, 50, 101);
  auto record = role(5, 52, 101);
  // The ids run from 1,000,001 to 1,065,535, so the two looked up below are the first and the last
  // of the list.
  for (int id = 1; id <= 65'535; ++id) record.state_buffs.push_back({.buff_id = 1'000'000 + id});
  const Player& other = *add(make<Player>(record));
  EXPECT_TRUE(other.buffs.hasId(1'000'001));
  EXPECT_FALSE(other.buffs.hasId(1'065'535));
  // The list kept in the role's own data is cut as well, not just the buffs in effect.
  EXPECT_EQ(other.mdata.state_buffs.size(), FigureBuffs::most);
}

TEST_F(MapFaults, ABurstOfEntriesHoldsTheMemoryOfOne) {
  say(arrival(home, 50, 101));
  pass(1.5);
  // Bytes in use on the heap plus those in blocks mapped on their own; large allocations would be
  // missed without the second number.
  const auto used = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd); };
  const double before = used();
  // No pass() in between, so no frame can work anything off during the burst. The limit comes to
  // 80 kB an entry.
  for (int i = 0; i < 100; ++i) say(arrival(home, 50, 101));
  EXPECT_LT(used() - before, 8e6);
}

TEST_F(MapFaults, AServerTimeThatIsNoneIsIgnored) {
  // A good time first, 1.7e12 ms or 1,700,000,000 s. The three that follow must leave it standing.
  say(m_system_heartbeat_toc{.time = 1, .server_time = 1.7e12});
  for (const double time : {double{NAN}, 1e300, -5.0})
    say(m_system_heartbeat_toc{.time = 1, .server_time = time});
  EXPECT_EQ(GameGlobal.serverTime, 1'700'000'000);
}

TEST_F(MapFaults, MyOwnBuffsStateAndFacingFollowTheServer) {
  MyPlayer& player = enter(home, 50, 101);
  mainRole.buffs = {{.buff_id = 1}, {.buff_id = 2}};
  say(m_map_actor_change_toc{.actor_type = TYPE_PLAYER, .actor_id = me, .del_buffs = {1}});
  ASSERT_EQ(myRole.buffs.size(), 1u);
  EXPECT_EQ(myRole.buffs[0].buff_id, 2);

  // The 2 is taken; 200 is no direction and must not replace it.
  for (const std::uint8_t dir : {2, 200}) say(m_map_actor_update_role_dir_toc{me, dir});
  EXPECT_EQ(player.dir, 2);
  say(m_map_actor_update_role_state_toc{me, 1});
  EXPECT_TRUE(player.isDead);
}

TEST_F(MapFaults, AStunOnTheWayIsNoArrival) {
  MyPlayer& player = enter(home, 50, 101);
  bool arrived = false;
  player.runToPoint(60, 101, {.considerEnd = true, .callBack = [&] { arrived = true; }});
  // Short enough that the ten cells are not yet walked when the buff comes. The callback must then
  // stay silent, even after three more seconds.
  pass(0.4);
  player.buffs.addNewBuff({.buff_id = 1, .buff_type = 214});
  pass(3);
  EXPECT_FALSE(arrived || player.isWalkOrRun());
}

// Both entries use cell (40, 90), so an answer remembered from the first map would fail on the
// second.
TEST_F(MapFaults, TheSafeAreaIsThatOfTheNewMapAtTheSameCell) {
  EXPECT_TRUE(enter(home, 40, 90).safearea());
  EXPECT_FALSE(enter(900001, 40, 90).safearea());
}

}  // namespace
