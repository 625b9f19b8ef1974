// Two people with a client each take part in a contest. What the second gets follows from what he did, not
// from where he is when it ends.
#include "gamecore/proto/activity.h"
#include "practice/fight.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "tests/support/fortune.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

struct Contest {
  const char* name;
  std::string start, end;  // commands
  int activity;
  void (*takePart)(practice::Player&);
  void (*strikeLast)(practice::Player&) = [](practice::Player&) {};
};
void PrintTo(const Contest& contest, std::ostream* out) { *out << contest.name; }

void strikeBoss(practice::Player& player) {
  practice::wound(player.map->monsters.front(), player, 200'000, 0);
}

void killBoss(practice::Player& player) {
  practice::Monster& boss = player.map->monsters.front();
  practice::wound(boss, player, static_cast<int>(boss.info.hp), 0);
  player.map->kill(boss, player, 0);
}

void killFoe(practice::Player& player) {
  // What falls is a matter of luck.
  for (practice::Monster& foe : player.map->monsters)
    if (foe.alive && practice::isFoe(foe)) return player.map->kill(foe, player, 0);
}

void bringChest(practice::Player& player) {
  practice::Gathered chest{.typeId = 500000101};
  practice::happen(player, chest);
  practice::jumpTo(player, {50, 46});
}

class EveryContest : public GameTest, public testing::WithParamInterface<Contest> {
 protected:
  Partner other;
};

TEST_P(EveryContest, PaysWhoeverTookPartWhereverHeIs) {
  const Contest& contest = GetParam();
  enter({.veteran = true});
  other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  server().command("family 1");
  const double role = other.onServer().id();
  const auto begin = [&] {
    ASSERT_TRUE(server().command(contest.start));
    pass(1);
    for (practice::Player* one : {&onServer(), &other.onServer()}) {
      one->ask(m_activity_join_tos{static_cast<std::int16_t>(contest.activity)});
      pass(3);
      ASSERT_TRUE(one->instance) << "he hasn't come in";
    }
  };
  const auto ownedByOther = [&] {
    Fortune fortune;
    server().visit(role, [&](practice::Player& player) { fortune = fortuneOf(player); });
    return fortune;
  };
  const auto end = [&] {
    server().command(contest.end);
    pass(5);
  };
  begin();  // what is given for joining comes once a day
  end();

  const std::pair<const char*, std::function<void()>> ways[] = {
      {"he stays", [] {}},
      {"another strikes last", [&] { contest.strikeLast(onServer()); }},
      {"he leaves", [&] { other.onServer().ask(m_activity_quit_tos{}); }},
      {"he loses his line", [&] { other.onServer().hangUp(); }}};
  std::string plain;
  for (const auto& [name, happens] : ways) {
    begin();
    const Fortune before = ownedByOther();
    for (practice::Player* one : {&onServer(), &other.onServer()}) contest.takePart(*one);
    pass(2);
    happens();
    pass(2);
    end();
    const std::string gained = changeBetween(before, ownedByOther());
    if (plain.empty()) plain = gained;
    EXPECT_NE(gained, "") << name;
    EXPECT_EQ(gained, plain) << name;
  }
}

INSTANTIATE_TEST_SUITE_P(
    Together, EveryContest,
    testing::Values(Contest{"worldBoss", "start 66 300", "stop 66", 66, strikeBoss, killBoss},
                    Contest{"nightBattle", "start 38 300", "stop 38", 38, killFoe},
                    Contest{"secretTrial", "start 9 300", "stop 9", 9, killFoe},
                    Contest{"celebration", "start 27 300", "stop 27", 27, killFoe},
                    Contest{"temple", "start 39 300", "stop 39", 39, killFoe},
                    Contest{"demonLair", "start 30 300", "stop 30", 30, killFoe},
                    Contest{"gathering", "family-start 3 300", "skip 300", 36, bringChest}),
    [](const auto& contest) { return contest.param.name; });

}  // namespace
