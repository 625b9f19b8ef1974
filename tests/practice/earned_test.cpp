// What a character has earned reaches him, whatever comes between the victory and the claim.
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/letter.h"
#include "practice/family/family.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Gives characters rewards and things on the ground, then ends their stay in many ways and counts
// what they own. A reward waits under the name of its giver until it is claimed, or until the map,
// the day or the player's stay ends; it must then be in the bag or in a letter, once. The fixture
// can cut the line and come back with a new client, so tests keep the role's id and look the
// player up anew. Ownership is measured before and after, as a difference.
constexpr int kCave = 900001, kSword = 1011001;
constexpr const char* kPrize = "testPrize";

// Used for two separate records: the one that is kept counts the ended days and collects prizes,
// the one of today holds only the current day's.
struct EndedDays {
  int count = 0, prizesToday = 0;
};

const Answers prizeRules = {
    whenEarned(kPrize, [](Player& player, const Earned&) { ++player.kept<EndedDays>().prizesToday; }),
    whenDayEnds([](Player& player) {
      ++player.kept<EndedDays>().count;
      // Runs while today's record is still there and carries its prizes over to the kept one.
      player.kept<EndedDays>().prizesToday += player.today<EndedDays>().prizesToday;
    }),
};

struct EarnedRewards : PracticeServer {
  // Optional, so that comeBack can replace the connection within a test.
  std::optional<Client> client{std::in_place, server};
  std::string account = "tester";
  double id = 0;

  // Looked up at each call, because a player who logs in again may be another object. He has to be
  // online.
  Player& player() { return *server.online(id); }
  void cut() {
    server.cutLines();
    // Polls the server and not the client, whose line has just been cut.
    server.poll(0.1);
  }
  void comeBack() {
    client.emplace(server);
    client->resume(id, account);
  }
  /// In the bag and in letters, and the coins besides.
  std::pair<std::int64_t, double> owned() {
    std::int64_t swords = countInBag(player(), kSword);
    for (const auto& letter : client->ask<m_letter_get_toc>(m_letter_get_tos{}).letters)
      for (const p_goods& one :
           client->ask<m_letter_open_toc>(m_letter_open_tos{letter.id}).result.goods_list)
        swords += one.typeid_ == kSword;
    return {swords, player().role().attr.silver};
  }
};

TEST_F(EarnedRewards, ArriveHoweverTheirTimeEnds) {
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"claimed", [&] { collect(player(), kPrize); }},
      {"left alone until the map ends", [&] { client->pass(61); }},
      {"left behind", [&] { sendBack(player()); }},
      {"left alone over midnight", [&] { server.command("skip 86400"); }},
      {"the line is lost, and the map ends", [&] { cut(), server.poll(61); }},
      {"the line is lost, and the map is given up", [&] { cut(), server.poll(400); }},
      {"the player returns in time",
       [&] {
         cut(), comeBack();
         client->pass(2);
         // One announcement when it was earned and one on his return make 2.
         EXPECT_EQ(player().kept<EndedDays>().prizesToday, 2) << "it is announced again";
         collect(player(), kPrize);
       }},
  };
  // Seven endings with room and with a full bag make 14 rounds.
  for (const bool isFull : {false, true})
    for (const auto& [ending, happens] : endings) {
      SCOPED_TRACE(fmt::format("{}, {}", ending, isFull ? "with a full bag" : "with room"));
      client.emplace(server);
      // Each round gets an account of its own, testerx, then testerxx, so nothing is left over
      // from the round before.
      account += 'x';
      id = client->play({.silver = 0}, account).id();
      // As many places as there are goods leaves no free one, and the swords have to go into
      // letters.
      if (isFull) bagOf(player()).grid_number = static_cast<std::int16_t>(bagOf(player()).goods.size());
      const auto before = owned();
      // The map lasts 60 seconds, which the endings with 61 and 400 outlast.
      Map& map = openInstance(player(), kCave, 60);
      sendTo(player(), map);
      client->enter();
      earn(player(), {.by = kPrize, .reward = {item(kSword, 2), silver(500)}, .mapId = kCave});
      EXPECT_TRUE(waiting(player(), kPrize));
      happens();
      if (!server.online(id)) comeBack();
      client->pass(1);
      // The ending may have sent him to another map, which his client still has to enter.
      client->enter();
      client->pass(1);
      EXPECT_EQ(owned(), std::pair(before.first + 2, before.second + 500));
      EXPECT_FALSE(waiting(player(), kPrize));
      client->link->close("the next tester comes");
      client->pass(0.1);
    }
}

TEST_F(EarnedRewards, WhatLiesOnTheGroundIsHandedOutWhenTheMapEnds) {
  id = client->play({.silver = 0}).id();
  Map& map = openInstance(player(), kCave, 300);
  sendTo(player(), map);
  client->enter();
  const p_map_dropthing sword{.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {id}};
  const MapCell farAway = {5, 5};
  map.drop(sword, farAway);
  map.drop({.ismoney = 1, .money = 70, .owner_visible = true, .roles = {id}}, farAway);
  // Belongs to somebody else and must not be counted: of the three drops he gets one sword and 70
  // coins.
  map.drop({.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {id + 1}}, farAway);
  const auto before = owned();
  // One second before the end nothing may have been handed out yet.
  client->pass(299);
  EXPECT_EQ(owned(), before);
  cut();
  // 299 seconds, the 0.1 of the cut and these 2 go past the map's 300.
  server.poll(2);
  comeBack();
  EXPECT_EQ(owned(), std::pair(before.first + 1, before.second + 70));
}

TEST_F(EarnedRewards, WhatLiesOnTheFarmWaitsForWhoHasLostHisLine) {
  id = client->play({.veteran = true}).id();
  client->send(m_auto_hang_fb_enter_tos{1});
  client->enter();
  player().map->drop({.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {id}}, {5, 5});
  client->pass(1);
  cut();
  server.poll(10);
  comeBack();
  // The sword still lies on the farm after his ten seconds away, and hasn't been handed out.
  EXPECT_EQ(player().map->drops.size(), 1u);
}

TEST_F(EarnedRewards, WhatLiesOnAPublicMapComesAlongIfItCostsAnEntry) {
  id = client->play({.silver = 0}).id();
  const int home = player().map->id;
  Map& lair = server.map(kCave);
  // One visit: goes in, lets a sword drop, leaves in the given way and tells how many swords that
  // brought.
  const auto gained = [&](const std::function<void()>& leave) {
    sendTo(player(), kCave);
    client->enter();
    lair.drop({.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {id}}, {5, 5});
    const auto before = owned();
    leave();
    return owned().first - before.first;
  };
  const auto travel = [&] { sendTo(player(), home), client->enter(); };
  EXPECT_EQ(gained(travel), 0);
  // The free visit has left its sword behind, which would otherwise count in the next visit and
  // make it 2.
  lair.removeDrop(lair.drops.begin()->first);
  lair.costsEntry = true;
  EXPECT_EQ(gained(travel), 1);
  EXPECT_EQ(gained([&] { cut(), comeBack(); }), 1);
}

TEST_F(EarnedRewards, WhoLeavesTakesWhatOnlyHeCouldPickUp) {
  Client mate(server);
  const double other = mate.play({.name = "队友"}, "mate").id();
  id = client->play({.silver = 0}).id();
  Map& map = openInstance(player(), kCave, 300);
  sendTo(player(), map);
  client->enter();
  sendTo(*server.online(other), map);
  mate.enter();
  map.drop({.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {id}}, {5, 5});
  map.drop({.num = 1, .goodstypeid = kSword, .owner_visible = true, .roles = {other}}, {5, 5});
  const auto before = owned();
  sendBack(player());
  client->enter();
  EXPECT_EQ(owned(), std::pair(before.first + 1, before.second));
  // The mate's sword stays, since he is still on the map and can pick it up.
  EXPECT_EQ(map.drops.size(), 1u);
}

TEST_F(EarnedRewards, TheForbiddenLandPaysEveryMemberOfTheTeam) {
  Client second(server);
  Player &leader = client->play({.name = "队长", .level = 80}),
         &mate = second.play({.name = "队友", .level = 80}, "mate");
  // Both join the same family before they enter its land.
  for (Player* member : {&leader, &mate}) addMember(*member, allFamilies(server).front());
  client->ask<m_map_change_map_toc>(m_family_forbidden_fb_add_team_tos{});
  client->enter();
  second.ask<m_map_change_map_toc>(m_family_forbidden_fb_fast_join_tos{});
  second.enter();
  Map& land = *leader.map;
  // They have to share one map, not two with the same id.
  ASSERT_EQ(mate.map, &land);
  client->send(m_family_forbidden_fb_start_tos{});
  client->pass(0.1);
  for (int boss = 1; boss <= 2; ++boss) {
    // The next boss takes a while to appear; after 7 seconds exactly one must be alive.
    client->pass(7);
    ASSERT_EQ(land.monstersAlive(), 1);
    // Each kill is the leader's, so what the mate receives comes from being in the team.
    land.kill(*std::ranges::find(land.monsters, true, &Monster::alive), leader, 0);
  }
  const auto reward = *waiting(mate, "forbiddenLand");
  EXPECT_EQ(reward.reward.at(0).num, waiting(leader, "forbiddenLand")->reward.at(0).num);
  client->ask<m_family_forbidden_fb_reward_toc>(m_family_forbidden_fb_reward_tos{});
  EXPECT_TRUE(waiting(mate, "forbiddenLand")) << "one claim leaves the other's";
  // A rise in level may lower the experience, so the level weighs more: level 80 with 900 gives
  // 80e12 + 900, level 81 with 10 gives 81e12 + 10, which is still greater.
  const double before = mate.role().attr.exp + mate.level() * 1e12;
  second.ask<m_family_forbidden_fb_reward_toc>(m_family_forbidden_fb_reward_tos{});
  EXPECT_GT(mate.role().attr.exp + mate.level() * 1e12, before);
}

TEST_F(EarnedRewards, EveryDayEndsForEverybodyAlsoWhileTheServerSleeps) {
  Character& offline = server.createCharacter("tester");
  offline.today<EndedDays>().prizesToday = 3;
  // 259200 seconds are three days of 86400, so three ends of a day are due at once.
  server.command("skip 259200");
  server.poll(0.1);
  EXPECT_EQ(offline.kept<EndedDays>().count, 3);
  // The first of the three ends adds the 3 prizes, the other two find an empty day and add
  // nothing.
  EXPECT_EQ(offline.kept<EndedDays>().prizesToday, 3) << "the day's records last until its end";

  // Read before the server is destroyed, as offline refers to a character that goes with it.
  const double role = offline.role().base.role_id, now = server.now();
  server.~Server();
  // Builds the new server in the same place, so that the fixture's members still refer to a living
  // one. It starts two days later, and 3 ended days become 5.
  new (&server) Server({.saveFile = saveFile, .now = now + 2 * kDay});
  EXPECT_EQ(server.characters.find(role)->kept<EndedDays>().count, 5);
}

}  // namespace
}  // namespace practice
