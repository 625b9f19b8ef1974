// Two players on one practice server.
#include <gmock/gmock.h>

#include <optional>
#include <ranges>

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/daily_mission.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/provisional/commerce.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/proto/stall.h"
#include "gamecore/proto/system.h"
#include "gamecore/proto/team.h"
#include "gamecore/proto/team_boss.h"
#include "gamecore/proto/title.h"
#include "practice/bosses/boss_rolls.h"
#include "practice/buffs.h"
#include "practice/characters/revival.h"
#include "practice/collections/titles.h"
#include "practice/commands.h"
#include "practice/fight.h"
#include "practice/items/loot.h"
#include "practice/pvp/pk.h"
#include "practice/pvp/trio_match.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/lasting.h"
#include "practice/skills/skill.h"
#include "practice/skills/targets.h"
#include "practice/social/friends.h"
#include "practice/social/teams.h"
#include "practice/travel.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::Not;

// Plays two people, sometimes three, against one server and checks what the acts of one do to the
// other. Both are sent to the same cell of an open field and load the map before a test begins.
// Tests send requests through a client or straight through a player, let time pass, and then read
// either the server's state or the messages that reached the other client. Where a line is cut and
// the player is needed afterwards, his id or his character is kept beforehand.
struct Meeting : PracticeServer {
  static constexpr int camp = 120001, field = 28;  // outside its safe area

  Client client{server}, other{server};
  Player& player = client.play({.veteran = true});
  Player& friendly = other.play({.veteran = true, .name = "顾清歌"}, "other");

  Meeting() {
    for (Client* one : {&client, &other}) {
      sendTo(one == &client ? player : friendly, camp, {field, field});
      one->enter();
    }
  }
};

TEST_F(Meeting, TheyArriveBesideEachOther) {
  // Both were sent to the same cell, so the server has to move the second aside.
  EXPECT_NE(cellOf(player.role().pos.pos), cellOf(friendly.role().pos.pos));
}

// One player sets out on a path of three cells and finishes the first step. The other then loads
// the map anew and must be told only of the way that still lies ahead.
TEST_F(Meeting, WhoArrivesSeesTheOthersWalkOn) {
  const p_pos from = player.role().pos.pos;
  const auto cell = [&](int step) { return static_cast<std::uint8_t>(from.tx + step); };
  // The cells are opened by hand, so the walk doesn't depend on the ground.
  for (int step = 1; step <= 3; ++step) player.map->ways.setWalkable(cell(step), from.ty, true);
  // The path is a flat row of x and y pairs. From x 28 it names 29, 30 and 31, and after the step
  // to 29 the newcomer should see 30 and 31.
  client.send(m_move_walk_path_tos{
      .tx = cell(3), .ty = from.ty, .walk_path = {cell(1), from.ty, cell(2), from.ty, cell(3), from.ty}});
  client.send(m_move_walk_tos{{cell(1), from.ty, 2}});
  client.pass(0.1);
  const auto seen = [&] {
    const auto roles = other.enter().roles;
    return std::ranges::find(roles, player.id(), &p_map_role::role_id)->last_walk_path;
  };
  EXPECT_THAT(seen(), ElementsAre(cell(2), from.ty, cell(3), from.ty));
  // A jump ends the walk, so nothing of the path may be left for a newcomer.
  jumpTo(player, {field, field});
  EXPECT_THAT(seen(), IsEmpty());
}

// The change is made after both have locked their offers and before either confirms, which is the
// moment when a trade could deliver something else than was seen. The result is how many swords
// the other holds in the end.
TEST_F(Meeting, ATradeIsOfWhatBothHaveSeenOrNothing) {
  constexpr int sword = 1011007, ore = 5200044;
  const auto trade = [&](const std::function<void(p_goods & sword, p_goods & ore)>& change) {
    const int offered = found(putInBag(player, newItem(player, sword, 1))).id;
    // The luck makes this sword different from a plain one, so altering it is a change that the
    // trade can notice.
    inBag(player, offered)->luck = 9;
    const int paid = found(putInBag(friendly, newItem(friendly, ore, 5))).id;
    player.ask(m_exchange_request_tos{friendly.id()});
    friendly.ask(m_exchange_agree_tos{player.id()});
    player.ask(m_exchange_put_tos{offered});
    friendly.ask(m_exchange_put_tos{paid});
    for (Player* one : {&player, &friendly}) one->ask(m_exchange_lock_tos{.type = 1});
    change(*inBag(player, offered), *inBag(friendly, paid));
    for (Player* one : {&player, &friendly}) one->ask(m_exchange_confirm_tos{});
    // Ends a trade that the confirmations didn't complete, so that the next one starts afresh.
    for (Player* one : {&player, &friendly}) one->ask(m_exchange_cancel_tos{});
    return countInBag(friendly, sword);
  };
  EXPECT_EQ(trade([](auto&, auto&) {}), 1);
  // The count stays at 1 because this second trade is refused; the one sword is from the first.
  EXPECT_EQ(trade([](p_goods& one, auto&) { one.luck = 0; }), 1) << "its luck went to another sword";
  // The stack grows beyond what was offered, so paying leaves a remainder in its slot. As every
  // other slot is filled, the sword would have nowhere to go.
  EXPECT_EQ(trade([&](auto&, p_goods& stack) {
              ++stack.num;
              while (putInBag(friendly, newItem(friendly, sword + 1, 1))) {
              }
            }),
            1)
      << "the rest of the stack keeps its place in a full bag";
  // Three swords were put into the bag and one was traded, so two must remain: a refused trade
  // loses nothing.
  EXPECT_EQ(countInBag(player, sword), 2);
}

TEST_F(Meeting, WhoGoesAwayNoLongerInvitesToTrade) {
  const auto answer = [&] { return other.ask<m_exchange_agree_toc>(m_exchange_agree_tos{player.id()}); };
  player.ask(m_exchange_request_tos{friendly.id()});
  EXPECT_TRUE(answer().succ);
  // The first request was accepted and opened a trade, which has to be closed before a new
  // invitation.
  player.ask(m_exchange_cancel_tos{});
  player.ask(m_exchange_request_tos{friendly.id()});
  // Leaving for another map makes the open invitation lapse, and the late answer is told that the
  // trade has expired.
  sendTo(player, 100001);
  client.enter();
  EXPECT_EQ(answer().reason, "交易已过期");
}

TEST_F(Meeting, APkModeSparesFriendsAndAKillColoursTheName) {
  enum { peace, everybody, otherTeams };
  // The victim is healed to the full before the blow, and any loss within the next second counts
  // as a strike.
  const auto mayStrike = [&](int mode) {
    player.role().base.pk_mode = static_cast<std::uint8_t>(mode);
    client.waiting.clear();
    const int before = friendly.role().fight.hp = friendly.role().fight.max_hp;
    client.send(m_fight_attack_tos{.skillid = 101, .dest_id = friendly.id(), .dest_type = kPlayer});
    client.pass(1);
    return friendly.role().fight.hp < before;
  };
  // Both stand on one cell, so a blow that does nothing was forbidden and not merely out of reach.
  player.role().pos.pos = friendly.role().pos.pos;
  EXPECT_FALSE(mayStrike(peace));
  EXPECT_TRUE(mayStrike(otherTeams));
  joinTeam(player, friendly);
  // The same mode that allowed the blow a moment ago now spares him, and only the team has
  // changed.
  EXPECT_FALSE(mayStrike(otherTeams));
  EXPECT_TRUE(mayStrike(everybody));

  EXPECT_EQ(player.role().base.pk_points, 0);
  countPlayerKill(player, friendly);
  const int points = player.role().base.pk_points;
  EXPECT_GT(points, 0);
  // With 200 points the victim is a murderer, and killing him must cost the other nothing.
  player.role().base.pk_points = 200;
  countPlayerKill(friendly, player);
  EXPECT_EQ(friendly.role().base.pk_points, 0) << "a murderer is fair game";
}

TEST_F(Meeting, AMonsterThatHasThePlayersNumberCanBeStruck) {
  // Monsters and players are numbered separately, so a monster can carry the player's own number.
  // The kind of target in the request has to tell them apart, or he would aim at himself.
  Monster& monster = *player.map->monster(player.id());
  monster.info.pos = player.role().pos.pos;
  const double before = monster.info.hp;
  player.ask(m_fight_attack_tos{.skillid = 101, .dest_id = player.id(), .dest_type = kMonster});
  EXPECT_LT(monster.info.hp, before);
}

TEST_F(Meeting, ABlowAtAStrangersPetIsRefusedForGood) {
  constexpr int summon = 302, isProtected = 19412;
  // The skill is granted directly, so the summons doesn't depend on what a veteran has learned.
  setSkill(friendly, summon, 1);
  client.waiting.clear();
  const p_pos& place = friendly.role().pos.pos;
  other.send(m_fight_attack_tos{.skillid = summon, .tx = place.tx, .ty = place.ty});
  p_map_monster pet;
  // Other monsters may be announced first, so messages are read until one names the friend as
  // master. The limit of twenty ends the search if the pet never comes.
  for (int seen = 0; seen < 20 && pet.roleid != friendly.id(); ++seen)
    pet = client.get<m_monster_enter_toc>().monsters.at(0);
  // With everybody as a permitted target, the refusal can't be blamed on a peaceful mode.
  player.role().base.pk_mode = 1;
  client.pass(1);  // it has joined its master
  player.role().pos.pos = friendly.role().pos.pos;
  const m_fight_attack_tos blow{
      .skillid = 101, .dest_id = static_cast<double>(pet.monsterid), .dest_type = kMonster};
  EXPECT_EQ(client.ask<m_fight_error_toc>(blow).reason_code, isProtected);
}

TEST_F(Meeting, AMapThatForcesPeaceSparesEverybody) {
  constexpr int everybody = 1, temple = 520001;
  player.role().base.pk_mode = everybody;
  // A result of 0 means that nothing protects the target. This shows that the mode alone would
  // allow the blow, so the later refusal comes from the map.
  EXPECT_EQ(whySpared(player, friendly), 0);
  // Both must enter this very instance: each being sent to the temple by number might not bring
  // them together.
  Map& map = openInstance(player, temple);
  for (Client* one : {&client, &other}) {
    sendTo(one == &client ? player : friendly, map);
    one->enter();
  }
  EXPECT_NE(whySpared(player, friendly), 0);
}

TEST_F(Meeting, WhoRefusesInvitationsGetsNone) {
  // The second setting takes the number after the first, 17.
  enum { familyInvitations = 16, friendRequests };
  const auto befriends = [&] {
    // The friendship is forgotten before each try, so the second request isn't turned down for
    // being a repetition.
    relationsOf(player, kFriends).clear();
    other.waiting.clear();
    client.ask<m_friend_add_toc>(m_friend_add_tos{kFriends, {friendly.id()}});
    // The answer to the sender doesn't show whether the other was notified, so his own messages
    // are collected and searched.
    other.pass(0.1);
    return std::ranges::count(other.waiting, m_friend_notify_req_toc::messageKey, &Client::Message::key) > 0;
  };
  EXPECT_TRUE(befriends());
  other.ask<m_system_config_change_toc>(
      m_system_config_change_tos{{{familyInvitations, 1}, {friendRequests, 1}}});
  EXPECT_FALSE(befriends());

  ASSERT_EQ(runCommand(server, "family 2", &player), "");
  // He has to be without a family, or the refusal might have that reason instead of his setting.
  friendly.role().base.family_id = 0;
  client.waiting.clear();
  EXPECT_EQ(client.ask<m_common_error_toc>(m_family_invite_tos{friendly.id()}).error_str, "对方拒绝帮会邀请");
}

// The same kill is played alone, in a team, and with a mate whose line breaks after he has struck.
// Experience and the count of kills are shared in a team, while what falls stays out of the mate's
// sight.
TEST_F(Meeting, ATeamSharesTheExperienceAndTheKillButNotTheDrops) {
  // The callback runs between the monster's appearance and its death, which lets a case add blows
  // or departures in between.
  const auto kill = [&](const std::function<void(Monster&)>& happens = [](Monster&) {}) {
    Map& map = *player.map;
    Monster& monster = *map.spawn(map.monsters.front().info.typeid_, {field, field}, false);
    map.drops.clear();
    happens(monster);
    monster.info.hp = 0;
    killIfSpent(map, monster, player, 0);
    // One drop is added by hand, so there is something to see even when the monster leaves
    // nothing.
    dropFor(map, player, {.num = 1, .goodstypeid = 24000101}, {field, field});
  };
  const double before = friendly.role().attr.exp;
  kill();
  EXPECT_EQ(friendly.role().attr.exp, before);
  EXPECT_TRUE(player.map->dropsInSight(friendly).empty());
  joinTeam(player, friendly);
  kill();
  EXPECT_GT(friendly.role().attr.exp, before);
  // The player has one kill alone and one in the team, the friend only the shared one.
  EXPECT_EQ(total(friendly, Deeds::killed), total(player, Deeds::killed) - 1);
  EXPECT_TRUE(player.map->dropsInSight(friendly).empty());
  EXPECT_FALSE(player.map->dropsInSight(player).empty());

  // Holding the character keeps his record readable after he has gone offline.
  const std::shared_ptr<Character> absent = friendly.character;
  const auto shared = total(friendly, Deeds::killed);
  kill([&](Monster& monster) {
    // A blow of 1 is enough to count him among those who fought, and it has to land before his
    // line closes.
    wound(monster, friendly, 1, 0);
    other.link->close("he loses his line");
    client.pass(1);
  });
  EXPECT_EQ(total(*absent, Deeds::killed), shared + 1);
}

// The boss dies while the returning player has chosen his role but not yet entered the map. His
// share could then be lost, or be credited both to the absent and to the returning player.
TEST_F(Meeting, WhoComesBackWhileTheBossFallsSharesItOnce) {
  constexpr int bounty = 3200003, reached = 3;
  // A moment passes before the team is formed, so that the arrivals are settled.
  client.pass(1);
  joinTeam(player, friendly);
  // The bounty is accepted before the fight, because the kill has to count for it.
  friendly.ask(m_daily_mission_do_tos{.id = bounty});
  const double role = friendly.id();
  Monster& mutant = *player.map->spawn(gameconfig::varyBossVO.begin()->boss_id, {field, field}, false);
  const int kind = mutant.info.typeid_;
  wound(mutant, friendly, 1, 0);
  other.link->close("he loses his line");
  client.pass(1);
  // A second client logs in to the same account. It stops short of entering, so that the boss
  // falls in just that gap.
  Client again{server};
  again.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "other"});
  again.ask<m_role_chose_toc>(m_role_chose_tos{.roleid = role});
  mutant.info.hp = 0;
  killIfSpent(*player.map, mutant, player, 0);
  again.enter();
  // Exactly one: 0 would mean a lost share, 2 a double one.
  EXPECT_EQ(total(*server.online(role), Deeds::killed, kind), 1);
  const auto missions = again.ask<m_daily_mission_list_toc>(m_daily_mission_list_tos{}).list;
  EXPECT_EQ(std::ranges::find(missions, bounty, &p_daily_mission::id)->status, reached);
}

// The stall is looked at while the seller is there, after he has left, and once both lines are
// closed. His goods outlast his own departure, but not that of the last player.
TEST_F(Meeting, AStrangerLeavesTheMarketToFriendsForAWhile) {
  // The id is noted now, since the seller will be offline when his stall is visited.
  const double seller = player.id();
  const p_goods stone = found(putInBag(player, newItem(player, 23500603, 7)));
  player.ask(m_stall_add_goods_tos{.num = 7, .price = 3500, .goods_id = stone.id});
  const auto seenBy = [seller](Client& one) {
    return one.ask<m_stall_visit_toc>(m_stall_visit_tos{seller}).goods_list.size();
  };
  client.pass(5 * kMinute);
  EXPECT_EQ(seenBy(other), 1u);
  client.link->close("he leaves it to his friend");
  other.pass(2);
  EXPECT_EQ(seenBy(other), 1u);
  other.link->close("who doesn't want it");
  other.pass(2);
  Client again{server};
  again.resume(seller);
  // The seller himself finds his stall empty when he comes back.
  EXPECT_EQ(seenBy(again), 0u);
}

// Three players and a companion form a team, and every order of losing and regaining the lines is
// tried. After each step the leader must be the first of the three, in the order of joining, who
// is online.
TEST_F(Meeting, OfATeamWhosePlayersLoseTheirLinesTheFirstWhoIsThereLeads) {
  constexpr std::array accounts{"tester", "other", "last"};
  Client last{server};
  Player& third = last.play({.name = "沈长歌"}, accounts[2]);
  for (Player* mate : {&server.companion(), &friendly, &third}) joinTeam(player, *mate);
  const std::array roles{player.id(), friendly.id(), third.id()};
  // Clients are replaced whenever a player returns, and an optional allows that without moving
  // them.
  std::array<std::optional<Client>, 3> lines;
  const auto expectTheFirstToLead = [&] {
    const auto first = std::ranges::find_if(roles, [&](double role) { return server.online(role); });
    // With all three offline there is no player through whom the team could be read.
    if (first == roles.end()) return;
    EXPECT_EQ(teamOf(*server.online(*first)).front()->id(), *first);
  };
  const auto comeBack = [&](std::size_t who) {
    // Building the new client destroys the old one first, so a player never has two of these at
    // once.
    lines[who].emplace(server).resume(roles[who], accounts[who]);
    expectTheFirstToLead();
  };
  // Everybody changes to the replaceable lines before the trials, since the loop closes only
  // those.
  for (const std::size_t who : {0, 1, 2}) comeBack(who);
  // The permutations start from the sorted order, otherwise some would be left out. Six orders,
  // each with the return in the same and in the reverse order, make twelve rounds.
  std::array<std::size_t, 3> order{0, 1, 2};
  do {
    for (const bool backwards : {false, true}) {
      for (const std::size_t who : order) {
        lines[who]->link->close("the line is lost");
        lines[who]->pass(0.1);
        expectTheFirstToLead();
      }
      if (backwards)
        std::ranges::for_each(order | std::views::reverse, comeBack);
      else
        std::ranges::for_each(order, comeBack);
    }
  } while (std::ranges::next_permutation(order).found);
  // The companion still belongs to the team, and nobody was dropped or entered twice in all the
  // rounds.
  EXPECT_EQ(teamOf(*server.online(roles[0])).size(), 4u);
}

TEST_F(Meeting, WhoeverEntersTheHuntInTheSameMomentHuntsWithHisMate) {
  joinTeam(player, friendly);
  for (Player* one : {&player, &friendly}) one->ask(m_family_zhumo_mission_tos{});
  // Both ask before either client has loaded the new map. The second must join the first's
  // instance although he isn't there yet.
  for (Player* one : {&player, &friendly}) one->ask(m_family_zhumo_enter_tos{});
  for (Client* one : {&client, &other}) one->enter();
  EXPECT_EQ(player.map, friendly.map);
}

TEST_F(Meeting, ATeamReadsTheStrengthThatAMemberHasNow) {
  joinTeam(player, friendly);
  client.pass(0.1);
  // Updates from joining are thrown away, so the next one comes from the change below.
  client.waiting.clear();
  // Without heroes his total power changes, and the refresh has to pass the new value on to his
  // team.
  friendly.kept<Heroes>().list.clear();
  refreshAttributes(friendly);
  EXPECT_EQ(client.get<m_team_member_update_toc>().team_role.combat_power, totalPower(friendly));
}

/// The other is asked again at his next login, and thrown for when the time is over.
TEST_F(Meeting, WhoFoughtABossThrowsTheDiceAndTheHighestThrowGetsIt) {
  constexpr int stone = 1110041, rounds = 20;
  const double id = friendly.id();
  // The stones owned beforehand are noted, because only the increase shows who won.
  int mine = countInBag(player, stone), his = countInBag(friendly, stone);
  // A sum of both bags makes the count of prizes independent of who wins a round.
  const int before = mine + his;
  for (int round = 0; round < rounds; ++round) {
    startRoll(player, fmt::format("{}", stone), {player.id(), id});
    sendTo(player, camp + 1);  // he throws among strangers
    const auto open = client.get<m_team_boss_roll_info_toc>();
    ASSERT_EQ(open.roll_info.size(), 1u);
    client.enter();
    client.ask<m_team_boss_roll_finish_toc>(m_team_boss_roll_tos{open.roll_info[0].id, 1});
    // One throw doesn't decide the round. Until the other has thrown or time is up, only the
    // prizes of earlier rounds may be in the bags.
    EXPECT_EQ(countInBag(player, stone) + countInBag(*server.online(id), stone), before + round);
    if (round == 0) {
      other.link->close("he leaves");
      other.pass(1);
      // The client is a member of the fixture and is rebuilt in its own place, so the later uses
      // of the name reach the new login. The destructor must run before the storage is used again.
      other.~Client();
      new (&other) Client(server);
      other.resume(id, "other");
    }
    // He must be offered the same roll, in the first round also after his new login.
    const auto again = other.get<m_team_boss_roll_info_toc>();
    EXPECT_EQ(again.roll_info.at(0).id, open.roll_info[0].id);
    // He never answers, so the waiting time runs out and the server throws for him.
    client.pass(2 * kMinute);
    sendTo(player, camp, {field, field});
    client.enter();
  }
  Player& returned = *server.online(id);
  EXPECT_EQ(countInBag(player, stone) + countInBag(returned, stone), before + rounds);
  // Both have to win at least once. With even chances, one of them would go without in all twenty
  // rounds about once in half a million runs.
  EXPECT_GT(countInBag(player, stone), mine);
  EXPECT_GT(countInBag(returned, stone), his);
}

// Puts both players into the mine and lets the first send out a miner. The miner's number is
// learned from what the other client is shown, as a robber would learn it.
struct InTheMine : Meeting {
  static constexpr int mine = 720001;

  InTheMine() {
    for (Client* one : {&client, &other}) {
      sendTo(one == &client ? player : friendly, mine);
      one->enter();
    }
    client.ask<m_mirror_mining_employ_toc>(m_mirror_mining_employ_tos{});
    // Loading the map again makes the server announce the monsters that are already there, the
    // miner among them.
    other.enter();
    p_map_monster seen;
    // The miner is recognised by a name that begins with its owner's. After twenty messages the
    // search gives up.
    for (int tries = 0; tries < 20 && !seen.monster_name.starts_with(player.name()); ++tries)
      seen = other.get<m_monster_enter_toc>().monsters.at(0);
    miner = seen.monsterid;
  }

  int miner = 0;  // the player's
};

TEST_F(InTheMine, AMinerCanBeRobbedByAnotherPlayerButNotByItsOwner) {
  EXPECT_THAT(client.ask<m_common_error_toc>(m_mirror_mining_rob_tos{miner}).error_str, Not(IsEmpty()));
  other.ask<m_mirror_mining_rob_toc>(m_mirror_mining_rob_tos{miner});
  // The robbery leads to a map where it is fought out, so he has to enter before the fight can be
  // won.
  other.enter();
  ASSERT_EQ(runCommand(server, "win-fight", &friendly), "");
  EXPECT_TRUE(other.get<m_mirror_mining_pkresult_toc>().is_succ);
  // The digging is ended by command, because the owner hears of his losses only in the final
  // report.
  ASSERT_EQ(runCommand(server, "dug", &player), "");
  const auto losses = client.get<m_mirror_mining_finish_toc>();
  ASSERT_EQ(losses.rob_logs.size(), 1u);
  EXPECT_EQ(losses.rob_logs[0].role_id, friendly.id());
  EXPECT_GT(losses.rob_items.at(0).val, 0);
}

TEST_F(InTheMine, AMinerGoesHomeAfterHisHalfHourAlsoWhenHisOwnerIsAway) {
  client.link->close("he leaves");
  other.pass(1);
  // The 1800 seconds are the half hour of the test's name. The short wait after it lets the server
  // send the miner home.
  ASSERT_EQ(runCommand(server, "skip 1800"), "");
  other.pass(1.5);
  EXPECT_THAT(other.ask<m_common_error_toc>(m_mirror_mining_rob_tos{miner}).error_str, Not(IsEmpty()));
}

TEST_F(Meeting, NobodyStrikesIntoSafeGroundOrOutOfIt) {
  constexpr int everybody = 1;
  const p_pos outside = player.role().pos.pos, inside = arrivalOn(camp, {});
  // The test would prove nothing if the arrival point weren't safe, so that is made sure of first.
  ASSERT_TRUE(player.map->cells.isSomeArea(inside.tx, inside.ty, MapArea::safe));
  player.role().base.pk_mode = everybody;
  const auto isSpared = [&](const p_pos& mine, const p_pos& his) {
    player.role().pos.pos = mine, friendly.role().pos.pos = his;
    return whySpared(player, targetOn(*player.map, kPlayer, friendly.id()).value()) != 0;
  };
  // The first case shows that the blow is allowed in the open. In the other two a single foot on
  // safe ground, on either side, is enough to forbid it.
  EXPECT_FALSE(isSpared(outside, outside));
  EXPECT_TRUE(isSpared(outside, inside));
  EXPECT_TRUE(isSpared(inside, outside));
}

// The strikes go straight through pierce, and what is missing from the force is what the armour
// took. Role and hero get different values, so mixing them up would show in the result.
TEST_F(Meeting, WhoeverIsStruckHasHisOwnArmour) {
  constexpr int warrior = 1, mage = 2, force = 10'000;
  // Equal minimum and maximum take chance out of the defence. The assignment also sets all the
  // other fight values back to their defaults.
  const auto wear = [](p_role_fight& fight, int phy, int magic) {
    fight = {.min_phy_defence = phy,
             .max_phy_defence = phy,
             .min_magic_defence = magic,
             .max_magic_defence = magic};
  };
  p_hero& hero = friendly.kept<Heroes>().list.at(0);
  wear(friendly.role().fight, 200, 400);
  wear(hero.fight, 600, 800);
  Monster& monster = player.map->monsters.front();
  const int shell = monster.row->max_defence;
  const auto taken = [&](int category, const Target& target, int percentOfMonsters = 50) {
    player.role().attr.category = static_cast<std::uint8_t>(category);
    return force - pierce(player, {}, target, force, percentOfMonsters).damage;
  };
  const Target himself{.kind = kPlayer, .id = friendly.id(), .player = &friendly};
  const Target hisHero{.kind = kHero, .id = hero.base.hero_id, .player = &friendly};
  // Half the armour counts, physical against a warrior and magic against a mage: 200 and 400 give
  // 100 and 200, the hero's 600 and 800 give 300 and 400.
  EXPECT_THAT((std::array{taken(warrior, himself), taken(mage, himself)}), ElementsAre(100, 200));
  EXPECT_THAT((std::array{taken(warrior, hisHero), taken(mage, hisHero)}), ElementsAre(300, 400));
  EXPECT_GT(shell, 0);
  // For monsters the share is a parameter: 50 percent takes half the shell, and 0 percent ignores
  // it.
  EXPECT_EQ(taken(mage, {.monster = &monster}), shell / 2);
  EXPECT_EQ(taken(mage, {.monster = &monster}, 0), 0);
}

TEST_F(Meeting, AMonsterThatIsStruckAgainIsSeenToSufferLonger) {
  Monster& monster = *player.map->spawn(player.map->monsters.front().info.typeid_, {field, field}, false);
  // With so much health the poison can't kill it before the marks are counted.
  monster.info.hp = monster.info.max_hp = 1e9;
  const auto marks = [&](double seconds) {
    client.pass(seconds);
    return std::ssize(monster.info.state_buffs);
  };
  const auto strikeAll = [&] {
    hold(*player.map, monster, kTerror);
    poison(*player.map, monster, player, 1);
  };
  strikeAll();
  EXPECT_EQ(marks(2), 2);
  strikeAll();
  // Four seconds after the first strike. A single strike leaves only one mark after that time, as
  // the next check shows, so seeing two means that both were renewed.
  EXPECT_EQ(marks(2), 2);
  EXPECT_EQ(marks(2), 1);
  EXPECT_EQ(marks(2), 0);
}

TEST_F(Meeting, APoisonedPlayerIsHurtFiveTimes) {
  // The waits shift the start of the poison against the server's own beat. The number of blows
  // mustn't depend on where in a second it begins.
  for (const double wait : {1.1, 1.4, 1.8}) {
    client.pass(wait);
    setHealth(friendly, friendly.role().fight.max_hp);
    poison(friendly, friendly.role().fight.max_hp / 10);
    int blows = 0;
    // Seventy steps of a tenth watch seven seconds, long enough for a sixth blow to be noticed.
    // Only a fall in health counts, so healing in between does no harm.
    for (int tenths = 0, hp = friendly.role().fight.hp; tenths < 70; ++tenths) {
      client.pass(0.1);
      blows += friendly.role().fight.hp < hp;
      hp = friendly.role().fight.hp;
    }
    EXPECT_EQ(blows, 5);
  }
}

TEST_F(Meeting, OpponentsWhomNobodyPlaysMoveAgainToo) {
  playTrioMatch(player, {}, [](Player&, TrioResult) {});
  client.enter();
  // The player himself stays free, which leaves the two mates and three opponents of his match:
  // five.
  for (Player* fighter : player.map->players)
    if (fighter != &player) giveBuff(*fighter, kParalysis);
  const auto held = [&] {
    return std::ranges::count_if(player.map->players, [](Player* one) { return isHeld(*one); });
  };
  EXPECT_EQ(held(), 5);
  // No client speaks for these fighters, so the server alone has to end their paralysis.
  client.pass(10);
  EXPECT_EQ(held(), 0);
}

/// The others have been let into the arena, and their clients still load it.
TEST_F(Meeting, WhoLeavesAMatchLosesItForHimselfAlone) {
  Client last{server};
  Player& third = last.play({.veteran = true, .name = "沈长歌"}, "last");
  // A static map can be used in the callback without capturing it, and it stays valid however late
  // the callback runs. It is emptied in case the test runs more than once.
  static std::map<double, TrioResult> decided;
  decided.clear();
  playTrioMatch(player, {&friendly, &third},
                [](Player& fighter, TrioResult result) { decided[fighter.id()] = result; });
  client.enter();
  leaveTrioMatch(player);
  client.pass(1);
  // The two who are still loading must have no result yet, neither a victory nor a defeat.
  EXPECT_THAT(decided, ElementsAre(std::pair(player.id(), TrioResult::lost)));
  other.enter();
  leaveTrioMatch(friendly);
  // The third leaves without ever having entered, and still has to get a result.
  leaveTrioMatch(third);
  EXPECT_EQ(decided.size(), 3u);
}

TEST_F(Meeting, TheDeadArePaidNothingForTheirStay) {
  ASSERT_EQ(runCommand(server, "start 34 600"), "");
  player.ask(m_activity_join_tos{34});
  client.enter();
  const auto gained = [&] {
    // The gain is measured over three seconds of doing nothing, so it can only be the pay for
    // being there.
    const double before = player.role().attr.exp;
    client.pass(3);
    return player.role().attr.exp - before;
  };
  EXPECT_GT(gained(), 0);
  killPlayer(player, Killer::player, friendly.name());
  EXPECT_EQ(gained(), 0);
}

// Both players win the same titles one after the other. Only the unique one may change hands, and
// the loser must also stop wearing it.
TEST_F(Meeting, AUniqueTitleThatIsWonPassesOn) {
  constexpr int bestUnderHeaven = 1074, ironRuler = 1006, lavishSpender = 1004;
  for (Player* winner : {&player, &friendly}) {
    for (const int title : {bestUnderHeaven, ironRuler}) passTitle(*winner, title);
    grantTitle(*winner, lavishSpender);
    // The title is put on by each winner, so the first is wearing it when the second takes it
    // away.
    winner->ask(m_title_load_title_tos{bestUnderHeaven});
  }
  EXPECT_TRUE(ownsTitle(friendly, bestUnderHeaven));
  EXPECT_FALSE(ownsTitle(player, bestUnderHeaven));
  EXPECT_EQ(player.role().base.cur_title, 0);
  EXPECT_TRUE(ownsTitle(player, ironRuler)) << "every winner has it";
  EXPECT_TRUE(ownsTitle(player, lavishSpender)) << "whoever opens the box has it";
}

TEST_F(PracticeServer, EveryNewVeteranHasANameOfHisOwn) {
  // This server has its own option for veterans, with which an account finds a role waiting at its
  // first login.
  Server veterans({.now = 1'700'000'000, .seed = 5, .veteran = true});
  std::set<std::string> names;
  // A set keeps equal names only once, so three entries at the end mean three different names.
  for (const char* account : {"one", "two", "three"})
    names.insert(Client(veterans)
                     .ask<m_role_auth_toc>(m_role_auth_tos{.account_name = account})
                     .role_infos.at(0)
                     .role_name);
  EXPECT_EQ(names.size(), 3u);
}

}  // namespace
}  // namespace practice
