/*
 * Follows a family flag through being held, captured and touched, with my player at (50, 101) and
 * the flag two cells away. The fixture keeps one record that tests alter and send again, as the
 * server would. A capture sets the global collect_lock, and each way a capture can end here has to
 * release it.
 */
#include "gamecore/scene/elements/flags.h"

#include "gamecore/scene/scene_events.h"
#include "tests/scene/map_scene.h"

namespace {

using namespace ElementsManager;

class FlagsTest : public MapScene {
 protected:
  FlagsTest() {
    enter(home, 50, 101);
    mainRole.family_id = 1;
    GameGlobal.serverTime = 1000;
    record = {.id = 9, .typeid_ = 30000700, .state = 2, .pos = at(52, 101)};
    record.owner = {.family_id = 2, .family_name = "Dragon", .server_name = "S9"};
  }
  void capturing(ElementId who) {
    // The server's time is 1000, so five seconds remain of a capture that takes ten.
    record.collector.role_id = static_cast<double>(who);
    record.finish_time = 1005;  // half of the time is over
    say(m_map_update_actor_mapinfo_flag_toc{9, record});
  }
  std::size_t touches() {
    pass(0.5);
    // Empties the log of requests, so that only those caused by this tap are counted.
    sent();
    player::tap(flag().convertToWorldSpace({0, 40}));
    return asked<m_map_flag_touch_tos>().size();
  }
  static Flags& flag() { return *alreadyHave<Flags>(9); }

  p_map_flag record;
};

TEST_F(FlagsTest, SaysWhoHoldsIt) {
  add(make<Flags>(record));
  EXPECT_TRUE(player::sees("所属行会：[S9]Dragon"));
  // The owner is still in the record; the state alone decides that nobody holds the flag.
  record.state = 1;
  flag().updateData(record);
  EXPECT_TRUE(player::sees("暂无所属行会"));
}

TEST_F(FlagsTest, ACaptureKeepsOthersFromGatheringHoweverItEnds) {
  add(make<Flags>(record));
  add(make<Player>(role(5, 52, 102)));
  capturing(6);
  EXPECT_FALSE(DataGlobal.collect_lock) << "nobody is there to be seen";
  capturing(5);
  EXPECT_TRUE(DataGlobal.collect_lock);
  EXPECT_TRUE(player::sees("50%"));
  // 5 + 2.5 of ten seconds make 75%; three seconds more go past the end.
  pass(2.6);
  EXPECT_TRUE(player::sees("75%"));
  pass(3);
  EXPECT_FALSE(DataGlobal.collect_lock) << "it is done";
  capturing(5);
  say(m_map_quit_toc{5});
  EXPECT_FALSE(DataGlobal.collect_lock) << "the capturer has left";
  capturing(me);
  say(m_map_flag_quit_toc{9});
  EXPECT_FALSE(DataGlobal.collect_lock) << "the flag has gone";
}

TEST_F(FlagsTest, IsTakenFromOthersByATouch) {
  add(make<Flags>(record));
  EXPECT_EQ(touches(), 1);
  capturing(5);
  EXPECT_EQ(touches(), 0) << "somebody is at it";
  // Clears the capturer first, so that the family is the only reason left to refuse the touch.
  record.collector = {};
  record.owner.family_id = 1;
  flag().updateData(record);
  EXPECT_EQ(touches(), 0) << "ours";
  EXPECT_FALSE(getMyPlayer().isWalkOrRun()) << "and the touch does not reach the ground";
  record.owner.family_id = 2;
  // Seven cells away is too far to touch: the tap sends my player walking, and the request follows
  // when he gets there.
  record.pos = at(57, 101);
  flag().updateData(record);
  EXPECT_EQ(touches(), 0);
  pass(3);
  EXPECT_EQ(asked<m_map_flag_touch_tos>().size(), 1) << "on arrival";
}

}  // namespace
