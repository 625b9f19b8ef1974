// What a player has won is his, however the fight ends: with a full bag, with the line cut around the end,
// with the time running out, or over midnight. Days later he owns the same.
#include "tests/endings/fights.h"

#include <fstream>
#include <regex>

#include "gamecore/proto/goods.h"
#include "gamecore/proto/map.h"
#include "gamecore/util/paths.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "tests/endings/ending_test.h"

namespace {

// Wins one fight in several ways, each in its own future, and compares what the player owns days
// later. An ending begins the fight, wins it, and then varies what happens between the win and the
// map's end. `settle` closes them all, so that whatever arrives late is counted as well. An
// exception in any part fails that future, and with it the test.
class AFight : public EndingTest, public testing::WithParamInterface<Fight> {
 protected:
  /// The first is the plain one.
  std::vector<Future> endings() {
    // Adds `settle` to each ending. The last future below consists of nothing else, and so shows
    // what the days bring without a fight.
    const auto ending = [this](const char* name, void (AFight::*play)()) {
      return Future{name, [this, play] { (this->*play)(), settle(); }};
    };
    return {ending("plainly", &AFight::winPlainly),
            ending("with a full bag", &AFight::winWithAFullBag),
            ending("with the line lost after the win", &AFight::loseTheLineAfterTheWin),
            ending("with the line lost a second before the end", &AFight::loseTheLineBeforeTheEnd),
            ending("with the line lost a second after the end", &AFight::loseTheLineAfterTheEnd),
            ending("with the time running out", &AFight::letTheTimeRunOut),
            ending("with midnight before the claim", &AFight::claimAfterMidnight),
            {"without the fight", [this] { settle(); }}};
  }

 private:
  // --- Endings ---

  void winPlainly() {
    begin("12:00");
    win();
    collect();
    passTheEnd();
  }
  void winWithAFullBag() {
    begin("12:00");
    // The bag is filled after the way in and before the win, and gets its cells back after the
    // map's end. So the reward, the picking up and the claim all meet a full bag, while `settle`
    // finds room again.
    const int cells = setCells(0);
    win();
    collect();
    passTheEnd();
    setCells(cells);
  }
  void loseTheLineAfterTheWin() {
    begin("12:00");
    win();
    pass(1);
    loseTheLine();
    collect();
    passTheEnd();
  }
  void loseTheLineBeforeTheEnd() {
    begin("12:00");
    win();
    // `loseTheLine` lets two seconds pass before he comes back, so the map's end falls into the
    // time when he is away. On a map without an end the clock doesn't jump, and he is just cut
    // off.
    goTo(end() - 1);
    loseTheLine();
    passTheEnd();
  }
  void loseTheLineAfterTheEnd() {
    begin("12:00");
    win();
    // The clock jumps to half a second before the end, and 0.1 seconds pass in `goTo` and 1.5
    // here, so the line is cut about 1.1 seconds after it. The end is thus seen by a player who is
    // still connected.
    goTo(end() - 0.5);
    pass(1.5);
    loseTheLine();
  }
  void letTheTimeRunOut() {
    begin("12:00");
    win();
    // Unlike in the plain ending, nothing is picked up or claimed here. What he has won has to
    // reach him by the end of the map or in the days after it.
    server().command("slow 200");
    passTheEnd();
    server().command("behave");
  }
  void claimAfterMidnight() {
    begin("23:59");
    // The coming midnight is worked out before the win. A long win may cross it, and the same sum
    // would then give the midnight one day later.
    const double midnight = practice::midnight(server().now()) + practice::kDay;
    win();
    pickUp();
    // A map that is open past midnight, or has no end, is taken to the last second of the day, and
    // the next three seconds cross it. One that ends earlier isn't moved, since the jump would
    // skip its end. The claims are pressed after this, but the drops are picked up before.
    if (end() == 0 || end() > midnight) goTo(midnight - 1);
    pass(3);
    pressClaims();
    passTheEnd();
  }

  // --- Their parts ---

  void begin(const char* clock) {
    server().command(fmt::format("clock {}", clock));
    // The same seed in each ending, so that chance on the way in can't make the fortunes differ.
    server().dice().seed(1);
    pass(1);
    const practice::Map* before = onServer().map;
    GetParam().enter(*this);
    // Without this check a refused entry would leave him where he was, and the ending would be
    // compared as if he had fought.
    if (!onServer().map || onServer().map == before) throw std::runtime_error("the way there leads nowhere");
  }

  void win() {
    // Seeded anew, because the way in may have used a different number of throws. What is won then
    // starts from the same dice in each ending.
    server().dice().seed(2);
    GetParam().win(*this);
  }

  /// When the map ends; 0: never.
  double end() { return onServer().map ? onServer().map->endTime : 0; }

  void passTheEnd() {
    // Two seconds before the end, and then five more, carry him about three seconds past it. If
    // the end is 0 or already over, just the time passes.
    goTo(end() - 2);
    pass(5);
  }

  void collect() {
    pickUp();
    pressClaims();
  }

  void pickUp() {
    practice::Player& player = onServer();
    if (!player.map) return;
    // Goes through a copy of the drops, since picking one up may take it from the map's own list
    // and break the loop. Things that are meant for others stay where they are.
    for (const auto& [id, thing] : std::map(player.map->drops))
      if (practice::isFor(thing, player)) player.ask(m_map_dropthing_pick_tos{id});
  }

  /// Without any the bag is full. Gives how many there were.
  int setCells(int count) {
    p_bag_content& bag = practice::bagOf(onServer());
    const int before = std::exchange(bag.grid_number, static_cast<std::int16_t>(count));
    // The client is told as well, so that both sides count the same cells.
    onServer().send(m_goods_bag_content_toc{bag});
    return before;
  }

  /// Everything arrives within two days.
  void settle() {
    comeBack();
    // The days are fixed and not counted from now, so all futures end at the same moment, also the
    // one that has crossed midnight. `goOn` comes last: a player who is left stuck fails the test
    // even if his fortune is right.
    for (const unsigned day : {16u, 17u}) server().setClock(practice::timeOf(2023, 11, day, 12)), pass(2);
    goOn();
  }
};

TEST_P(AFight, PaysTheSameHoweverItEnds) {
  const Fight& fight = GetParam();
  enter({.veteran = true,
         .prepare =
             [&](practice::Character& character) {
               // Stacks would take the rewards of the same kind.
               practice::bagOf(character).goods.clear();
               // Put in after the bag is emptied, or what the entrance takes would be gone too.
               for (const int type : fight.items)
                 practice::putInBag(character, practice::newItem(character, type, 1));
             },
         .dormant = true});
  pass(3);
  std::set<std::string> besides = fight.besides;
  besides.insert("item 20300106");  // the stone that heals the player by itself
  const std::vector<Future> futures = endings();
  const std::vector<Fortune> fortunes = after(futures);
  // Leaves out the plain ending, which is the measure, and the last future, which has no fight. Of
  // eight futures, those from 1 to 6 are compared.
  for (std::size_t i = 1; i + 1 < futures.size(); ++i)
    EXPECT_EQ(changeBetween(fortunes[0], fortunes[i], besides), "") << futures[i].name;
  // A fight that pays nothing would pass all the comparisons above, so the plain ending has to
  // differ from the days without a fight.
  EXPECT_NE(changeBetween(fortunes.back(), fortunes[0], besides), "") << "it pays nothing";
}

INSTANTIATE_TEST_SUITE_P(Endings, AFight, testing::ValuesIn(allFights()),
                         [](const auto& fight) { return fight.param.name; });

/// Left out are those whose client asks first, and those to which the player goes by other maps.
TEST_F(EndingTest, NoFightTakesAPlayerOutOfAnInstance) {
  const std::set<std::string> others = {"idleStage",    "robbery",      "treasureRoom",
                                        "familyFloors", "familyEscort", "familyGathering"};
  constexpr int cave = 900001;
  std::vector<Fight> fights = allFights();
  std::erase_if(fights, [&](const Fight& fight) {
    return fight.name.starts_with("activity") || others.contains(fight.name);
  });
  enter({.veteran = true,
         .prepare =
             [&](practice::Character& character) {
               // All futures share this one past, so it holds the things for all fights at once. A
               // type that two fights ask for is put in twice.
               for (const Fight& fight : fights)
                 for (const int type : fight.items)
                   practice::putInBag(character, practice::newItem(character, type, 1));
             },
         .dormant = true});
  pass(3);
  // Open for an hour, so that the time can't run out and take him off the map while the futures
  // play.
  practice::Map& here = practice::openInstance(onServer(), cave, practice::kHour);
  practice::sendTo(onServer(), here);
  pass(3);
  std::vector<Future> futures = {{"nothing", [this] { pass(3); }}};
  for (const Fight& fight : fights)
    futures.push_back({fight.name, [&] {
                         // The attempt is expected to fail and leave him on `here`. The address
                         // can be compared within the copy, since a copied process keeps its
                         // addresses.
                         fight.enter(*this);
                         if (onServer().map != &here) throw std::runtime_error("he is somewhere else");
                       }});
  // The first future does nothing but wait, and is the measure for the others: a refused entrance
  // may not take a card, a scroll or anything else. `tequan_vip` is left out below because the
  // step for instances sets it before asking.
  const std::vector<Fortune> fortunes = after(futures);
  for (std::size_t i = 1; i < futures.size(); ++i)
    EXPECT_EQ(changeBetween(fortunes[0], fortunes[i], {"item 20300106", "tequan_vip"}), "")
        << futures[i].name;
}

/// Files that open maps for others, or maps that pay nothing.
const std::set<std::string> withoutAFight = {"pvp/rivals.cpp", "pvp/gods_war.cpp",
                                             "instances/world_boss.cpp"};

// Searches the source files themselves, so that a new file which opens a map fails here until a
// fight names it in `rules` or it is listed as an exception.
TEST(Fights, EveryFileThatOpensAMapHasOne) {
  const std::filesystem::path practice = dataFolder().parent_path() / "practice";
  std::set<std::string> known = withoutAFight;
  for (const Fight& fight : allFights()) known.insert(fight.rules);
  const std::regex opens(R"(\b(openInstance|openTimedInstance|openForAll|startDuel)\()");
  for (const auto& file : std::filesystem::recursive_directory_iterator(practice)) {
    const std::string name = std::filesystem::relative(file, practice);
    // Names are relative, as in "pvp/mine.cpp", to match the form of `rules`. Files that lie
    // directly in the folder have no slash and are passed over.
    if (file.path().extension() != ".cpp" || name.find('/') == name.npos || known.contains(name)) continue;
    std::ifstream in(file.path());
    const std::string text{std::istreambuf_iterator(in), {}};
    EXPECT_FALSE(std::regex_search(text, opens)) << name << " opens a map: list its fight in fights.cpp";
  }
}

}  // namespace
