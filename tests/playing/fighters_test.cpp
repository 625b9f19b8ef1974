// Two people with a client each fight side by side, or against each other.
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/activity_jialan_reward.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/role2.h"
#include "gamecore/scene/elements/my_player.h"
#include "practice/buffs.h"
#include "practice/characters/revival.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/lasting.h"
#include "practice/skills/skill.h"
#include "practice/skills/targets.h"
#include "practice/social/teams.h"
#include "practice/travel.h"
#include "tests/support/fortune.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

// Puts two server players, each with a client of his own, on the same field and checks what one
// does to the other or earns beside him. The constructor enters the first player, then the
// partner, and moves both on the server before a test begins. The tests mostly act on the server's
// records directly, let time run with pass so that the clients hear of it, and then read either
// the records or the two screens. What a test changes, such as a team, a mode or a position, stays
// in force for its later steps, so the order of those steps matters.
struct Fighters : GameTest {
  static constexpr int camp = 120001;
  static constexpr MapCell field{28, 28};  // outside its safe area

  Fighters() {
    enter({.veteran = true});
    other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
    for (practice::Player* one : {&onServer(), &other.onServer()}) practice::sendTo(*one, camp, field);
    pass(2);
  }

  /// An activity that pays for each boss.
  void enterTemple() {
    constexpr int temple = 39;
    ASSERT_TRUE(server().command(fmt::format("start {} 300", temple)));
    // Each player asks for himself. The comparison of maps below then makes sure that both stand
    // in one and the same instance, which the tests about shared bosses rely on.
    for (practice::Player* one : {&onServer(), &other.onServer()}) one->ask(m_activity_join_tos{temple});
    pass(3);
    ASSERT_EQ(other.onServer().map, onServer().map);
  }

  Partner other;
};

TEST_F(Fighters, WhoeverWasHeldWalksAgainOnBothScreens) {
  // Looks the other player up among the first client's elements at each call, so no check works
  // with a figure from before a death or a revival.
  const auto figure = [&] {
    return ElementsManager::alreadyHave<Player>(static_cast<ElementId>(other.onServer().id()));
  };
  // Runs inside the partner's client, where getMyPlayer is the partner himself. The answer travels
  // back as a string.
  const auto isFrozen = [](WholeClient&, const std::string&) -> std::string {
    return ElementsManager::getMyPlayer().buffs.frozen() ? "yes" : "no";
  };
  for (const int buff : {practice::kTerror, practice::kParalysis}) {
    practice::giveBuff(other.onServer(), buff);
    pass(0.5);
    ASSERT_TRUE(figure());
    EXPECT_TRUE(figure()->buffs.frozen());
    EXPECT_EQ(other.does(isFrozen), "yes");
    // The checks lie 0.5 and 4.5 seconds after the buff was given: held at the first, free at the
    // second by the mere passing of time.
    pass(4);
    EXPECT_FALSE(figure()->buffs.frozen());
    EXPECT_EQ(other.does(isFrozen), "no");

    // Here the hold can't have run out by itself: only half a second passes, after which the first
    // round still found him frozen. It must be the death or the revival that frees him.
    practice::giveBuff(other.onServer(), buff);
    practice::killPlayer(other.onServer(), practice::Killer::player, onServer().name());
    other.onServer().ask(m_role2_relive_tos{.type = 1});
    pass(0.5);
    EXPECT_FALSE(figure()->buffs.frozen());
    EXPECT_EQ(other.does(isFrozen), "no") << "after a revival";
  }
}

/// Of the one who doesn't strike.
TEST_F(Fighters, WhoSharesTheExperienceSharesTheKill) {
  enterTemple();
  practice::Player& friendly = other.onServer();
  // Kills the first living boss in the first player's name, with health set to 0 so that no fight
  // is needed. The boss is read again a second after its death, so it has to stay in the map's
  // list; the search by alive passes over it next time.
  const auto killOne = [&] {
    practice::Monster& boss = *std::ranges::find(onServer().map->monsters, true, &practice::Monster::alive);
    boss.info.hp = 0;
    practice::killIfSpent(*onServer().map, boss, onServer(), 0);
    pass(1);
    return boss.info.typeid_;
  };
  // The kill happens while the arguments are worked out, before total counts. The count is thus
  // taken after the kill, for that boss's type, and is 0 because the two aren't in a team yet.
  EXPECT_EQ(practice::total(friendly, practice::Deeds::killedBoss, killOne()), 0);
  practice::joinTeam(onServer(), friendly);
  const auto before = practice::total(friendly, practice::Deeds::killedBoss);
  killOne();
  EXPECT_EQ(practice::total(friendly, practice::Deeds::killedBoss), before + 1);
  // The bag is counted after both kills, the one before the team and the one within it.
  EXPECT_EQ(practice::countInBag(friendly, gameconfig::firstRow(gameconfig::activity_jialan_reward).token_id),
            5);
}

TEST_F(Fighters, WhoLosesHisLineSharesWhatHeHasFought) {
  enterTemple();
  practice::joinTeam(onServer(), other.onServer());
  // Kept as a number because he is looked up by it later, when his connection has been hung up.
  const double role = other.onServer().id();
  // Reaches him through the server by id, so the same reading serves while he is connected and
  // after he has hung up.
  const auto ownedByOther = [&] {
    Fortune fortune;
    server().visit(role, [&](practice::Player& player) { fortune = fortuneOf(player); });
    return fortune;
  };
  // Spawns a boss of the kind that heads the map's list, lets something happen to it, and kills it
  // in the first player's name. The partner's fortune is noted after the happening, so whatever
  // that itself costs or brings stays out of the result. The result is a text of the differences,
  // empty when he gained nothing.
  const auto gainsFromBoss = [&](const std::function<void(practice::Monster&)>& happens) {
    practice::Map& map = *onServer().map;
    practice::Monster& boss = *map.spawn(map.monsters.front().info.typeid_, {30, 30}, false);
    happens(boss);
    pass(1);
    const Fortune before = ownedByOther();
    boss.info.hp = 0;
    practice::killIfSpent(map, boss, onServer(), 0);
    return changeBetween(before, ownedByOther());
  };
  // A single point of damage, enough to give him a part in the fight while the boss lives on.
  const auto strike = [&](practice::Monster& boss) { practice::wound(boss, other.onServer(), 1, 0); };
  // The yardstick: what he gains when he strikes and stays. A later gain must equal this text
  // exactly.
  const std::string whole = gainsFromBoss(strike);
  EXPECT_NE(whole, "");
  // He strikes as before but is then sent to another instance of the same map, so having the same
  // map id isn't enough to share.
  EXPECT_EQ(gainsFromBoss([&](practice::Monster& boss) {
              strike(boss);
              practice::sendTo(other.onServer(), practice::openInstance(other.onServer(), onServer().map->id,
                                                                        9, practice::From::anywhere));
            }),
            "")
      << "he has gone to another such place";
  // Brings him back into the first instance, since the next case is about a lost connection and
  // not about absence.
  practice::sendTo(other.onServer(), *onServer().map);
  pass(3);
  EXPECT_EQ(gainsFromBoss([&](practice::Monster& boss) { strike(boss), other.onServer().hangUp(); }), whole);
  // He is still disconnected from the case before. Without a strike of his own he gets nothing, so
  // it was the strike that earned the share above.
  EXPECT_EQ(gainsFromBoss([](practice::Monster&) {}), "") << "he had no part in it";
}

TEST_F(Fighters, WhoLosesHisLineInTheForbiddenLandStillCountsForItsBonus) {
  server().command("family 1");
  const double role = other.onServer().id();
  // The comma keeps the wait inside the loop: the second player asks three seconds after the first
  // has.
  for (practice::Player* one : {&onServer(), &other.onServer()})
    one->ask(m_family_forbidden_fb_fast_join_tos{}), pass(3);
  ASSERT_TRUE(sees("2/4"));
  onServer().ask(m_family_forbidden_fb_start_tos{});
  pass(7);
  other.onServer().hangUp();
  pass(1);
  for (int boss = 0; boss < 2; ++boss) server().command("win-fight"), pass(1.5);
  // The screen's 1000万 is 1000 times 10,000, the same 10,000,000 that waits for each of the two on
  // the server.
  EXPECT_TRUE(sees("1000万"));
  for (const double winner : {onServer().id(), role})
    server().visit(winner, [](practice::Player& player) {
      EXPECT_EQ(practice::waiting(player, "forbiddenLand")->reward.at(0).num, 10'000'000);
    });
}

/// What the caster aims at is a monster beside the other player.
TEST_F(Fighters, AreaSpellsFireAndHeroesReachWhomTheirMasterMayStrike) {
  // The values are stored as pk_mode: peace is 0 and everybody is 1.
  enum { peace, everybody };
  constexpr int sweep = 103, fire = 50'000;  // he recovers, too
  practice::Player &me = onServer(), &foe = other.onServer();
  practice::Map& map = *me.map;
  const p_pos& place = me.role().pos.pos;
  foe.role().pos.pos = practice::posOf({place.tx + 1, place.ty});
  practice::setSkill(me, sweep);
  map.removeMonsters();  // a blow reaches only a few of a crowd
  practice::Monster& monster = *map.spawn(map.monsters.front().info.typeid_, practice::cellOf(place), false);
  // So much health that the monster outlives the casts and remains something to aim at.
  monster.info.hp = monster.info.max_hp = 1e9;
  // Puts the monster back on the foe's cell, as it may have moved since, and names the monster as
  // the target. The foe is hit only because the spell covers an area.
  const auto cast = [&] {
    monster.info.pos = foe.role().pos.pos;
    me.ask(m_fight_attack_tos{.skillid = sweep,
                              .dest_id = static_cast<double>(monster.info.monsterid),
                              .dest_type = practice::kMonster});
  };
  const auto burn = [&] {
    practice::layFireWall(map, me, practice::cellOf(foe.role().pos.pos), fire);
    pass(1.2);
  };
  // Tells whether a strike costs the foe health in the given mode. He is healed right before it
  // and measured right after it, so neither earlier wounds nor his recovery between strikes count.
  const auto hurts = [&](int mode, const std::function<void()>& strike) {
    pass(6);  // it cools down
    me.role().base.pk_mode = static_cast<std::uint8_t>(mode);
    me.role().fight.hit = 1'000'000'000;  // nobody dodges
    p_role_fight& fight = foe.role().fight;
    fight.hp = fight.max_hp;
    strike();
    return fight.hp < fight.max_hp;
  };
  EXPECT_FALSE(hurts(peace, cast));
  EXPECT_TRUE(hurts(everybody, cast));
  // Peace lasts 8 seconds and hurts waits 6 before it strikes, so this cast falls 2 seconds before
  // the end. After 4 more seconds peace is over, and the fire is laid well into the battle.
  map.peaceUntil = server().now() + 8;
  EXPECT_FALSE(hurts(everybody, cast)) << "the battle hasn't begun";
  pass(4);
  EXPECT_TRUE(hurts(everybody, burn));
  // With the 6 seconds inside hurts, 14 seconds separate this wall from the one before, which was
  // laid in the other mode.
  pass(8);
  EXPECT_FALSE(hurts(peace, burn));
  pass(8);

  // The last call of hurts left the mode at peace, in which the foe couldn't be struck.
  me.role().base.pk_mode = everybody;
  practice::setFollowersOn(me, *practice::targetOn(map, practice::kPlayer, foe.id()));
  // Holds his health at 1 or less each time it is asked, so one blow between two askings is
  // enough. A health of 0 is left as it is, and his fall is seen.
  const auto falls = [&] {
    int& health = foe.role().fight.hp;
    health = std::min(health, 1);  // he recovers faster than they strike
    return health <= 0;
  };
  EXPECT_TRUE(until(falls, 8)) << "heroes fight beside their master";
  foe.ask(m_role2_relive_tos{.type = 1});
  // Succeeds only if the whole 4 seconds go by without a loss of health after he has risen.
  EXPECT_FALSE(until([&] { return foe.role().fight.hp < foe.role().fight.max_hp; }, 4))
      << "they let go of whoever has fallen";
}

}  // namespace
