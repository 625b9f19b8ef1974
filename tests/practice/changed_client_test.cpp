// What somebody with a changed client can't do to the others on the server.
#include <filesystem>
#include <fstream>

#include "gamecore/proto/common.h"
#include "gamecore/proto/friend.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "native/http.h"
#include "practice/rules.h"
#include "practice/social/friends.h"
#include "practice/social/teams.h"
#include "tests/practice/bare_client.h"
#include "tests/support/polling.h"

namespace practice {
namespace {

// Sets an ordinary player beside a client that sends whatever it likes, and checks that the others
// keep their connections, saved characters, mail, places and voice messages. The fixture logs the
// ordinary player in before each test, while the second client is only connected until a test
// gives it a character. Tests send messages one by one, let the server's time run with pass or
// poll, and then look at the server's own objects or at what the ordinary client is told.
struct ChangedClient : PracticeServer {
  Client client{server}, attacker{server};
  // Needs client to be constructed already, so it has to stay below it.
  Player& player = client.play({.veteran = true});

  Player& playAttacker() { return attacker.play({.veteran = true, .name = "顾清歌"}, "attacker"); }
  /// Somebody else can still come in.
  bool letsOthersIn() {
    Client next(server);
    return next.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "next"}).err_code == 0;
  }
};

TEST_F(ChangedClient, KeepsNobodyFromLoggingIn) {
  // Connected but not logged in: another's refused login and a second of waiting mustn't cost him
  // his line.
  Client choosing(server);
  EXPECT_NE(attacker.ask<m_role_auth_toc>(m_role_auth_tos{}).err_code, 0) << "an account without a name";
  choosing.pass(1);
  EXPECT_TRUE(choosing.connected());

  std::deque<Client> idle;
  // None of these logs in. With fewer than 150 left of more than 300 connections, the server must
  // have dropped many of them, though not the one that is playing.
  for (int i = 0; i < 300; ++i) idle.emplace_back(server);
  EXPECT_TRUE(letsOthersIn());
  EXPECT_LT(server.players().size(), 150u);
  EXPECT_TRUE(client.connected());
}

TEST_F(ChangedClient, LeavesTimeForTheOthers) {
  Client talking(server, true);
  std::string block;
  const std::string beat = packFrame({.module = m_system_heartbeat_tos::messageKey.module,
                                      .method = m_system_heartbeat_tos::messageKey.method,
                                      .body = encode(m_system_heartbeat_tos{.time = 1})});
  while (block.size() < 1'000'000) block += beat;
  talking.link->write(block);
  // Two short steps must bring some answers, but not those to the whole block, or one talker could
  // fill the server's time.
  talking.pass(0.01);
  talking.pass(0.01);
  EXPECT_GT(talking.waiting.size(), 100u);
  EXPECT_LT(talking.waiting.size(), 5'000u);
}

TEST_F(ChangedClient, IsCutOffWhenItNeverReads) {
  {
    Client deaf(server, true);
    const double id = server.createCharacter("deaf", {.veteran = true, .name = "聋"}).role().base.role_id;
    deaf.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "deaf"});
    // The three are client, the second client, which counts though it hasn't logged in, and deaf.
    const auto isThere = [&] { return server.players().size() == 3; };
    for (int i = 0; i < 10'000 && isThere(); ++i) {
      deaf.send(m_role_chose_tos{.roleid = id});
      // Polls the server alone; deaf.pass would read the answers, which here have to pile up.
      server.poll(0.001);
    }
    EXPECT_FALSE(isThere());
  }
  EXPECT_TRUE(client.connected());
}

TEST_F(ChangedClient, PlaysACharacterOnlyOnce) {
  const double id = playAttacker().id();
  // The same connection turns to another account while its character is in the world, and then a
  // new connection asks for that character.
  attacker.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "other"});
  Client again(server);
  again.resume(id, "attacker");
  EXPECT_EQ(std::ranges::count(server.clients(), id, &Player::id), 1);
}

TEST_F(ChangedClient, CannotKeepTheOthersFromBeingSaved) {
  Player& other = playAttacker();
  // Keeps the character within reach after its client has changed accounts, when the reference to
  // the player may no longer hold.
  const std::shared_ptr<Character> character = other.character;
  const std::string endless(60'000, 'x'), barelySent(16'000, 'y');
  // With the card in his bag, the refusal can only come from the name.
  giveItem(other, 1261320, 1);  // a card for another name
  EXPECT_FALSE(attacker.ask<m_role2_rename_toc>(m_role2_rename_tos{.new_name = barelySent}).succ);
  EXPECT_EQ(attacker.ask<m_common_error_toc>(m_letter_p2p_send_tos{player.name(), endless}).error_str,
            "内容过长");
  attacker.send(m_cross_4v4_team_create_tos{});
  for (int i = 0; i < 3; ++i) attacker.send(m_cross_4v4_team_invite_tos{player.id()});
  const auto trio = attacker.ask<m_cross_4v4_team_info_toc>(m_cross_4v4_team_info_tos{}).self_team;
  // Three invitations to the same player leave one entry.
  EXPECT_EQ(trio.invite_list.size(), 1u);
  attacker.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = barelySent});

  // Whatever else may grow too long, and a name that an older server has let through.
  character->kept<m_role_gen_name_toc>().name = std::string(70'000, 'x');
  // Written straight into the record, past the check that refuses such a name when it is asked
  // for.
  character->role().base.role_name = "长" + endless;
  server.createCharacter("lost", {.name = "沈寒舟"}).role().base.family_name = std::string(70'000, 'x');
  // The first server is still running when the next one reads the file, so the save must happen
  // within these eleven seconds.
  server.poll(11);
  // Takes the expected warning out of logged, which has to be empty when the test ends.
  EXPECT_NE(std::exchange(logged, "").find("m_role_gen_name_toc"), std::string::npos);

  Server next({.saveFile = saveFile, .now = server.now()});
  EXPECT_NE(std::exchange(logged, "").find("accounts.lost"), std::string::npos) << "without a role";
  EXPECT_TRUE(std::filesystem::exists(saveFile + ".broken")) << "somebody may repair it";
  EXPECT_TRUE(next.characters.find(player.id()));
  std::ifstream file(saveFile);
  const std::string saved(std::istreambuf_iterator<char>(file), {});
  EXPECT_EQ(saved.find('"' + barelySent + '"'), saved.npos) << "an account without characters";
  Client returning(next);
  const auto account = returning.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "attacker"});
  ASSERT_EQ(account.role_infos.size(), 1u);
  // The name of more than 60,000 bytes comes back shortened, and the character can still be
  // played.
  EXPECT_LT(account.role_infos[0].role_name.size(), 5'000u);
  EXPECT_TRUE(returning.ask<m_role_chose_toc>(m_role_chose_tos{account.role_infos[0].role_id}).succ);
}

TEST_F(ChangedClient, FillsNobodysMailBox) {
  Player& writer = playAttacker();
  const auto write = [&] { attacker.send(m_letter_p2p_send_tos{player.name(), "你好"}); };
  const auto letters = [&] { return client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters.size(); };
  const std::size_t before = letters();
  write();
  attacker.pass(1);
  // A single letter arrives, so the limit checked below doesn't stop ordinary mail.
  EXPECT_EQ(letters(), before + 1);
  for (int i = 0; i < 100; ++i) write();
  attacker.pass(1);
  // Of 101 letters in all, at most 29 may get through.
  EXPECT_LT(letters(), before + 30);

  relationsOf(player, kBlacklist).push_back(writer.id());
  EXPECT_EQ(attacker.ask<m_common_error_toc>(m_letter_p2p_send_tos{player.name(), "你好"}).error_str,
            "对方已将你加入黑名单");
}

TEST_F(ChangedClient, TakesNobodyAlongUnasked) {
  constexpr int huntMap = 640011;
  Player& leader = playAttacker();
  joinTeam(leader, player);
  // Puts the member right beside his leader, where he would be the easiest to take along.
  sendTo(player, *leader.map, cellOf(leader.role().pos.pos));
  client.enter();
  attacker.send(m_family_zhumo_mission_tos{});
  attacker.send(m_family_zhumo_enter_tos{});
  attacker.enter();
  ASSERT_EQ(leader.map->id, huntMap);
  EXPECT_NE(player.map, nullptr);
  // He is only told of the hunt; going there takes his own request.
  EXPECT_EQ(client.get<m_family_zhumo_gather_toc>().map_id, huntMap);
  client.send(m_map_transfer_tos{.mapid = huntMap});
  client.pass(0.1);
  client.enter();
  // Compares the maps themselves, not their ids: he has to arrive in his leader's hunt and not in
  // another one on the same map.
  EXPECT_EQ(player.map, leader.map);
}

TEST_F(ChangedClient, ReplacesNobodysVoice) {
  const auto fetch = [&](const std::string& page, const std::string& post = "") {
    std::string body;
    bool done = false;
    const auto request = httpFetch(server.webAddress() + "/voice/" + page, {.post = post},
                                   [&](const HttpAnswer& it) { body = it.body, done = true; });
    // The callback writes to this function's locals, so it can't return before the answer is
    // there.
    pollUntil([&] { return done; });
    return body;
  };
  fetch("put_voice.php?guid=1&sign=x", "mine");
  fetch("put_voice.php?guid=1&sign=x", "another");
  EXPECT_EQ(fetch("get_voice.php?guid=1"), "mine");
}

}  // namespace
}  // namespace practice
