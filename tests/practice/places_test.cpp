// Where players fight each other and what they win there, seen by one and by two of them.
#include <gmock/gmock.h>

#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_beast_temple.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/cross_expmission.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/new_boss.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/title.h"
#include "gamecore/proto/war_terminator.h"
#include "practice/activities/schedule.h"
#include "practice/collections/titles.h"
#include "practice/commands.h"
#include "practice/family/family.h"
#include "practice/pvp/island.h"
#include "practice/pvp/royal_siege.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// gtest builds this anew for each test. The order of the members matters: client is built on the
// server of the base class, and player comes out of client.play, so client has to stand first.
struct Places : PracticeServer {
  Client client{server};
  Player& player = client.play({.veteran = true});

  static std::int64_t purse(Player& of) {
    const p_role_attr& attr = of.role().attr;
    return std::int64_t{attr.gold} + attr.gold_bind;
  }
  // A change of map has two halves: the server sends the traveller off, and his client enters. So
  // who must be the client that plays traveller.
  void go(Client& who, Player& traveller, int map, MapCell cell = {}) {
    sendTo(traveller, map, cell);
    who.enter();
  }
  // ASSERT_TRUE leaves only this helper, not the test that called it: a refused command is
  // reported with its line, and the test goes on.
  void run(const std::string& line) { ASSERT_TRUE(server.command(line)) << line; }
};

TEST_F(Places, TwoTreasureBoxesADayAreFreeThoughAllWereOpenedFirst) {
  go(client, player, kIslandMap, kDigSpot);
  give(player, {item(kTreasureMapItem)});
  player.ask(m_copy_enter_tos{300003});
  client.enter();
  // Read before the first box is opened. Three openings and two fetches must leave the purse as it
  // was, and the third fetch must make it smaller: the price falls on the fetch, and opening in
  // advance uses up neither free one.
  const std::int64_t before = purse(player);
  for (const int box : {1, 2, 3}) player.ask(m_cross_box_room_open_tos{box});
  for (const int box : {1, 2}) player.ask(m_cross_box_room_fetch_tos{box});
  EXPECT_EQ(purse(player), before);
  player.ask(m_cross_box_room_fetch_tos{3});
  EXPECT_LT(purse(player), before);
}

TEST_F(Places, EveryTreasureMapNamesItsSpot) {
  give(player, {item(kTreasureMapItem, 2)});
  const auto map = std::ranges::find(bagOf(player).goods, kTreasureMapItem, &p_goods::typeid_);
  EXPECT_EQ(map->use_pos, (std::vector<int>{kIslandMap, kDigSpot.tx, kDigSpot.ty}));
}

TEST_F(Places, OnePlayersHuntsOpenTheTemplesAlsoOverMidnight) {
  run("clock 22:30");
  go(client, player, kIslandMap);
  // Clears the queue and then adds zero energy: the sum stays as it is, but the server reports it
  // anew, so get reads the state of this moment and not an older message.
  const auto status = [&] {
    client.pass(0.1);
    client.waiting.clear();
    addIslandEnergy(server, 0);
    return client.get<m_cross_beast_temple_task_info_toc>().status;
  };
  constexpr int filling = 2, open = 3, beforeTen = 1, atOnce = 2, plain = 1;
  give(player, {item(kTreasureMapItem, 20)});  // each hunt is finished at once for four
  // The status is read at the start of each round, so the fifth reading comes after four finished
  // hunts and still says filling; the fifth hunt opens the temples. Five hunts at four maps each
  // use up the 20.
  for (int hunt = 0; hunt < 5; ++hunt) {
    EXPECT_EQ(status(), filling);
    player.ask(m_cross_expmission_do_tos{.option = atOnce});
    player.ask(m_cross_expmission_fetch_tos{.option = plain});
  }
  EXPECT_EQ(status(), open);
  // From 22:30 two skipped hours lead to 00:30, where the temples are still open, and two more to
  // 02:30, where the new day's waiting state has taken over.
  run("skip 7200");
  client.pass(2);
  EXPECT_EQ(status(), open);
  run("skip 7200");
  client.pass(2);
  EXPECT_EQ(status(), beforeTen);
}

TEST_F(Places, NothingIsSoldThatCannotBeUsed) {
  std::int64_t before = purse(player);
  player.ask(m_activity_worship_star_tos{});
  EXPECT_EQ(purse(player), before) << "nobody can vote now";

  run("clock 21:00");
  run("date 2024-06-02");
  player.ask(m_mirror_race_match_tos{});
  client.pass(20);
  client.enter();
  run("clock 22:00");
  ASSERT_EQ(client.ask<m_mirror_race_info_toc>(m_mirror_race_info_tos{}).times, 5);
  before = purse(player);
  player.ask(m_mirror_race_buy_times_tos{});
  EXPECT_EQ(purse(player), before) << "the ladder has closed for the week";
}

TEST_F(Places, ABoughtEntryIsThereUntilItIsUsed) {
  constexpr int realms = 4, realm = 660001, daily = 12, bought = 2;
  // Each call moves on by one day before it reads, so the result is the new day's count: the daily
  // entries renewed, with what is left of the bought ones on top.
  const auto entries = [&] {
    run("skip 86400");
    client.waiting.clear();
    return client.get<m_new_boss_list_toc>().boss_list.at(0).can_enter;
  };
  player.ask(m_new_boss_buy_tos{realms, bought});
  EXPECT_EQ(entries(), daily + bought);
  // 13 visits use up the 12 of the day and one of the two bought, so the next day shows 12 + 1 =
  // 13. Going back to the island in each round makes the next change of map a new entry.
  for (int used = 0; used < daily + 1; ++used) {
    player.ask(m_map_change_map_tos{.mapid = realm});
    client.enter();
    go(client, player, kIslandMap);
  }
  EXPECT_EQ(entries(), daily + 1);
}

TEST_F(Places, TheFarmOfTheIdleStagesMayBeLeftForAnInstance) {
  constexpr int bossRoom = 620001;
  player.ask(m_auto_hang_fb_enter_tos{1});
  client.enter();
  ASSERT_TRUE(player.instance);
  player.ask(m_copy_enter_tos{bossRoom});
  EXPECT_EQ(client.enter().pos.map_id, bossRoom);
  player.ask(m_copy_enter_tos{bossRoom + 1});
  EXPECT_EQ(client.enter().pos.map_id, bossRoom);
}

TEST_F(Places, InspirationsAgainstTheTyrantServeOnHisMapAlone) {
  constexpr int tyrant = 66;
  run(fmt::format("start {} 600", tyrant));
  const auto strength = [&] { return player.role().fight.amplify; };
  const auto usual = strength();
  const auto join = [&] {
    player.ask(m_activity_join_tos{tyrant});
    client.enter();
  };
  join();
  player.ask(m_activity_boss_inspire_tos{.type = 1});
  EXPECT_GT(strength(), usual);
  go(client, player, 100002);
  EXPECT_EQ(strength(), usual);
  // No second inspiration is asked for here, so the strength must come back from the first one:
  // leaving the map takes the effect away, not the inspiration.
  join();
  EXPECT_GT(strength(), usual);
}

// Adds a second connection to the same server, under an account of its own. The base is built
// first, so player logs in before rival does.
struct TwoPlayers : Places {
  Client other{server};
  Player& rival = other.play({.veteran = true, .name = "顾清歌"}, "other");
};

/// Whoever comes later only looks in, until the palace has no defender any more.
TEST_F(TwoPlayers, ThePalaceIsHeldByWhoHasTakenItAMinuteBeforeTheEnd) {
  constexpr int palace = 105320;
  // Plays one siege and returns who holds the palace after it. Both are healed, because an earlier
  // siege may have left one of them hurt. The event comes at the very start, then the seconds pass
  // one by one. Three more after the stop let the result settle before it is read.
  const auto besiege = [&](int seconds, const std::function<void()>& happens) {
    run("start 57 600");
    go(client, player, palace);
    go(other, rival, palace);
    for (Player* one : {&player, &rival}) refreshAttributes(*one, {.heal = true});
    happens();
    for (int second = 0; second < seconds; ++second) client.pass(1);
    run("stop 57");
    client.pass(3);
    return castellanId(server);
  };
  // Whoever holds the palace before the first siege. The siege of 30 seconds falls short of the
  // minute and must not change that; the one of 61 passes it.
  const double nobody = castellanId(server);
  for (int family = 0; Player * one : {&player, &rival}) {
    // Both calls have to use the same family, so the index moves on in the second: player leads
    // family 0 and rival family 1.
    addMember(*one, allFamilies(server).at(family));
    makeLeader(server, allFamilies(server).at(family++), one->id());
  }
  const auto win = [&] { run("win-fight"); };
  EXPECT_EQ(besiege(30, win), nobody);
  EXPECT_EQ(besiege(61, win), player.id());
  EXPECT_EQ(besiege(2, [] {}), player.id()) << "rivals still stand, and haven't taken it from him";

  run("skip 86400");
  const auto gold = [](Player& one) { return one.role().attr.gold; };
  const auto before = gold(player), his = gold(rival);
  EXPECT_EQ(besiege(65,
                    [&] {
                      // The player wins and falls in the same moment, which leaves rival alone in
                      // the palace for the 65 seconds, more than the minute it takes.
                      run("win-fight");
                      setHealth(player, 0);
                    }),
            rival.id());
  EXPECT_GT(player.role().fight.hp, 0) << "nobody leaves the palace dead";
  EXPECT_GT(gold(player), before) << "the day's income that he hasn't fetched";
  rival.ask(m_activity_worship_siege_fetch_tos{});
  EXPECT_EQ(gold(rival), his) << "nobody gets it again";
}

TEST_F(TwoPlayers, WhoeverLeadsTheFamilyWhenTheSiegeEndsIsCastellan) {
  constexpr int palace = 105320, lordOfTheCity = 1019;
  Family& family = allFamilies(server).at(0);
  addMember(server.companion(), family);
  for (Player* one : {&player, &rival}) {
    addMember(*one, family);
    one->kept<m_title_get_titles_toc>().titles.clear();
  }
  // Sends nobody to the palace. With one second, too short to take it, the holding family keeps
  // it, and the leadership alone decides who becomes castellan.
  const auto castellanAfterSiege = [&](int seconds) {
    run("start 57 600");
    while (seconds-- > 0) client.pass(1);
    run("stop 57");
    client.pass(3);
    return castellanId(server);
  };
  const auto income = [&] {
    return other.ask<m_activity_worship_get_toc>(m_activity_worship_get_tos{}).siege_money;
  };
  run("start 57 600");
  go(client, player, palace);
  run("win-fight");
  EXPECT_EQ(castellanAfterSiege(61), player.id()) << "nobody plays the leader";
  EXPECT_EQ(income(), 0) << "his predecessor has had the day's";
  const double before = player.role().attr.gold;
  startActivity(server, 29, kHour);
  rival.ask(m_activity_worship_vote_tos{1});
  EXPECT_GT(income(), 0);
  player.ask(m_activity_worship_siege_fetch_tos{});
  EXPECT_EQ(player.role().attr.gold, before + income());

  makeLeader(server, family, rival.id());
  EXPECT_EQ(castellanAfterSiege(1), rival.id());
  EXPECT_TRUE(ownsTitle(rival, lordOfTheCity) && !ownsTitle(player, lordOfTheCity));

  other.link->close("he gives up the game");
  client.pass(1);
  // The connection is closed and a second passes before the account loses its characters. From
  // here on rival must not be used any more.
  server.characters.of("other").clear();
  EXPECT_EQ(castellanAfterSiege(1), player.id());
}

TEST_F(TwoPlayers, OnlyTheFamilyInThePalaceIsSeenAsItsFamily) {
  constexpr int palace = 105320;
  run("start 57 600");
  for (int family = 0; const auto& [who, one] : {std::pair{&client, &player}, {&other, &rival}}) {
    addMember(*one, allFamilies(server).at(family++));
    go(*who, *one, palace);
  }
  // Keeps the last word about each actor across both calls of look. The second check therefore
  // needs a new message about player: without one his entry would still be true. An actor who was
  // never mentioned reads as false.
  std::map<double, bool> seen;
  const auto look = [&] {
    client.waiting.clear();
    client.pass(2);
    for (const Client::Message& message : client.waiting)
      if (message.key == m_map_update_actor_mapinfo_role_toc::messageKey) {
        const auto looks = decode<m_map_update_actor_mapinfo_role_toc>(message.body);
        seen[looks.actor_id] = looks.role_info.is_king_family;
      }
  };
  run("win-fight");
  look();
  EXPECT_TRUE(seen[player.id()] && !seen[rival.id()]);
  setHealth(player, 0);
  look();
  EXPECT_TRUE(!seen[player.id()] && seen[rival.id()]);
}

TEST_F(TwoPlayers, ARaceRanksThemTogether) {
  constexpr std::int16_t nightBattle = 38, trial = 9;
  run(fmt::format("start {} 600", nightBattle));
  const auto join = [](Client& who, Player& racer, std::int16_t race) {
    racer.ask(m_activity_join_tos{race});
    who.enter();
    racer.map->kill(racer.map->monsters.front(), racer, 0);
  };
  join(client, player, nightBattle);
  client.pass(20);
  join(other, rival, nightBattle);
  player.map->kill(player.map->monsters.back(), player, 0);
  const auto score = [&](Client& who) {
    who.waiting.clear();
    return who.get<m_race_score_toc>();
  };
  EXPECT_LT(score(client).rank, score(other).rank);

  // One goes on to another race, and is paid for both.
  run(fmt::format("start {} 600", trial));
  join(client, player, trial);
  run(fmt::format("stop {}", nightBattle));
  const int race = found(gameconfig::activity[nightBattle]).actType2;
  const auto finalRanking = [&](Client& who) {
    std::vector<std::pair<std::string, int>> scores;
    for (const auto& entry : who.ask<m_race_rank2_toc>(m_race_rank2_tos{race}).list)
      scores.emplace_back(entry.role_name, entry.score);
    return scores;
  };
  EXPECT_EQ(finalRanking(client), finalRanking(other));
  // Two kills, one on joining and one after it, make 60 for player, so a kill counts 30. The
  // trial, where he kills once, ends at 30.
  EXPECT_THAT(finalRanking(other), testing::Contains(std::pair{player.name(), 60}));
  run(fmt::format("stop {}", trial));
  EXPECT_EQ(score(client).score, 30);
}

TEST_F(TwoPlayers, ATeamInTheForbiddenLandIsNamedAfterSomebodyInside) {
  for (Player* one : {&player, &rival}) ASSERT_EQ(runCommand(server, "family", one), "");
  player.ask(m_family_forbidden_fb_add_team_tos{});
  client.enter();
  rival.ask(m_family_forbidden_fb_fast_join_tos{});
  other.enter();
  player.ask(m_family_forbidden_fb_quit_tos{});
  client.enter();
  const auto teams =
      client.ask<m_family_forbidden_fb_team_list_toc>(m_family_forbidden_fb_team_list_tos{}).team_infos;
  ASSERT_EQ(teams.size(), 1u);
  EXPECT_EQ(teams[0].role_name, rival.name());
}

TEST_F(TwoPlayers, WhoeverSeeksATeamForTheForbiddenLandInTheSameMomentFindsTheOther) {
  for (Player* one : {&player, &rival}) ASSERT_EQ(runCommand(server, "family", one), "");
  // Both requests come before either client has entered. The second seeker must be led to the team
  // that the first has just opened, though nobody has arrived there yet.
  for (Player* one : {&player, &rival}) one->ask(m_family_forbidden_fb_fast_join_tos{});
  const auto listed = client.ask<m_family_forbidden_fb_team_list_toc>(m_family_forbidden_fb_team_list_tos{});
  EXPECT_TRUE(listed.team_infos.empty()) << "without a name";
  for (Client* one : {&client, &other}) one->enter();
  EXPECT_EQ(player.map, rival.map);
  for (Client* one : {&client, &other}) one->waiting.clear(), one->send(m_family_forbidden_fb_start_tos{});
  other.pass(0.1);
  EXPECT_EQ(std::ranges::count(other.waiting, m_common_error_toc::messageKey, &Client::Message::key), 0);
}

TEST_F(TwoPlayers, ATeamForTheForbiddenLandIsFullWithThoseWhoAreOnTheirWay) {
  // A deque, since its elements stay where they are while it grows at the end; friends keeps
  // pointers to the players of these clients.
  std::deque<Client> more;
  std::vector<Player*> friends{&player, &rival};
  for (const char* name : {"third", "fourth", "fifth"})
    friends.push_back(&more.emplace_back(server).play({.veteran = true, .name = name}, name));
  for (Player* one : friends) {
    ASSERT_EQ(runCommand(server, "family", one), "");
    one->ask(m_family_forbidden_fb_fast_join_tos{});
  }
  // Five have asked and none has entered yet. Four share the instance of the first, himself
  // included, so the fifth isn't in it.
  EXPECT_EQ(std::ranges::count(friends, player.instance, &Player::instance), 4);
}

TEST_F(TwoPlayers, TheLastSurvivorNeedNotWaitForSomebodyWithoutAConnection) {
  constexpr std::int16_t lastSurvivor = 37;
  run(fmt::format("start {} 1200", lastSurvivor));
  for (const auto& [who, fighter] : {std::pair{&client, &player}, {&other, &rival}}) {
    fighter->ask(m_activity_join_tos{lastSurvivor});
    who->enter();
  }
  const auto wait = [&](int seconds) {
    while (seconds-- > 0) client.pass(1);
  };
  wait(17);
  const auto isDecided = [&] {
    return std::ranges::count(client.waiting, m_war_terminator_result_toc::messageKey,
                              &Client::Message::key) > 0;
  };
  other.link->close("the line is lost");
  client.waiting.clear();
  // Counted from the loss of the line: 5 and 2 seconds make 7, still undecided; 6 more make 13,
  // decided.
  wait(5);
  ASSERT_EQ(runCommand(server, "win-fight", &player), "");
  wait(2);
  EXPECT_FALSE(isDecided()) << "he may come back";
  wait(6);
  EXPECT_TRUE(isDecided()) << "nobody else is left to fight";
  EXPECT_TRUE(client.get<m_war_terminator_result_toc>().win_result);
}

}  // namespace
}  // namespace practice
