// Contests that nobody has to join: bosses that many fight, and rankings. Two people with a client each take
// part. What the second gets follows from what he did, not from where he is when it is decided.
#include <fmt/ranges.h>

#include <nlohmann/json.hpp>

#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/sharefml_boss.h"
#include "gamecore/proto/world_boss_fb.h"
#include "practice/contests.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"
#include "practice/travel.h"
#include "tests/support/fortune.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

// Two players go through each row of a table of contests by the same steps: start command, entry,
// fight, decision, end command. The helpers mostly change the server's own players and monsters
// directly, while screens are read through the clients. play() notes what each player owns after
// entry and again after the end, and returns the changes as text, so that whole runs compare as
// strings. A contest with a ranking counts only the letters of its title. A separate fixture puts
// the two in maps of their own and checks that damage carries over.
struct RankingPage {
  std::string letter;  // its title; the prize comes with it
  WindowEvent* window = nullptr;
  OpenClose how = {};
  const char* tab = "";
};

// Rows without a way in or a decision leave out come and decide, which then do nothing. takePart
// has no default and must be given. A null ranking.window marks a contest without a ranking, and
// both tests branch on it.
struct OpenContest {
  const char* name;
  std::string start, end;  // commands
  void (*takePart)(practice::Player&);
  void (*come)(practice::Player&) = [](practice::Player&) {};
  void (*decide)(WholeClient&) = [](WholeClient&) {};  // by the first player, before the end
  RankingPage ranking = {};                            // the first in it gets more than the second
};
// GoogleTest finds this by argument-dependent lookup and prints the name in its messages instead
// of the bytes of the struct.
void PrintTo(const OpenContest& contest, std::ostream* out) { *out << contest.name; }

// Worked out at the first call and kept. The table needs a first row, and at(0) throws if that row
// has no home.
const gameconfig::FieldBossHome& fieldBossHome() {
  static const auto home = gameconfig::homesOf(*gameconfig::yewaiBossVO.begin()).at(0);
  return home;
}

// Searches by type at each call, whether the boss is alive or not. The map must list one, because
// the result is dereferenced at once.
practice::Monster& fieldBoss(practice::Server& server) {
  return *std::ranges::find(server.map(fieldBossHome().map).monsters, fieldBossHome().monster,
                            [](const practice::Monster& one) { return one.info.typeid_; });
}

void goToFieldBoss(practice::Player& player) {
  practice::sendTo(player, fieldBossHome().map, practice::cellOf(fieldBoss(player.server).info.pos));
}

// Both players deal the same blow. Who ends the fight is left to killFieldBoss().
void strikeFieldBoss(practice::Player& player) { practice::wound(fieldBoss(player.server), player, 1000, 0); }

/// The first player leaves the drops to whoever else may throw for them.
void killFieldBoss(WholeClient& game) {
  // Seeded anew before each kill, so that runs draw alike and the second player's gains can be
  // compared as text.
  game.server().dice().seed(1);
  // This is the first player's map, so he must already have been sent to the boss.
  game.onServer().map->kill(fieldBoss(game.server()), game.onServer(), 0);
  game.pass(1);
  // Each round closes one dice window and confirms it, until none is left. The second passed above
  // gives them time to appear.
  while (WholeClient::sees(byKey("dice"))) {
    game.press(byPicture("#common/tipsClose.png"), beside(byKey("dice")));
    game.press("确定");
  }
}

// Entry is a request here, not a direct move. play() lets three seconds pass after it before it
// counts anything.
void goToWorldBosses(practice::Player& player) { player.ask(m_world_boss_fb_enter_tos{61001}); }

// SharedHealth expects exactly these 200,000 to be missing on the other map, so change both
// together.
void strikeFirst(practice::Player& player) {
  practice::wound(player.map->monsters.front(), player, 200'000, 0);
}

void killFirst(WholeClient& game) {
  practice::Map& map = *game.onServer().map;
  // Takes all that is left: after two blows of 200,000 a boss of 1,000,000 would lose 600,000
  // here. What is left must fit an int.
  practice::wound(map.monsters.front(), game.onServer(), static_cast<int>(map.monsters.front().info.hp), 0);
  // The fall is a step apart from the blow, so the seed can be set right before it.
  game.server().dice().seed(1);
  practice::killIfSpent(map, map.monsters.front(), game.onServer(), 0);
}

// The number must match the one in the start and stop commands of the celebration's row.
void goToCelebration(practice::Player& player) { player.ask(m_activity_join_tos{27}); }

/// It comes out once the others have fallen.
void strikeGoldenDragon(practice::Player& player) {
  practice::Map& map = *player.map;
  constexpr int others = 6;
  // The loop ends at six kills or as soon as a seventh monster is listed. If the second player
  // stands on the same map, he finds seven and kills none. The fallen can stay in the list, hence
  // the search for a living one.
  for (int fallen = 0; fallen < others && map.monsters.size() <= others; ++fallen)
    map.kill(*std::ranges::find(map.monsters, true, &practice::Monster::alive), player, 0);
  practice::wound(map.monsters.back(), player, 1000, 0);
}

void killGoldenDragon(WholeClient& game) {
  practice::Map& map = *game.onServer().map;
  // When nobody took part the dragon has not come out, and the last monster is one of the others.
  if (map.monsters.back().alive) map.kill(map.monsters.back(), game.onServer(), 0);
}

// The three rankings give both players equal figures, yet the first test expects unequal prizes.
// Equals must therefore be placed one after the other, not share a place.
void spendMuch(practice::Player& player) { practice::did(player, practice::Deeds::spentGold, 900'000); }
void beatNeighbours(practice::Player& player) { practice::addScore(player, "nearbyKills", 2000); }
// Written under both keys, so it doesn't matter which of them counts in a given run.
void climbLadder(practice::Player& player) {
  for (const char* week : {"ladder0", "ladder1"}) practice::setScore(player, week, 110);
}

// readRanking() finds a row by its name and GoogleTest builds test names from it, so names must be
// unique and hold only letters and digits. In seconds, the skips of the rankings are three days,
// one day and seven days.
const OpenContest openContests[] = {
    {.name = "fieldBoss",
     .start = "bosses-back",
     .end = "skip 130",  // whoever hasn't thrown the dice is thrown for
     .takePart = strikeFieldBoss,
     .come = goToFieldBoss,
     .decide = killFieldBoss},
    {.name = "worldBosses",
     .start = "start 1 300",
     .end = "stop 1",
     .takePart = strikeFirst,
     .come = goToWorldBosses,
     .decide = killFirst},
    {.name = "celebration",
     .start = "start 27 300",
     .end = "stop 27",
     .takePart = strikeGoldenDragon,
     .come = goToCelebration,
     .decide = killGoldenDragon},
    {.name = "wealthRanking",
     .start = "festival 1",
     .end = "skip 259200",
     .takePart = spendMuch,
     .ranking = {"财富排行奖励", &EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW, {.type = 1}, "财富排行"}},
    {.name = "killRanking",
     .start = "behave",
     .end = "skip 86400",
     .takePart = beatNeighbours,
     .ranking = {"杀戮榜奖励", &EventType::OPEN_CLOSE_JING_JI_VIEW, {.index = 1}}},
    {.name = "ladder",
     .start = "behave",
     .end = "skip 604800",
     .takePart = climbLadder,
     .ranking = {"王者阶梯奖励", &EventType::OPEN_CLOSE_JING_JI_VIEW, {.index = 2}}},
};

/// All that the screen says then. Also runs in the other's process.
std::string readRanking(WholeClient& game, const std::string& contest) {
  // The row is looked up by a string because a name can be handed to another process.
  const RankingPage& page = std::ranges::find(openContests, contest, &OpenContest::name)->ranking;
  game.open(*page.window, page.how);
  // An empty tab means that the window already opens on the ranking.
  if (*page.tab) game.scrollTo(page.tab), game.press(page.tab);
  game.pass(1);
  const std::string text = fmt::to_string(fmt::join(WholeClient::texts(), " "));
  game.close(*page.window);
  return text;
}

/// The letters of this title, by what they say and hold.
Fortune prizesIn(practice::Player& player, const std::string& title) {
  nlohmann::json records;
  // The mailbox is read from the records that the character writes for the archive.
  player.character->transferAll({records, practice::Archive::Mode::write, ""});
  Fortune prizes;
  for (const auto& letter : records["MailBox"]["letters"]) {
    if (letter["title"] != title) continue;
    // The key is the text followed by the kinds of goods: "Well done" with 5 and 7 becomes "Well
    // done 5 7". Two such letters count as 2.
    std::string prize = letter["letter_content"];
    for (const auto& goods : letter["goods_list"]) prize += fmt::format(" {}", goods["typeid"].dump());
    ++prizes[prize];
  }
  return prizes;
}

struct EveryOpenContest : GameTest, testing::WithParamInterface<OpenContest> {
  EveryOpenContest() {
    enter({.veteran = true});
    other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
    // Ids are kept because one test cuts the second player's line before his gains are counted.
    mine = onServer().id();
    his = other.onServer().id();
  }

  /// In the days that a ranking lasts, much else arrives.
  Fortune ownedBy(double role) {
    const std::string& letter = GetParam().ranking.letter;
    Fortune fortune;
    server().visit(role, [&](practice::Player& player) {
      fortune = letter.empty() ? fortuneOf(player) : prizesIn(player, letter);
    });
    return fortune;
  }

  /// What it brings the first player and the other.
  std::pair<std::string, std::string> play(const std::function<void()>& fight) {
    EXPECT_TRUE(server().command(GetParam().start));
    pass(1);
    for (practice::Player* one : {&onServer(), &other.onServer()}) GetParam().come(*one), pass(3);
    // Counted after entry, so that whatever entering costs or brings stays out of the result.
    const Fortune mineBefore = ownedBy(mine), hisBefore = ownedBy(his);
    fight();
    // Lets a departure or a lost line take effect before the contest is decided.
    pass(2);
    GetParam().decide(*this);
    server().command(GetParam().end);
    pass(5);
    return {changeBetween(mineBefore, ownedBy(mine)), changeBetween(hisBefore, ownedBy(his))};
  }

  Partner other;
  double mine = 0, his = 0;
};

TEST_P(EveryOpenContest, PaysWhoeverTookPartWhereverHeIs) {
  constexpr int town = 100001;
  const std::string forNothing = play([] {}).second;
  // The lost line must come last: each play() starts by calling come() on both players, and
  // nothing here reconnects him.
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"he stays", [] {}},
      {"he goes elsewhere", [&] { practice::sendTo(other.onServer(), town); }},
      {"he loses his line", [&] { other.onServer().hangUp(); }}};
  std::string plain;
  for (const auto& [name, happens] : ways) {
    const auto [first, second] = play([&] {
      for (practice::Player* one : {&onServer(), &other.onServer()}) GetParam().takePart(*one);
      happens();
    });
    // The first way, in which he stays, sets the measure for the other two.
    if (plain.empty()) plain = second;
    // Without this, three runs that bring him nothing would agree and pass.
    EXPECT_NE(second, forNothing) << name;
    EXPECT_EQ(second, plain) << name;
    EXPECT_TRUE(!GetParam().ranking.window || second != first) << name << ": both get " << first;
  }
}

TEST_P(EveryOpenContest, ShowsBothTheSameRanking) {
  if (!GetParam().ranking.window) return;
  play([&] {
    // Read inside the fight, before the decision and the end command, while the ranking still
    // runs.
    for (practice::Player* one : {&onServer(), &other.onServer()}) GetParam().takePart(*one);
    const std::string name = GetParam().name;
    for (const std::string& seen : {readRanking(*this, name), other.does(readRanking, name)})
      EXPECT_THAT(seen, testing::AllOf(testing::HasSubstr(onServer().name()),
                                       testing::HasSubstr(other.onServer().name())));
  });
}

INSTANTIATE_TEST_SUITE_P(Together, EveryOpenContest, testing::ValuesIn(openContests),
                         [](const auto& contest) { return contest.param.name; });

struct SharedHealth : GameTest {
  Partner other;
};

TEST_F(SharedHealth, WhatOneMemberTakesFromAGuardianGodTheOthersNeedNotTakeAgain) {
  enter({.veteran = true});
  other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  server().command("family 1");
  const auto healthFor = [](practice::Player& player) { return player.map->monsters.front().info.hp; };
  // Both only watch what the test does for them.
  const Partner::Deed watch = [](WholeClient&, const std::string&) -> std::string {
    // The flag belongs to one process, so it is set here and again through other.does().
    DataGlobal.isCouldNotFight = true;
    return "";
  };
  watch(*this, "");
  other.does(watch);
  for (practice::Player* one : {&onServer(), &other.onServer()}) one->ask(m_sharefml_boss_enter_tos{201});
  pass(3);
  // On one shared map the health would agree by itself and prove nothing.
  ASSERT_NE(onServer().map, other.onServer().map);
  const double whole = healthFor(onServer());
  strikeFirst(other.onServer());
  pass(2);
  EXPECT_EQ(healthFor(onServer()), whole - 200'000);
  killFirst(*this);
  pass(2);
  // The kill on the first map leaves the second boss standing at 1, so this player still strikes
  // the last blow himself.
  EXPECT_EQ(healthFor(other.onServer()), 1) << "his next blow ends it";
}

}  // namespace
