// Into a private map and out of it again: who may enter, where he comes back to, and what an entry costs when
// the server loses the run.
#include <gmock/gmock.h>

#include "gamecore/proto/activity.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/copy.h"
#include "practice/commands.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

constexpr int kCave = 900001, kScroll = 20000702, kFirstSection = 520001;

struct PrivateMaps : PracticeServer {
  Client client{server};
  Player& player = client.play({.veteran = true, .items = {{kScroll, 1}}});
};

TEST_F(PrivateMaps, NobodyIsTakenOutOfOneIntoAnother) {
  sendTo(player, openInstance(player, kCave, 60));
  client.enter();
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

TEST_F(PrivateMaps, AnEntryComesBackWhenTheServerLosesItsRun) {
  const auto goOn = [](Client& client, int section) {
    client.send(m_common_fb_enter_tos{section});
    client.enter();
  };
  const struct {
    const char* name;
    std::function<void(Client&, Player&)> happens;
    bool comesBack;
  } cases[] = {
      {"at once", [](Client&, Player&) {}, true},
      {"in the second section",
       [&](Client& client, Player& player) {
         player.map->kill(player.map->monsters.front(), player, 0);
         goOn(client, kFirstSection + 1);
       },
       true},
      {"after it was left",
       [](Client& client, Player& player) {
         sendBack(player);
         client.enter();
       },
       false},
      {"after it was left, and entered again for nothing",
       [](Client& client, Player& player) {
         sendBack(player);
         client.enter();
         sendTo(player, openInstance(player, kFirstSection, 600));
         client.enter();
       },
       false},
      {"after the last section",
       [](Client&, Player& player) { did(player, Deeds::clearedInstance, 1, kFirstSection + 11); }, false},
  };
  std::string account = "runner";
  for (const auto& [name, happens, comesBack] : cases) {
    Client runner(server);
    Player& before = runner.play({.veteran = true, .items = {{kScroll, 1}}}, account += 'x');
    const double id = before.id();
    goOn(runner, kFirstSection);
    ASSERT_EQ(countInBag(before, kScroll), 0) << name;
    happens(runner, before);
    server.cutLines();
    server.poll(0.1);
    server.characters.save();

    Server next({.saveFile = saveFile, .now = server.now() + 10, .seed = 5});
    Client again(next);
    Player& after = again.resume(id, account);
    again.pass(2);
    EXPECT_EQ(countInBag(after, kScroll), comesBack) << name;
    EXPECT_EQ(copyProgress(after, kFirstSection).remain_times, comesBack) << name;
  }
}

TEST_F(PrivateMaps, WhoseFightForSurvivalTheServerLosesMayFightAgain) {
  constexpr std::int16_t lastSurvivor = 37;
  const double id = player.id();
  ASSERT_EQ(runCommand(server, "start 37 1200"), "");
  player.ask(m_activity_join_tos{lastSurvivor});
  client.enter();
  const int arena = player.map->id;
  for (int second = 0; second < 17; ++second) client.pass(1);
  server.cutLines();
  server.poll(0.1);
  server.characters.save();

  Server next({.saveFile = saveFile, .now = server.now() + 10, .seed = 5});
  Client again(next);
  Player& after = again.resume(id);
  again.pass(2);
  after.ask(m_activity_join_tos{lastSurvivor});
  again.enter();
  EXPECT_EQ(after.map->id, arena);
}

}  // namespace
}  // namespace practice
