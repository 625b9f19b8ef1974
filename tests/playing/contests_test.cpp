// Two people with a client each take part in a contest. What the second gets follows from what he did, not
// from where he is when it ends.
#include "gamecore/config/tables/activity.h"
#include "gamecore/modules/pvp/nightFight/night_fight_model.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/escort_prisoner.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/stores/my_role.h"
#include "practice/activities/schedule.h"
#include "practice/fight.h"
#include "practice/items/loot.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"
#include "practice/social/teams.h"
#include "practice/travel.h"
#include "tests/support/fortune.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

// In which he is not there, or not the one, when it is decided.
constexpr const char *kOtherStrikesLast = "another strikes last", *kLeaves = "he leaves";

void nothing(practice::Player&) {}
void join(practice::Player& player, int activity) {
  player.ask(m_activity_join_tos{static_cast<std::int16_t>(activity)});
}

struct Contest {
  const char* name;
  std::string start, end;  // commands
  int activity;
  void (*takePart)(practice::Player&);
  void (*strikeLast)(practice::Player&) = nothing;
  std::set<std::string> givenUpBy = {};  // the ways in which he gives up what he fought for
  int begins = 0;                        // so many seconds after the first has come in
  void (*comeIn)(practice::Player&, int activity) = join;
  std::set<std::string> paidByTime = {};  // who leaves sooner has less of these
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
    if (foe.alive && practice::isFoe(foe, player)) return player.map->kill(foe, player, 0);
}

/// One leads no further than coming in does.
void killTwo(practice::Player& player) { killFoe(player), killFoe(player); }

void killAll(practice::Player& player) {
  while (player.map->monstersAlive() > 0) killFoe(player);
}

/// What a boss has left for him still lies there.
void winSpoils(practice::Player& player) {
  practice::dropFor(*player.map, player, {.num = 3, .goodstypeid = 1110040},
                    player.map->monsters.back().home);
}

void bringChest(practice::Player& player) {
  practice::Gathered chest{.typeId = 500000101};
  practice::happen(player, chest);
  practice::jumpTo(player, {50, 46});
}

void beatOthers(practice::Player& player) {
  for (practice::Player* other : std::vector(player.map->players))
    if (other != &player) player.map->onDeath(*other);
}

/// From the ghoul, or from whoever has taken it.
void takeBook(practice::Player& player) {
  beatOthers(player);
  killFoe(player);
}

void enterPalace(practice::Player& player, int) { practice::sendTo(player, 105320); }

void goToCart(practice::Player& player, int activity) {
  player.ask(m_activity_deliver_tos{static_cast<std::int16_t>(activity)});
}

/// The cart comes by there after a few seconds.
void sendCart(practice::Player& player) {
  player.ask(m_family_escort_prisoner_start_tos{});
  practice::jumpTo(player, {70, 101});
}

void takePrisoner(practice::Player& player) { player.ask(m_escort_prisoner_start_tos{}); }

void reachTop(practice::Player& player) { practice::sendToActivityMap(player, 33, 880007); }

struct EveryNightBattle : GameTest {
  Partner other;
};
class EveryContest : public EveryNightBattle, public testing::WithParamInterface<Contest> {};

TEST_P(EveryContest, PaysWhoeverTookPartWhereverHeIs) {
  const Contest& contest = GetParam();
  enter({.veteran = true});
  other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  server().command("family 1");
  const double role = other.onServer().id();
  const auto begin = [&] {
    server().command("skip 86400");  // much can be won once a day
    pass(2);
    ASSERT_TRUE(server().command(contest.start));
    pass(1);
    for (practice::Player* one : {&onServer(), &other.onServer()}) {
      contest.comeIn(*one, contest.activity);
      pass(3);
      ASSERT_TRUE(one->map->id == gameconfig::activity.at(contest.activity).actMapId ||
                  contest.comeIn != join)
          << "he hasn't come in";
    }
    pass(contest.begins);
  };
  const auto ownedByOther = [&] {
    Fortune fortune;
    server().visit(role, [&](practice::Player& player) { fortune = fortuneOf(player); });
    return fortune;
  };
  const auto end = [&] {
    server().command(contest.end);
    pass(5);
    if (other.sees("重连")) other.press("重连");
    pass(20);  // what waits for him is claimed
  };
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"he stays", [] {}},
      {kOtherStrikesLast, [&] { contest.strikeLast(onServer()); }},
      {kLeaves, [&] { practice::sendBack(other.onServer()); }},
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
    const std::string gained = changeBetween(before, ownedByOther(), contest.paidByTime);
    if (plain.empty()) plain = gained;
    EXPECT_NE(plain, "") << name;
    EXPECT_EQ(gained != plain, contest.givenUpBy.contains(name))
        << name << ": " << gained << "\nwho stays: " << plain;
  }
}

TEST_F(EveryNightBattle, MakesOpponentsOfAnyTwoForAWhile) {
  enter({.veteran = true});
  other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  server().command("start 38 600");
  for (practice::Player* one : {&onServer(), &other.onServer()}) join(*one, 38);
  const auto areAllies = [&] {
    const int mine = practice::onMap(onServer()).battle_team;
    EXPECT_EQ(myRole.battle_team, mine);
    return practice::onMap(other.onServer()).battle_team == mine;
  };
  pass(5);
  const bool first = areAllies();
  EXPECT_TRUE(until([&] { return areAllies() != first; }, 400));
}

TEST_F(EveryNightBattle, CountsAKillForHimAloneWhoHasStruckDownTheEnemy) {
  enter({.veteran = true});
  other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  practice::joinTeam(onServer(), other.onServer());
  server().command("start 38 600");
  for (practice::Player* one : {&onServer(), &other.onServer()}) join(*one, 38);
  pass(3);
  killFoe(onServer());
  pass(6);  // until the ranking is told again
  std::map<double, int> scores;
  for (const p_race_score& entry : NightFightModel::getInstance().raceRank)
    scores[entry.role_id] = entry.score;
  EXPECT_GT(scores.at(onServer().id()), 0);
  EXPECT_EQ(scores.at(other.onServer().id()), 0);
}

// Those that have no row pay by the second, as the retreat, or are played alone.
INSTANTIATE_TEST_SUITE_P(
    Together, EveryContest,
    testing::Values(Contest{"worldBoss", "start 66 300", "stop 66", 66, strikeBoss, killBoss},
                    Contest{"nightBattle", "start 38 300", "stop 38", 38, killTwo},
                    Contest{"secretTrial", "start 9 300", "stop 9", 9, killTwo},
                    Contest{"celebration", "start 27 300", "stop 27", 27, killFoe},
                    Contest{"temple", "start 39 300", "stop 39", 39, killFoe},
                    Contest{"demonLair", "start 30 300", "stop 30", 30, killFoe},
                    Contest{"gathering", "family-start 3 300", "skip 300", 36, bringChest},
                    Contest{"familyFloors", "family-start 2 300", "skip 300", 49, killAll},
                    Contest{"worldBosses", "start 1 300", "stop 1", 1, winSpoils},
                    Contest{"tomb", "start 35 300", "stop 35", 35, winSpoils},
                    Contest{"maze", "start 33 300", "stop 33", 33, reachTop},
                    Contest{
                        .name = "ghoulHall",
                        .start = "start 32 300",
                        .end = "stop 32",
                        .activity = 32,
                        .takePart = takeBook,
                        .strikeLast = takeBook,
                        .givenUpBy = {kOtherStrikesLast, kLeaves},  // the book is his who holds it at the end
                        .begins = 20},
                    Contest{.name = "lastSurvivor",
                            .start = "start 37 300",
                            .end = "stop 37",
                            .activity = 37,
                            .takePart = killFoe,
                            .strikeLast = beatOthers,
                            .givenUpBy = {kLeaves},  // as the question at the exit says
                            .begins = 16},
                    Contest{.name = "siege",
                            .start = "start 57 300",
                            .end = "skip 300",
                            .activity = 57,
                            .takePart = killAll,
                            .comeIn = enterPalace,
                            .paidByTime = {"exp"}},
                    // Everybody has a prisoner of his own, and nobody else can bring that home.
                    Contest{"prisonerEscort", "start 25 3600", "skip 1800", 25, takePrisoner},
                    Contest{.name = "familyEscort",
                            .start = "family-start 4 300",
                            .end = "skip 300",
                            .activity = 35,
                            .takePart = sendCart,
                            .givenUpBy = {kLeaves},  // it pays those beside the cart
                            .comeIn = goToCart}),
    [](const auto& contest) { return contest.param.name; });

}  // namespace
