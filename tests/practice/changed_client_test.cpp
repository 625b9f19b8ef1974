// What somebody with a changed client can't do to the others on the server.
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

struct ChangedClient : PracticeServer {
  Client client{server}, attacker{server};
  Player& player = client.play({.veteran = true});

  Player& playAttacker() { return attacker.play({.veteran = true, .name = "顾清歌"}, "attacker"); }
  /// Somebody else can still come in.
  bool letsOthersIn() {
    Client next(server);
    return next.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "next"}).err_code == 0;
  }
};

TEST_F(ChangedClient, TakesNobodyAlongUnasked) {
  constexpr int huntMap = 640011;
  Player& leader = playAttacker();
  joinTeam(leader, player);
  sendTo(player, *leader.map, cellOf(leader.role().pos.pos));
  client.enter();
  attacker.send(m_family_zhumo_mission_tos{});
  attacker.send(m_family_zhumo_enter_tos{});
  attacker.enter();
  ASSERT_EQ(leader.map->id, huntMap);
  EXPECT_NE(player.map, nullptr);
  EXPECT_EQ(client.get<m_family_zhumo_gather_toc>().map_id, huntMap);
  client.send(m_map_transfer_tos{.mapid = huntMap});
  client.pass(0.1);
  client.enter();
  EXPECT_EQ(player.map, leader.map);
}

}  // namespace
}  // namespace practice
