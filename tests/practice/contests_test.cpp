// Rankings that end at an hour of the clock, for players who are away then.
#include "practice/contests.h"
#include "gamecore/proto/letter.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

TEST_F(PracticeServer, ARankingPaysOnceAlsoWhoIsAwayWhenItEnds) {
  const struct {
    const char* title;
    std::vector<const char*> contests;
    int score;
  } rankings[] = {{"十二神殿排名奖励", {"temple"}, -100},
                  {"杀戮榜奖励", {"nearbyKills"}, 950},
                  {"王者阶梯奖励", {"ladder0", "ladder1"}, 30}};  // one of them is this week's
  const auto score = [&](Player& player) {
    for (const auto& ranking : rankings)
      for (const char* contest : ranking.contests) setScore(player, contest, ranking.score);
  };
  Client other(server);
  Player& friendly = other.play({.name = "顾清歌", .level = 80}, "other");
  double id = 0;
  {
    Client client(server);
    Player& player = client.play({.level = 80});
    id = player.id();
    score(player);
    client.link->close("he goes to bed");
    client.pass(1);
  }
  const auto daysPass = [&](int days) {
    server.setClock(server.now() + days * kDay);
    other.pass(2);
    score(friendly);
  };
  daysPass(7);
  Client client(server);
  client.resume(id);
  for (int look = 0; look < 2; ++look) {
    const auto letters = client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters;
    for (const auto& ranking : rankings)
      EXPECT_EQ(std::ranges::count(letters, ranking.title, &p_letter_simple_info::title), 1) << ranking.title;
    daysPass(1);
  }
}

}  // namespace
}  // namespace practice
