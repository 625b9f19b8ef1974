// Into a private map and out of it again: who may enter, and where he comes back to.
#include <gmock/gmock.h>

#include "gamecore/proto/activity.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/copy.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Moves one veteran player, who owns a single scroll, into private maps and out again, and checks
// who is refused and where each exit leads. A helper or a request starts a move, and
// client.enter() follows before the test reads where he has arrived. The ways back are compared by
// map id, also where one private map was entered from another.
constexpr int kCave = 900001, kScroll = 20000702, kFirstSection = 520001;

struct PrivateMaps : PracticeServer {
  Client client{server};
  Player& player = client.play({.veteran = true, .items = {{kScroll, 1}}});
};

TEST_F(PrivateMaps, NobodyIsTakenOutOfOneIntoAnother) {
  sendTo(player, openInstance(player, kCave, 60));
  client.enter();
  // Neither this throw nor the error that answers the client's own request may cost the scroll.
  // From::anywhere on the last line lifts the ban.
  EXPECT_THROW(openInstance(player, kCave), Refusal);
  client.ask<m_common_error_toc>(m_common_fb_enter_tos{kFirstSection});
  EXPECT_EQ(player.map->id, kCave);
  EXPECT_EQ(countInBag(player, kScroll), 1);
  EXPECT_NO_THROW(openInstance(player, kCave, 0, From::anywhere));
}

TEST_F(PrivateMaps, WhatIsEnteredFromTheFarmLeadsBackToIt) {
  client.send(m_auto_hang_fb_enter_tos{1});
  client.enter();
  const int farm = player.map->id;
  ASSERT_TRUE(player.map->isFarm);
  sendTo(player, openInstance(player, kCave, 60));
  client.enter();
  // Two legs lead back: cave to farm, then out of the farm. Entering the cave must not overwrite
  // where the farm itself leads.
  sendBack(player);
  client.enter();
  EXPECT_EQ(player.map->id, farm);
  sendBack(player);
  client.enter();
  EXPECT_FALSE(player.instance);
}

TEST_F(PrivateMaps, AnExitPressedWhenTheTimeIsUpLeadsNoFurther) {
  constexpr int elsewhere = 901001;
  sendTo(player, elsewhere);
  client.enter();
  // Asks to quit once while the way back is under way and once after it. The farm is an instance
  // too, so a second exit that was obeyed would lead out of it.
  const auto leavesTwice = [&] {
    sendTo(player, openInstance(player, kCave, 60));
    client.enter();
    sendBack(player);
    player.ask(m_common_fb_quit_tos{});
    client.enter();
    player.ask(m_activity_quit_tos{});
    return client.enter().pos.map_id;
  };
  EXPECT_EQ(leavesTwice(), elsewhere);
  client.send(m_auto_hang_fb_enter_tos{1});
  client.enter();
  const int farm = player.map->id;
  EXPECT_EQ(leavesTwice(), farm);
}

TEST_F(PrivateMaps, TheMinesExitLeadsToWhereThePlayerCameFrom) {
  constexpr int mine = 720001, secondFloor = 720002;
  const int home = player.role().pos.back_home_map_id;
  // With two cities, at least one is not his home, and walking between the floors must not replace
  // the city as the place to return to.
  for (const int city : {100001, 100002}) {
    sendTo(player, city, {60, 60});
    client.enter();
    for (const int floor : {mine, secondFloor, mine}) {
      client.ask<m_map_change_map_toc>(m_map_change_map_tos{.mapid = floor});
      client.enter();
    }
    player.role().fight.hp = 0;
    EXPECT_EQ(client.ask<m_map_change_map_toc>(m_common_fb_quit_tos{}).mapid, city) << "at home in " << home;
    client.enter();
    EXPECT_GT(player.role().fight.hp, 0);
  }
}

TEST_F(PrivateMaps, TheDeadPayNoGatekeeper) {
  constexpr int dragonCave = 790001, scroll = 1261321;
  giveItem(player, scroll, 1);
  player.role().fight.hp = 0;
  client.ask<m_common_error_toc>(m_copy_enter_tos{.map_id = dragonCave});
  EXPECT_EQ(countInBag(player, scroll), 1);
}

}  // namespace
}  // namespace practice
