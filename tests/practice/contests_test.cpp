// Rankings that end at an hour of the clock, for players who are away then.
#include "practice/contests.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/role2.h"
#include "practice/commands.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Moves the server's clock over the end of rankings and festivals and reads the letters that pay
// for them. setClock only changes the time; the pass after it lets the server act on it, so the
// two belong together. Scores have to be entered before the clock passes the end they should count
// for. Players who were away log in again with resume and must find the same letters as if they
// had stayed.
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
    // Scores only after the jump, so the first ending finds the absent player's entries alone.
    score(friendly);
  };
  daysPass(7);
  Client client(server);
  client.resume(id);
  // The second look comes a day later and must still find one letter of each title.
  for (int look = 0; look < 2; ++look) {
    const auto letters = client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters;
    for (const auto& ranking : rankings)
      EXPECT_EQ(std::ranges::count(letters, ranking.title, &p_letter_simple_info::title), 1) << ranking.title;
    daysPass(1);
  }
}

TEST_F(PracticeServer, ARankingKnowsPlayersByTheirNewNames) {
  constexpr int renameCard = 1261320;
  Client client(server);
  Player& player = client.play({.items = {{renameCard, 1}}});
  // The entry is made under the old name and has to follow the change.
  addScore(player, "ladder0", 1);
  player.ask(m_role2_rename_tos{.new_name = "顾清歌"});
  EXPECT_EQ(rankingOf(server, "ladder0").at(0).name, "顾清歌");
}

/// Who sees the festival a day later ends it with the others, and what was spent in the last one is over.
TEST_F(PracticeServer, AFestivalsDaysAreTheSameForAll) {
  Client late(server);
  Player& latecomer = late.play({.name = "顾清歌", .level = 80}, "other");
  // Held by pointer, so that the client can be ended midway; nextDay then passes it over.
  auto early = std::make_unique<Client>(server);
  Player& player = early->play({.level = 80});
  const double id = player.id();
  const auto nextDay = [&] {
    server.setClock(server.now() + kDay);
    late.pass(1);
    if (early) early->pass(1);
  };
  const auto places = [](Client& client) {
    std::string text;
    // The list doesn't carry the places; each letter has to be opened for its text.
    for (const auto& letter : client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters)
      if (letter.title == "财富排行奖励")
        text += client.ask<m_letter_open_toc>(m_letter_open_tos{letter.id}).result.letter_content;
    return text;
  };
  ASSERT_EQ(runCommand(server, "festival 1", &player), "");
  did(player, Deeds::spentGold, 900'000);
  nextDay();
  ASSERT_EQ(runCommand(server, "festival 1", &latecomer), "");
  // A day later and with less spent, 800,000 against 900,000, he has to come second in the same
  // festival.
  did(latecomer, Deeds::spentGold, 800'000);
  nextDay();
  nextDay();
  EXPECT_EQ(places(*early), "你在财富排行中名列第1。");
  EXPECT_EQ(places(late), "你在财富排行中名列第2。");

  early->link->close("he goes away");
  late.pass(1);
  early.reset();
  did(latecomer, Deeds::spentGold, 700'000);
  for (int day = 0; day < 3; ++day) nextDay();
  // The newer letter comes first: the first place of the second festival, then the second place of
  // the first.
  EXPECT_EQ(places(late), "你在财富排行中名列第1。你在财富排行中名列第2。");
  Client again(server);
  again.resume(id);
  // Had his 900,000 still counted in the second festival, there would be another letter.
  EXPECT_EQ(places(again), "你在财富排行中名列第1。");
}

}  // namespace
}  // namespace practice
