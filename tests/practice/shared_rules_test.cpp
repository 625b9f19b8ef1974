// The helpers that all features' rules stand on, tried through a small feature of the test's own.
#include <gmock/gmock.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/gmcmd.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/system.h"
#include "practice/characters/revival.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

using testing::Contains, testing::Field, testing::HasSubstr, testing::Not;

// The tests lean on how these ids behave: the sword takes a cell for each piece, so five of them
// fill five cells of a bag, while the stone is what costs are paid in.
constexpr int kStone = 1110041, kSword = 1011001, kTown = 120001, kCave = 900001, kMonster = 100003001;
constexpr int kTestRequest = 30000;  // an activity id that no real feature answers for

// State of the test's own feature, asked for by type through kept, today, thisWeek and the
// server's shared part. Each of those holds its own copy, so a bonus set for today says nothing
// about the kept one. The members cover the kinds of value a save has to carry: numbers, an enum,
// a nested struct, a map with number keys, a list and a fixed array.
struct TestDiary {
  enum class Mood { calm, proud };
  struct Entry {
    std::string text;
    Mood mood = Mood::calm;
  };
  // The new day hook raises midnights. The attribute hook reads the kept bonus as extra health,
  // and the tests of days and saves use bonus as a plain marker.
  int midnights = 0, bonus = 0;
  bool furnished = false;
  Claimed claimed;
  std::map<int, Entry> entries;
  std::vector<p_goods> goods;
  std::array<double, 2> pair{};
};

// No test names this constant, yet they all meet its hooks, so building it is what adds them to
// the rules. Two rules answer the same message and are told apart by their condition on the id.
// The first names a reply type for its refusals, the second doesn't, and that difference decides
// which message the client gets.
const Answers testFeature = {
    onIf([](Player&, const m_activity_deliver_tos& ask) { return ask.id == kTestRequest; },
         [](Player& player, const m_activity_deliver_tos&) { requireLevel(player, 60); },
         refusedIn<m_activity_deliver_toc>),
    onIf([](Player&, const m_activity_deliver_tos& ask) { return ask.id == kTestRequest + 1; },
         [](Player& player, const m_activity_deliver_tos&) { pay(player, {item(kStone, 2)}); }),
    whenNewDay([](Player& player) { player.kept<TestDiary>().midnights++; }),
    forVeteran([](Player& player) { player.kept<TestDiary>().furnished = true; }),
    when([](Player& player, Attributes& sum) { sum.add({.max_hp = player.kept<TestDiary>().bonus}); }),
    whenCompanionHears([](Player& self, const m_system_message_toc& heard) {
      // The text of the message is read as the name of the player to answer. When nobody of that
      // name is online, the companion stays silent.
      if (Player* sender = self.server.online(heard.message)) sender->send(m_system_message_toc{self.name()});
    }),
};

// Turns a refusal into its code so that it can be compared. 0 means that the work went through; an
// exception of another type is not caught and fails the test.
int refusalOf(const std::function<void()>& work) {
  try {
    work();
  } catch (const Refusal& refusal) {
    return refusal.code;
  }
  return 0;
}

// The client is a member of the derived struct, so the server of the base exists before it and is
// still there when the client is destroyed.
struct SharedRules : PracticeServer {
  Client client{server};
};

TEST_F(SharedRules, ARefusalReachesTheClientInAReplyOrAsTheCommonError) {
  client.play();
  // A new character is below level 60, so requireLevel refuses. The refusal comes back inside the
  // deliver reply itself, with the id of the request and a text that names the missing level.
  const auto reply = client.ask<m_activity_deliver_toc>(m_activity_deliver_tos{kTestRequest});
  EXPECT_EQ(reply.err_code, Error::level);
  EXPECT_EQ(reply.id, kTestRequest);
  EXPECT_EQ(reply.reason, "人物等级未到达60级");
  // The character has no two stones, and this rule has no reply type for refusals. The client gets
  // the common error instead, with the id of the missing item as its parameter.
  const auto error = client.ask<m_common_error_toc>(m_activity_deliver_tos{kTestRequest + 1});
  EXPECT_EQ(error.error_code, Error::material);
  EXPECT_EQ(error.params, std::vector<std::string>{"1110041"});
}

TEST_F(SharedRules, ACostIsPaidWholeOrNotAtAll) {
  Player& player = client.play({.gold = 100, .boundGold = 30, .items = {{kStone, 5}}});
  // With 100 gold, 30 bound gold and 5 stones each of these fails. Twice 3 stones must be summed
  // to 6 before comparing with 5. Any gold 100 takes the 30 bound and 70 gold, which leaves 30 for
  // the 31 asked. A negative price is a bad request, since paying it would add gold.
  const std::pair<Things, int> refused[] = {{{gold(10), item(kStone, 6)}, Error::material},
                                            {{item(kStone, 3), item(kStone, 3)}, Error::material},
                                            {{anyGold(100), gold(31)}, Error::gold},
                                            {{boundGold(31)}, Error::boundGold},
                                            {{gold(-5)}, Error::badRequest},
                                            {{score(4, 1)}, 17}};
  for (const auto& [cost, code] : refused) EXPECT_EQ(refusalOf([&] { pay(player, cost); }), code);
  // Still 100 + 30 after all the refusals. The first cost could have been paid in gold before the
  // stones fell short, so this shows that everything is checked before anything is taken.
  EXPECT_EQ(owned(player, anyGold(0)), 130);

  // Bound gold goes first: 50 is 30 bound and 20 gold, which leaves 80. Only those 20 count as
  // gold spent today.
  pay(player, {anyGold(50), item(kStone, 5)});
  EXPECT_EQ(player.role().attr.gold_bind, 0);
  EXPECT_EQ(player.role().attr.gold, 80);
  EXPECT_EQ(countInBag(player, kStone), 0);
  EXPECT_EQ(totalToday(player, Deeds::spentGold), 20);
}

TEST_F(SharedRules, ARewardIsClaimedOnce) {
  Player& player = client.play({.sex = 2, .category = 2, .silver = 0});
  // The entries are resolved for this player. A leading 1 or 2 stands for the class, so class 2
  // gets two of 1012001 and no sword; of the pair of clothes the second goes to sex 2; the first
  // entry arrives as 500 silver.
  const Things reward =
      thingsOf(player, "{21000200,500}|{1,1011001,1}|{2,1012001,2}|{clothes,{1022001,10220012,1}}");
  Claimed claimed;
  // Claims the same prize number from the same record on every call, so the outcome depends on
  // what earlier calls left there. An unearned try leaves no mark: the earned one after it still
  // succeeds, and the next is refused.
  const auto take = [&](bool earned) {
    return refusalOf([&] { claim(player, claimed, 1, earned, reward); });
  };
  EXPECT_EQ(take(false), Error::claimedOrUnearned);
  EXPECT_EQ(take(true), 0);
  EXPECT_EQ(take(true), Error::claimedOrUnearned);
  EXPECT_EQ(player.role().attr.silver, 500);
  EXPECT_EQ(countInBag(player, 1012001), 2);
  EXPECT_EQ(countInBag(player, 10220012), 1);
  EXPECT_EQ(countInBag(player, kSword), 0);
}

TEST_F(SharedRules, AFreePlaceIsAnOpenCellWithoutAnItem) {
  Player& player = client.play();
  p_bag_content& bag = bagOf(player);
  bag.goods.clear();
  // Three cells of the bag's own and two of the card make room for five swords. When the card's
  // cells are set to 0, the swords in the last two stay where they are, but in closed cells.
  bag.grid_number = 3;
  bag.yueka_grid_num = 2;
  ASSERT_TRUE(giveItem(player, kSword, 5));
  bag.yueka_grid_num = 0;  // the card has run out
  const p_goods open = bag.goods.at(0), locked = bag.goods.at(4);
  // The second argument comes in and the third leaves. Trading away the sword of an open cell
  // frees that cell, trading away the one in a closed cell frees nothing.
  EXPECT_TRUE(fitInBag(player, {locked}, {open}));
  EXPECT_FALSE(fitInBag(player, {open}, {locked})) << "what leaves a closed cell makes no room";

  takeItem(player, bag.goods.at(0), 1);
  // Four swords remain, two of them in closed cells. Subtracting the number of items from the
  // three open cells would give -1; counting the open cells without an item gives 1.
  EXPECT_EQ(freePlaces(player), 1);
  EXPECT_TRUE(giveItem(player, kSword, 1));
  EXPECT_EQ(freePlaces(player), 0);
  EXPECT_FALSE(giveItem(player, kSword, 1));

  p_goods blessed = newItem(player, kSword, 1);
  blessed.luck = 7;
  // The bag is full, so the item isn't placed, but it isn't lost either. It waits with its own
  // values, and its luck of 7 must still be there when it arrives.
  deliver(player, blessed);
  EXPECT_EQ(inBag(player, blessed.id), nullptr);
  takeItem(player, found(inBag(player, bag.goods.at(0).id)), 1);
  // Waiting items come in as time passes on the server, so just over a second has to go by after a
  // cell was freed.
  client.pass(1.1);
  ASSERT_TRUE(inBag(player, blessed.id)) << "it has waited for room";
  EXPECT_EQ(inBag(player, blessed.id)->luck, 7);
}

// An entry of the bag has a single exp for its whole pile, so merging a filled orb with empty ones
// would lose or multiply what it has stored.
TEST_F(SharedRules, WhatFillsUpByItselfDoesNotStack) {
  constexpr int orb = 29600001;
  Player& player = client.play({.items = {{orb, 1}}});
  ASSERT_TRUE(server.command("fill-orb") && giveItem(player, orb, 2));
  std::vector<double> stored;
  // Tidying is the request that would merge piles. Three entries have to come back, the filled one
  // with 1e7 and the two new ones with 0.
  for (const p_goods& one : client.ask<m_goods_tidy_toc>(m_goods_tidy_tos{kBag}).goods)
    if (one.typeid_ == orb) stored.push_back(one.exp);
  EXPECT_EQ(stored, (std::vector<double>{1e7, 0, 0}));
}

TEST_F(SharedRules, DaysAndWeeksTurnAtTheServersMidnight) {
  // One minute before Sunday, so the first midnight turns the day but not the week. The step to
  // server day 7 then reaches Monday, where a new week begins.
  server.setClock(timeOf(2024, 6, 1, 23, 59));  // a Saturday
  server.setServerDay(5);
  Player& player = client.play();
  EXPECT_EQ(client.get<m_role2_acclogin_toc>().login_days, 1);
  Character& offline = server.createCharacter("other", {.name = "别人"});
  // Marks today and this week of a player who is online and today of a character who isn't,
  // because the new day must reach both.
  player.today<TestDiary>().bonus = player.thisWeek<TestDiary>().bonus = offline.today<TestDiary>().bonus = 1;
  server.shared().today<TestDiary>().bonus = 1;

  client.pass(60);
  EXPECT_EQ(client.get<m_role2_acclogin_toc>().login_days, 2);
  EXPECT_EQ(server.serverDay(), 6);
  EXPECT_EQ(player.today<TestDiary>().bonus + offline.today<TestDiary>().bonus, 0);
  EXPECT_EQ(server.shared().today<TestDiary>().bonus, 0);
  EXPECT_EQ(player.thisWeek<TestDiary>().bonus, 1);
  EXPECT_TRUE(server.command("day 7"));
  EXPECT_EQ(player.thisWeek<TestDiary>().bonus, 0);
  client.resume(player.id());
  // The three are the first login, the midnight that passed, and the step to day 7. Logging in
  // again on the same day adds none.
  EXPECT_EQ(player.kept<TestDiary>().midnights, 3) << "a second login is no new day";
}

TEST_F(SharedRules, PlainStructsAndItemIdsSurviveARestart) {
  Character& character = server.createCharacter("tester");
  const p_goods sword = newItem(character, kSword, 1);
  // The values differ from the defaults wherever they are compared, so a member that was skipped
  // on loading would show. The negative key and the text outside ASCII have to survive the way
  // through the file too.
  character.kept<TestDiary>() = {
      .claimed = {3, 5},
      .entries = {{-2, {"赢了", TestDiary::Mood::calm}}, {7, {"", TestDiary::Mood::proud}}},
      .goods = {sword},
      .pair = {0.5, 2}};
  character.today<TestDiary>().bonus = 4;
  server.shared().kept<TestDiary>().bonus = 9;
  server.setServerDay(12);
  server.characters.save();

  // The second server reads the file of the first and starts at the same time. Today is therefore
  // still today, and the daily bonus of 4 may not be reset on loading.
  Server next({.saveFile = saveFile, .now = server.now()});
  Character& loaded = *next.characters.find("叶长风");
  const TestDiary& diary = loaded.kept<TestDiary>();
  EXPECT_EQ(diary.claimed, (Claimed{3, 5}));
  EXPECT_EQ(diary.entries.at(-2).text, "赢了");
  EXPECT_EQ(diary.entries.at(7).mood, TestDiary::Mood::proud);
  EXPECT_EQ(encode(diary.goods.at(0)), encode(sword));
  EXPECT_EQ(diary.pair[0], 0.5);
  EXPECT_EQ(encode(loaded.role()), encode(character.role()));
  EXPECT_EQ(loaded.today<TestDiary>().bonus, 4);
  EXPECT_EQ(next.shared().kept<TestDiary>().bonus, 9);
  EXPECT_EQ(next.serverDay(), 12);
  EXPECT_EQ(next.characters.all().size(), server.characters.all().size());
  // The sword's id was kept only in the diary, not in a bag. Ids given out after the restart must
  // still go on above it, or two items would share one.
  EXPECT_GT(newItem(next.companion(), kSword, 1).id, sword.id);
}

TEST_F(SharedRules, ASaveWithABadValueIsKeptAsideAndItsPlaceIsReported) {
  server.createCharacter("tester").kept<TestDiary>();
  // Each row holds the place to spoil, the bad value and the report expected for it: a text where
  // a number belongs, a number outside the field's range, a number for a bool, and a number for a
  // list.
  const std::tuple<const char*, nlohmann::json, const char*> faults[] = {
      {"/p_role/attr/level", "21", "accounts.tester[0].p_role.attr.level: \"21\" is not a whole number"},
      {"/p_role/attr/level", 70000, "level: 70000 is not between"},
      {"/p_bag_content/goods/0/bind", 1, "goods[0].bind: 1 is not true or false"},
      {"/TestDiary/claimed", 3, "TestDiary.claimed: 3 is not a list"}};
  for (const auto& [place, value, report] : faults) {
    // Writes a sound file again in each round, so that it contains just the one fault of this
    // round.
    server.characters.save();
    auto document = nlohmann::json::parse(std::ifstream(saveFile));
    document["accounts"]["tester"][0][nlohmann::json::json_pointer(place)] = value;
    // The stream is a temporary that closes at the end of the statement, so the whole text is on
    // disk before the next line loads it.
    std::ofstream(saveFile) << document;
    EXPECT_TRUE(Characters(saveFile).all().empty());
    // Takes the log and empties it at once, so a report from an earlier round can't satisfy a
    // later one.
    EXPECT_THAT(std::exchange(logged, ""), HasSubstr(report));
  }
  // After four bad loads the file kept aside still has the first fault, the text "21". Later
  // broken files don't replace it.
  const auto first = nlohmann::json::parse(std::ifstream(saveFile + ".broken"));
  EXPECT_EQ(first["accounts"]["tester"][0]["p_role"]["attr"]["level"], "21");
}

TEST_F(SharedRules, AnInstanceIsPrivateRunsItsHooksAndEnds) {
  Player& player = client.play();
  const p_pos start = player.role().pos.pos;
  std::string story;
  Map& map = openInstance(player, kCave, 20);
  Monster& boss = *map.spawn(kMonster, cellOf(arrivalOn(kCave)), false);
  // The companion is brought along and sets off the same hooks, so it is left out here and in
  // onLeave. The story then tells of the player's steps alone.
  map.onEnter = [&](Player& who) { story += who.isCompanion() ? "" : "enter "; };
  map.onKill = [&](Player&, Monster&) { story += "kill "; };
  map.onCleared = [&](Player&) { story += "cleared "; };
  map.onTimeUp = [&](Map&) { story += "time "; };
  map.onLeave = [&](Player& who) { story += who.isCompanion() ? "" : "leave"; };
  sendTo(player, map);
  bringTo(server.companion(), player);
  EXPECT_EQ(client.get<m_map_change_map_toc>().mapid, kCave);
  const auto sight = client.enter();
  EXPECT_EQ(sight.monsters.size(), 1u);
  EXPECT_EQ(sight.roles.size(), 1u);
  // The instance is another Map object than the server's common map of the same id, which stays
  // empty.
  EXPECT_TRUE(server.map(kCave).players.empty());

  // The boss is the one monster in there, so its death sets off both onKill and onCleared. After
  // that the time runs out, everyone is sent back to where the player came from, and the companion
  // goes along.
  map.kill(boss, player, 0);
  EXPECT_EQ(total(player, Deeds::killed, kMonster), 1);
  EXPECT_EQ(client.get<m_map_change_map_toc>().mapid, kTown);
  EXPECT_EQ(client.enter().pos.pos.tx, start.tx);
  EXPECT_EQ(story, "enter kill cleared time leave");
  EXPECT_EQ(server.companion().map, player.map);
}

TEST_F(SharedRules, WhoLosesTheConnectionFindsHisInstanceForFiveMinutes) {
  const double id = client.play().id();
  // Cuts the lines, lets the server notice it in a short poll, and then lets the given seconds
  // pass in one go before the player returns.
  const auto comesBackAfter = [&](double seconds) {
    server.cutLines();
    server.poll(0.1);
    server.poll(seconds);
    // The connection of the fixture's client is dead, so the client is destroyed and built anew in
    // the same place. The lambda and the test can go on using the same name, and the fixture later
    // destroys the new object.
    client.~Client();
    new (&client) Client(server);
    return client.resume(id).map;
  };
  Map& cave = openInstance(*server.online(id), kCave);
  cave.spawn(kMonster, cellOf(arrivalOn(kCave)), false);
  sendTo(*server.online(id), cave);
  client.enter();
  // 290 seconds are within the five minutes, so the player is back in the same Map object with its
  // monster still alive. 310 seconds are beyond them, and he finds himself in town.
  EXPECT_EQ(comesBackAfter(290), &cave);
  EXPECT_EQ(cave.monstersAlive(), 1);
  EXPECT_EQ(comesBackAfter(310)->id, kTown);
}

TEST_F(SharedRules, WhoLosesTheConnectionWhileDeadIsRevivedForGood) {
  Player& player = client.play();
  const double id = player.id();
  killPlayer(player, Killer::monster, "怪物");
  server.cutLines();
  server.poll(0.1);
  Client next(server);
  next.resume(id);
  next.ask<m_role2_relive_toc>(m_role2_relive_tos{.type = 2});
  // Drops what the login has brought, which may include a message about the death. Any such
  // message found after the next two seconds would be a new one.
  next.waiting.clear();
  next.pass(2);
  EXPECT_THAT(next.waiting, Not(Contains(Field(&Client::Message::key, m_role2_dead_toc::messageKey))));
}

TEST_F(SharedRules, AnActivitysMapIsOnePlaceUntilTheActivityEnds) {
  Player& player = client.play({.level = 80});
  // Joins, checks that the activity's map was chosen, and enters it. Returns the Map object,
  // because the id alone couldn't tell the same place from a fresh one.
  const auto joined = [&] {
    EXPECT_EQ(client.ask<m_map_change_map_toc>(m_activity_join_tos{27}).mapid, 105311);
    client.enter();
    return player.map;
  };
  ASSERT_TRUE(server.command("start 27"));
  // Kills the first living monster until none is left. The loop's condition guarantees that the
  // search finds one, so its result can be dereferenced.
  Map& party = *joined();
  while (party.monstersAlive() > 0)
    party.kill(*std::ranges::find(party.monsters, true, &Monster::alive), player, 0);
  const int gold = player.role().attr.gold_bind;
  EXPECT_GT(gold, 0);
  EXPECT_EQ(client.ask<m_map_change_map_toc>(m_activity_quit_tos{}).mapid, kTown);
  client.enter();
  // Quitting and joining again leads to the same object, still without monsters, so the reward for
  // them can't be earned a second time in one run.
  EXPECT_EQ(joined(), &party);
  EXPECT_EQ(party.monstersAlive(), 0);

  // The end sends those inside back to town and closes the entrance. The next start has to bring a
  // map with living monsters again.
  ASSERT_TRUE(server.command("stop 27"));
  EXPECT_EQ(client.get<m_map_change_map_toc>().mapid, kTown);
  client.enter();
  EXPECT_EQ(client.ask<m_common_error_toc>(m_activity_join_tos{27}).error_str, "不在活动时间");
  ASSERT_TRUE(server.command("start 27"));
  EXPECT_GT(joined()->monstersAlive(), 0);
}

TEST_F(SharedRules, AMemberWithoutARankSeesHisFamilysEscortStart) {
  Player& player = client.play({.level = 80});
  ASSERT_TRUE(server.command("family 5") && server.command("family-start 4"));
  client.pass(2);
  // The family id is nested in the monster's info, which is why the projection is a lambda. The
  // cart is recognised by bearing the id of the player's own family.
  const auto cart = std::ranges::find(server.map(100002).monsters, player.role().base.family_id,
                                      [](const Monster& one) { return one.info.family_id; });
  EXPECT_NE(cart, server.map(100002).monsters.end());
}

TEST_F(SharedRules, OnlyWhoCarriesAChestHandsItIn) {
  constexpr int gathering = 36, chest = 500000101;
  constexpr MapCell collector{50, 46};
  Player &player = client.play({.level = 80}), &friendly = server.companion();
  ASSERT_TRUE(server.command("family 5") && server.command("family-start 3"));
  client.ask<m_map_change_map_toc>(m_activity_join_tos{gathering});
  client.enter();
  bringTo(friendly, player);
  // Reports the chest as gathered without acting out the gathering. It marks the player as its
  // carrier with a single buff.
  Gathered end{.typeId = chest};
  happen(player, end);
  ASSERT_EQ(player.role().fight.buffs.size(), 1u);
  // The companion stands at the collector first. The count at the top of the second round shows
  // that this took nothing from the player; then he stands there himself and the buff goes.
  for (Player* near : {&friendly, &player}) {
    EXPECT_EQ(player.role().fight.buffs.size(), 1u);
    near->role().pos.pos = posOf(collector);
    client.pass(1.1);
  }
  EXPECT_TRUE(player.role().fight.buffs.empty());
}

TEST_F(SharedRules, WhatLiesOnTheGroundIsToldBySight) {
  Player& player = client.play();
  Map& map = *player.map;
  map.drops.clear();
  const MapCell here = cellOf(player.role().pos.pos), far = {here.tx, here.ty + 30};
  // Empties the client's messages into a list of numbers, in the order they came: the amount of
  // money for a thing that comes into sight, 0 for a message that something has gone.
  const auto told = [&] {
    std::vector<int> amounts;
    for (const Client::Message& message : std::exchange(client.waiting, {})) {
      if (message.key == m_map_dropthing_quit_toc::messageKey) amounts.push_back(0);
      if (message.key != m_map_dropthing_enter_toc::messageKey) continue;
      for (const auto& thing : decode<m_map_dropthing_enter_toc>(message.body).dropthing)
        amounts.push_back(thing.money);
    }
    return amounts;
  };
  map.drop({.ismoney = 1, .num = 1, .money = 5}, here);
  map.drop({.ismoney = 1, .num = 1, .money = 7}, far);
  client.pass(0.1);
  EXPECT_EQ(told(), std::vector{5});
  player.role().pos.pos = posOf(far);
  client.pass(1.1);
  // Thirty cells on, the 7 comes into sight and the 5 is left behind. What is new is told before
  // what is gone.
  EXPECT_EQ(told(), (std::vector{7, 0}));
}

TEST_F(SharedRules, FeaturesAddToAttributesAndPower) {
  Player& player = client.play();
  const p_role_fight before = player.role().fight;
  client.waiting.clear();
  player.kept<TestDiary>().bonus = 1000;
  // The second refresh has to give the same result as the first, because the sum is built anew
  // each time. Of the 1000 bonus the maximum gains 1000, not 2000, and the current health stays as
  // it was.
  refreshAttributes(player);
  refreshAttributes(player);
  const p_role_fight after = client.get<m_role2_fight_reload_toc>().role_fight;
  EXPECT_EQ(after.max_hp, before.max_hp + 1000);
  EXPECT_EQ(after.hp, before.hp);
  EXPECT_GT(after.combat_power, before.combat_power);
  EXPECT_EQ(encode(after), encode(player.role().fight)) << "a refresh doesn't add twice";
}

TEST_F(SharedRules, ACompanionIsFoundByNameAndAnswers) {
  Player& player = client.play();
  // The message carries the player's name, by which the companion's hook finds him and sends its
  // own name back.
  server.online("慕容晴")->send(m_system_message_toc{player.name()});
  EXPECT_EQ(client.get<m_system_message_toc>().message, "慕容晴");
}

TEST_F(SharedRules, CommandsChangeTheCharacterAndRunActivities) {
  Player& player = client.play();
  EXPECT_EQ(client.ask<m_gmcmd_do_toc>(m_gmcmd_do_tos{"t4_set_score", "5|700"}).result, "ok");
  EXPECT_EQ(owned(player, score(5, 0)), 700);
  EXPECT_TRUE(server.command("level 80") && server.command("recharge 5000") && server.command("clock 20:30"));
  EXPECT_EQ(player.level(), 80);
  EXPECT_EQ(player.vip(), 2);
  EXPECT_EQ(player.now() - midnight(server.now()), 20 * kHour + 30 * kMinute);
  // An argument that is missing, no number, unknown or out of range makes the command return
  // false, and so does an empty line. None of them may throw.
  for (const char* bad : {"level", "level high", "start 99999", "item 5", "map 1", "clock 25:00", ""})
    EXPECT_FALSE(server.command(bad)) << bad;

  EXPECT_TRUE(server.command("start 9 5"));
  // The second number is the length in seconds. The stop message asked for below comes from that
  // time running out, not from a command.
  EXPECT_EQ(activityEnd(server, 9), player.now() + 5);
  EXPECT_EQ(client.get<m_activity_start_toc>().id, 9);
  EXPECT_EQ(client.get<m_activity_stop_toc>().id, 9);
}

TEST_F(SharedRules, TheVeteranPassesEveryGateOfLevelGradeAndDay) {
  Server old({.veteran = true});
  Client visitor(old);
  const auto account = visitor.ask<m_role_auth_toc>(m_role_auth_tos{.account_name = "tester"});
  Player& veteran = visitor.resume(account.role_infos.at(0).role_id);
  EXPECT_TRUE(veteran.kept<TestDiary>().furnished);
  EXPECT_GE(worn(veteran).size(), 10u);
  constexpr int never = 999;
  for (const auto& row : gameconfig::systemOpenLevel) {
    // Rows with level 999 are excused from the level check alone. Their grade and server day must
    // still be met.
    EXPECT_TRUE(row.openLevel == never || veteran.level() >= row.openLevel) << row.id;
    EXPECT_TRUE(veteran.grade() >= row.openGrade && old.serverDay() >= row.openDays) << row.id;
  }
}

}  // namespace
}  // namespace practice
